import { URL_LINKS } from '@/constants/codes';
import { phoneOS } from '@/platform/phoneOS';

/** The chart page with its request in the address. */
export function getChartIqURL(address: string, request: object, view: string, chartTheme: string): string {
  const json = JSON.stringify({ ...request, platform: phoneOS, view, chartTheme });
  // `encodeURI` leaves these three, but they have a meaning of their own in a query.
  return address + URL_LINKS.CHART_IQ + encodeURI(json).replace(/[&#+]/g, encodeURIComponent);
}
