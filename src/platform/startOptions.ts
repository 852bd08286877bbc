/** The page of shared pieces instead of the app; only the sandbox's frame asks for it. */
export const galleryAsked = false;
