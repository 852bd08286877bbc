import type { AppStateStatus } from 'react-native';

/** The state of the simulated phone outside the app, for the mocks of native modules and for tests. */
export const device = {
  appState: 'active' as AppStateStatus,
  appStateListeners: new Set<(state: AppStateStatus) => void>(),
  /** Moves the app to the background or back. */
  become(state: AppStateStatus): void {
    device.appState = state;
    for (const listener of [...device.appStateListeners]) listener(state);
  },
  /** The sensor that tells where down is, in m/s² along the phone's own axes. */
  gravity: Object.assign(new EventTarget(), { x: 0, y: -9.8, z: 0, start() {}, stop() {} }),
  /** Outlives the app, as on iOS. */
  keychain: new Map<string, { value: string; accessible?: string }>(),
  /** Base64 data by path. */
  files: new Map<string, string>(),
  /** Paths of the files that the system has shown or announced. */
  shownFiles: [] as string[],
  clipboard: '',
  /** How often the app has cleared its cookies. */
  cookiesCleared: 0,
  callsOnTheirWay: 0,
};
