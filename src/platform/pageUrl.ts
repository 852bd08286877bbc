import { baseUrl } from './baseUrl';

/** Addresses in the settings may leave out the site when the page stands on the broker's own. */
export function pageUrl(address: string): string {
  return address.startsWith('/') ? baseUrl + address : address;
}

/** The same for texts that others wrote: undefined for whatever is no web page. */
export function webPageUrl(address: string): string | undefined {
  const page = pageUrl(address.trim());
  return /^https?:\/\/[^/]/i.test(page) ? page : undefined;
}
