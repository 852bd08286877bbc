const query = new URLSearchParams(globalThis.location?.search ?? '');

/** The page of shared pieces instead of the app: `?gallery`. */
export const galleryAsked: boolean = query.has('gallery');

/** The mutual-fund screens instead of the app: `?mutualFunds`. */
export const mutualFundsAsked: boolean = query.has('mutualFunds');
