/** The frame is a phone held upright. */
export function lockPortrait(): void {}
