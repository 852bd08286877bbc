// Mocks of native modules, in addition to those of the preset. The libraries' JavaScript code really runs.

import { jest } from '@jest/globals';
import { AppState, NativeModules, View } from 'react-native';
import { device } from './device';
import { TcpSockets } from './tcpSockets';

const nodeFetch: typeof fetch = Reflect.get(globalThis, 'nodeFetch');
const countedFetch: typeof fetch = (address, options) => {
  device.callsOnTheirWay++;
  return nodeFetch(address, options).finally(() => device.callsOnTheirWay--);
};
Object.defineProperty(globalThis, 'fetch', { value: countedFetch, writable: true });

Object.defineProperty(AppState, 'currentState', { get: () => device.appState });
AppState.addEventListener = (_, listener) => {
  device.appStateListeners.add(listener);
  return { remove: () => void device.appStateListeners.delete(listener) };
};

// Nothing is laid out here.
Object.assign(View.prototype, { offsetHeight: 0, getBoundingClientRect: () => ({ top: 0, height: 0 }) });

// Reanimated runs in its form for browsers, which asks them for the sensor.
Object.assign(globalThis, { navigator: {}, GravitySensor: jest.fn(() => device.gravity) });

const events = { addListener() {}, removeListeners() {} };
const allowed = async () => ({ status: 'granted', granted: true });
const showFile = async (path: string) => void device.shownFiles.push(path.replace('file://', ''));

Object.assign(NativeModules.Networking, {
  clearCookies(onCleared: (any: boolean) => void) {
    device.cookiesCleared++;
    onCleared(true);
  },
});
Object.assign(NativeModules, {
  // What Android does with an app that closes itself: every screen stays.
  DeviceEventManager: { invokeDefaultBackPressHandler: () => device.become('background') },
  TcpSockets,
  RNCWebViewModule: {},
  ReactNativeBlobUtil: {
    ...events,
    fetchBlob() {},
    fetchBlobForm() {},
    getConstants: () => ({ DocumentDir: '/Documents', LegacyDownloadDir: '/Download' }),
    writeFile: async (path: string, _encoding: string, data: string) => void device.files.set(path, data),
    addCompleteDownload: ({ path }: { path: string }) => showFile(path),
    presentPreview: showFile,
  },
});

Object.assign(globalThis.expo.modules, {
  ExpoSecureStore: {
    WHEN_UNLOCKED_THIS_DEVICE_ONLY: 'this device',
    getValueWithKeyAsync: async (key: string) => device.keychain.get(key)?.value ?? null,
    setValueWithKeyAsync: async (value: string, key: string, options: { keychainAccessible?: string }) =>
      void device.keychain.set(key, { value, accessible: options.keychainAccessible }),
    deleteValueWithKeyAsync: async (key: string) => void device.keychain.delete(key),
  },
  ExpoLocalAuthentication: {
    getEnrolledLevelAsync: async () => 3,
    supportedAuthenticationTypesAsync: async () => [1],
    // Android drops a prompt while the app is in the background, and never answers.
    authenticateAsync: () =>
      device.appState === 'active' ? Promise.resolve({ success: true }) : new Promise(() => {}),
    cancelAuthenticate: async () => {},
  },
  ExpoNotificationChannelManager: { setNotificationChannelAsync: async () => null },
  ExpoNotificationChannelGroupManager: {},
  ExpoNotificationsEmitter: { getLastNotificationResponse: () => null },
  ExpoNotificationPermissionsModule: { getPermissionsAsync: allowed, requestPermissionsAsync: allowed },
  ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'push-token' },
  ExpoIntentLauncher: {},
});

// The preset takes this package's own stand-in, which keeps nothing.
Object.assign(jest.requireActual<object>('expo-clipboard/mocks/ExpoClipboard'), {
  getStringAsync: async () => device.clipboard,
  setStringAsync: async (text: string) => {
    device.clipboard = text;
    return true;
  },
});

jest.mock('expo/src/environment/ExpoGo', () => ({
  isRunningInExpoGo: () => false,
  getExpoGoProjectConfig: () => null,
}));
jest.mock('react-native-nitro-modules', () => ({ NitroModules: {} }));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock'),
);
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
