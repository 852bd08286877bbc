import type { Page } from '@playwright/test';

/** The data of each request to this path from now on. The path may leave out its version. */
export function requestsTo<Data = Record<string, unknown>>(page: Page, path: string): Data[] {
  const sent: Data[] = [];
  page.on('request', (request) => {
    if (`${request.url()}/`.includes(`${path}/`)) sent.push(request.postDataJSON().request.data);
  });
  return sent;
}
