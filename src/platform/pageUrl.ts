import { baseUrl } from './baseUrl';

const STORE_PAGE = /^(market|itms-apps):/i;

/** Completes an address from the settings, which may be a path on the broker's own site. */
export function pageUrl(address: string): string {
  return address.startsWith('/') ? baseUrl + address : address;
}

/** The same for untrusted texts: undefined for anything but a web page. */
export function webPageUrl(address: string): string | undefined {
  const page = pageUrl(address.trim());
  return /^https?:\/\/[^/]/i.test(page) ? page : undefined;
}

/** The same for what the phone opens outside the app, which may also be an app's page in the store. */
export function outsideUrl(address: string): string | undefined {
  const page = address.trim();
  return STORE_PAGE.test(page) ? page : webPageUrl(page);
}
