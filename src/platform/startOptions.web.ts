/** The page of shared pieces instead of the app: `?gallery`. */
export const galleryAsked: boolean = new URLSearchParams(globalThis.location?.search ?? '').has('gallery');
