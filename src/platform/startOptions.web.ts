const query = new URLSearchParams(globalThis.location?.search ?? '');

/** Shows the gallery of shared components instead of the app: `?gallery`. */
export const galleryAsked: boolean = query.has('gallery');

/** Shows the mutual-fund screens instead of the app: `?mutualFunds`. */
export const mutualFundsAsked: boolean = query.has('mutualFunds');
