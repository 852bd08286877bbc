import type { PhoneOS } from '@/platform/phoneOS';

/** The broker's page to which the depository redirects afterwards. */
export const GATEWAY_RESPONSE = 'Order/EDISGatewayResponse';

/** Sends a page's first heading to the app. */
export const HEADING_SCRIPT = `(function () {
  var heading = document.querySelector('h1');
  if (heading) window.ReactNativeWebView.postMessage(heading.innerHTML);
})(); true;`;

export type PageEvent = { heading: string } | { address: string; title: string; loading: boolean };

/** Whether the sale was authorised. Undefined while that is open. */
export function edisOutcome(event: PageEvent, os: PhoneOS): boolean | undefined {
  if ('heading' in event) {
    if (os !== 'android') return undefined;
    if (event.heading.includes('Transaction Successful')) return true;
    return event.heading.includes('Transaction Failed') ? false : undefined;
  }
  if (os === 'ios' && event.address.includes(GATEWAY_RESPONSE) && event.title.includes('Success'))
    return true;
  return event.title.includes('Failure') ? false : undefined;
}
