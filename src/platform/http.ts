/** An HTTP response whose body hasn't been read yet. */
export type HttpReply = Pick<Response, 'status' | 'headers' | 'text' | 'arrayBuffer'>;

/** Stores and sends cookies. Throws when no response arrives. */
export function post(
  url: string,
  headers: Record<string, string>,
  body: string | undefined,
  signal: AbortSignal,
): Promise<HttpReply> {
  return fetch(url, { method: 'POST', headers, body, signal, credentials: 'include' });
}

/** Throws when nothing responds at the address. The status doesn't matter. */
export async function reach(url: string): Promise<void> {
  await fetch(url, { credentials: 'omit' });
}
