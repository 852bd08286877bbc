/** Those that a page's scripts can see. */
export function clearCookies(): void {
  try {
    for (const cookie of document.cookie.split('; ')) {
      // biome-ignore lint/suspicious/noDocumentCookie: the newer interface is missing on a page that isn't secure
      document.cookie = `${cookie.split('=')[0]}=; Path=/; Max-Age=0`;
    }
  } catch {
    // Nothing was kept.
  }
}
