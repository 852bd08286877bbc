import { inflateSync } from 'node:zlib';
import type { Page, Request } from '@playwright/test';
import { decryptText } from '@/services/api/encryption';

/** The body of a call to the broker, or of its reply, as it was before it may have been encrypted. */
export const plainText = (headers: Record<string, string>, body: string) =>
  headers['x-encrypt'] === 'true' ? decryptText(body) : body;

export const dataOf = (request: Request) =>
  JSON.parse(plainText(request.headers(), request.postData() ?? '')).request.data;

/** Collects what the price feed is asked, except whether it is still there. */
export function requestsToFeed(page: Page): string[] {
  const sent: string[] = [];
  page.on('websocket', (feed) =>
    feed.on('framesent', ({ payload }) => {
      if (payload.length > 6) sent.push(inflateSync(Buffer.from(payload).subarray(6)).toString());
    }),
  );
  return sent;
}

/** Collects the data of each request to this path, with or without its version. */
export function requestsTo<Data = Record<string, unknown>>(page: Page, path: string): Data[] {
  const sent: Data[] = [];
  page.on('request', (request) => {
    if (`${request.url()}/`.includes(`${path}/`)) sent.push(dataOf(request));
  });
  return sent;
}
