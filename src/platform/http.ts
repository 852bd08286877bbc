/** An HTTP answer whose body is still to be read. */
export type HttpReply = Pick<Response, 'status' | 'headers' | 'text' | 'arrayBuffer'>;

/** Cookies that the server sets are kept and sent back. Fails when no answer arrives. */
export function post(
  url: string,
  headers: Record<string, string>,
  body: string | undefined,
  signal: AbortSignal,
): Promise<HttpReply> {
  return fetch(url, { method: 'POST', headers, body, signal, credentials: 'include' });
}

/** Fails when nothing answers at the address; what it answers doesn't matter. */
export async function reach(url: string): Promise<void> {
  await fetch(url, { credentials: 'omit' });
}
