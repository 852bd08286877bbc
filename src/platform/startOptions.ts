/** Shows the gallery of shared components instead of the app. Only in the sandbox. */
export const galleryAsked = false;

/** Shows the mutual-fund screens instead of the app. Only in the sandbox. */
export const mutualFundsAsked = false;
