/** The frame is a phone held upright. */
export const WINDOW_TURNS: boolean = false;

export function lockPortrait(): void {}

export function lockLandscape(): void {}

export function enterFullScreen(): () => void {
  return () => {};
}
