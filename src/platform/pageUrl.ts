import { baseUrl } from '@/platform/baseUrl';

/** Addresses in the settings may leave out the site when the page stands on the broker's own. */
export function pageUrl(address: string): string {
  return address.startsWith('/') ? baseUrl + address : address;
}
