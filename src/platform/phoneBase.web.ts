/**
 * The sandbox serves each phone-sized frame under a path of its own. Everything the app keeps or calls
 * hangs on that path, so two frames in one browser are two phones.
 */
export const phoneBase: string = new URL('.', globalThis.location?.href ?? 'http://localhost/').href.replace(
  /\/$/,
  '',
);
