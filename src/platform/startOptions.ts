/** The page of shared pieces instead of the app; only the sandbox's frame asks for it. */
export const galleryAsked = false;

/** The mutual-fund screens instead of the app; likewise. */
export const mutualFundsAsked = false;
