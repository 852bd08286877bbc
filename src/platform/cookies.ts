import { Networking } from 'react-native';

declare module 'react-native' {
  /** Exported, but missing in the types. */
  const Networking: { clearCookies(onCleared: (any: boolean) => void): void };
}

/**
 * Calls that are sent afterwards begin without cookies. On Android these are the web pages' cookies too; on iOS each page
 * has its own, and they end with it.
 */
export function clearCookies(): void {
  Networking.clearCookies(() => {});
}
