import type { SpokenRole } from './screenReader';

/** In a browser an element's role makes it speak. */
export function speak(_text: string, _role: SpokenRole): void {}

/** A browser doesn't tell. */
export function watchScreenReader(_listener: (isOn: boolean) => void): () => void {
  return () => {};
}
