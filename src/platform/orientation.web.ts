/** In the browser, the app's frame is a phone held upright. */
export const LOCK_ROTATES: boolean = false;

export function lockPortrait(): void {}

export function lockLandscape(): void {}

export function followRotation(): void {}

export function enterFullScreen(): () => void {
  return () => {};
}

export const useHeldUpright = (): boolean => true;
