/** Frames of payment gateways and captchas have the last three. */
const PAGE = /^(https?|about|blob|data):/i;
/** How pages for Android write a UPI link. What follows the sign names the app that the page would prefer. */
const UPI_INTENT = /^intent:(.*)#Intent;(?:.*;)?scheme=upi;.*$/i;

/** Whether a web view can show the address itself. */
export const isPage = (address: string): boolean => PAGE.test(address);

/**
 * The link by which another app takes over from a page: one for payments, or for a call or an e-mail if the page itself
 * asks for it, and not an advertisement in it. Pages lead to addresses without a tap, so all others are dropped.
 */
export function appLink(address: string, fromFrame: boolean): string | undefined {
  const link = address.replace(UPI_INTENT, 'upi:$1');
  const known = fromFrame ? /^upi:/i : /^(upi|tel|mailto):/i;
  return known.test(link) ? link : undefined;
}
