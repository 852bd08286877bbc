/**
 * The sandbox serves each simulated phone under its own path. Storage and calls use that path too, so two frames in one
 * browser are two phones.
 */
export const phoneBase: string = new URL('.', globalThis.location?.href ?? 'http://localhost/').href.replace(
  /\/$/,
  '',
);
