import type { AppStateStatus } from 'react-native';

/** What the phone holds outside the app. The stand-ins for native modules work on it, and tests look at it. */
export const device = {
  appState: 'active' as AppStateStatus,
  appStateListeners: new Set<(state: AppStateStatus) => void>(),
  /** Outlives the app, as on iOS. */
  keychain: new Map<string, { value: string; accessible?: string }>(),
  /** Base64 data by path. */
  files: new Map<string, string>(),
  /** Paths of the files that the system has shown or announced. */
  shownFiles: [] as string[],
  clipboard: '',
  callsOnTheirWay: 0,
};
