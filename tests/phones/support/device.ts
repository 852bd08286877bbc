import type { AppStateStatus } from 'react-native';

/** What the phone holds outside the app. The stand-ins for native modules work on it, and tests look at it. */
export const device = {
  appState: 'active' as AppStateStatus,
  appStateListeners: new Set<(state: AppStateStatus) => void>(),
  /** Sends the app to the background, or brings it back. */
  become(state: AppStateStatus): void {
    device.appState = state;
    for (const listener of [...device.appStateListeners]) listener(state);
  },
  /** Outlives the app, as on iOS. */
  keychain: new Map<string, { value: string; accessible?: string }>(),
  /** Base64 data by path. */
  files: new Map<string, string>(),
  /** Paths of the files that the system has shown or announced. */
  shownFiles: [] as string[],
  clipboard: '',
  callsOnTheirWay: 0,
};
