import type { Page, Request } from '@playwright/test';
import { decryptText } from '@/services/api/encryption';

/** What a call to the broker says, also when it travels encrypted. */
export function dataOf(request: Request) {
  const body = request.postData() ?? '';
  const isEncrypted = request.headers()['x-encrypt'] === 'true';
  return JSON.parse(isEncrypted ? decryptText(body) : body).request.data;
}

/** The data of each request to this path from now on. The path may leave out its version. */
export function requestsTo<Data = Record<string, unknown>>(page: Page, path: string): Data[] {
  const sent: Data[] = [];
  page.on('request', (request) => {
    if (`${request.url()}/`.includes(`${path}/`)) sent.push(dataOf(request));
  });
  return sent;
}
