import { readFileSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { beforeEach, expect, jest, test } from '@jest/globals';
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { waitFor } from '@testing-library/react-native/pure';
import * as secureStore from 'expo-secure-store';
// biome-ignore lint/correctness/useReactNativePlatformComponents: only Android's run uses it
import { NativeModules, PermissionsAndroid, Platform } from 'react-native';
import { FINGERPRINT_MSG } from '@/constants/messages';
import { closeBiometricPrompt, showBiometricPrompt } from '@/platform/biometric';
import { networkState, onReconnect } from '@/platform/network';
import { maySaveReport, saveReport } from '@/platform/saveReport';
import { openSocket } from '@/platform/tcpSocket';
import { device } from './support/device';
import { openSockets } from './support/tcpSockets';

const android = Platform.OS === 'android';

beforeEach(() => {
  device.files.clear();
  device.shownFiles = [];
});

test('a socket that is given up while it connects is closed once it is there, and tells nothing', async () => {
  const server = createServer();
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const events = { connect: jest.fn(), data() {}, error() {}, close() {} };
  try {
    openSocket('127.0.0.1', (server.address() as AddressInfo).port, events, 10_000).destroy();
    await waitFor(() => expect(openSockets.size).toBe(0), { timeout: 30_000 });
    expect(events.connect).not.toHaveBeenCalled();
  } finally {
    server.close();
  }
});

test('the app hears when the phone is online again or has another network, and of nothing else', () => {
  const reconnected = jest.fn();
  onReconnect(reconnected);
  const tell = jest.mocked(NetInfo.addEventListener).mock.lastCall?.[0];
  const counts = ['wifi', 'wifi', 'cellular', 'none', 'none', 'cellular'].map((type) => {
    tell?.({ type, isConnected: type !== 'none' } as NetInfoState);
    return reconnected.mock.calls.length;
  });
  expect(counts).toEqual([0, 0, 1, 1, 1, 2]);
});

test('the installed socket library is patched, so that Android reports a reset connection', () => {
  const client =
    'node_modules/react-native-tcp-socket/android/src/main/java/com/asterinet/react/tcpsocket/TcpSocketClient.java';
  expect(readFileSync(client, 'utf8')).toContain('boolean closed = false;');
});

test('a report goes where the person finds it, and the system shows it', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34);
  const path = android ? '/Download/ledger.pdf' : '/Documents/ledger.pdf';
  expect(await saveReport('ledger.pdf', 'JVBERg==')).toBe(true);
  expect([...device.files]).toEqual([[path, 'JVBERg==']]);
  expect(device.shownFiles).toEqual([path]);
});

test('a report that cannot be written is not shown', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(34);
  jest.spyOn(NativeModules.ReactNativeBlobUtil, 'writeFile').mockRejectedValueOnce(new Error('disk full'));
  await expect(saveReport('ledger.pdf', 'JVBERg==')).rejects.toThrow('disk full');
  expect(device.shownFiles).toEqual([]);
});

if (android) {
  test.each<['granted' | 'denied', boolean]>([
    ['granted', true],
    ['denied', false],
  ])('Android 10 is asked before a report is written: %s', async (answer, allowed) => {
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(29);
    jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue(answer);
    expect(await maySaveReport()).toBe(allowed);
  });
}

test('a phone counts as offline only if it still is half a second after a resume', async () => {
  const none = { type: 'none', isConnected: false } as Awaited<ReturnType<typeof NetInfo.fetch>>;
  const report = jest.spyOn(NetInfo, 'fetch');
  report.mockResolvedValueOnce(none);
  expect((await networkState()).type).toBe('none');
  report.mockResolvedValueOnce(none);
  expect((await networkState({ surely: true })).type).toBe('cellular');
  report.mockResolvedValueOnce(none).mockResolvedValueOnce(none);
  expect((await networkState({ surely: true })).type).toBe('none');
  report.mockRejectedValueOnce(new Error('no permission'));
  expect((await networkState()).type).toBe('unknown');
});

test('the device lock asks once the app is back in front, and for the newest question alone', async () => {
  device.appState = 'background';
  const closed = showBiometricPrompt();
  closeBiometricPrompt();
  const answers = Promise.all([closed, showBiometricPrompt(), showBiometricPrompt()]);
  await sleep(50);
  device.appState = 'active';
  for (const listener of [...device.appStateListeners]) listener('active');
  const { FINGERPRINT_CANCELLED, FINGERPRINT_SUCCESS } = FINGERPRINT_MSG;
  expect(await Promise.race([answers, sleep(5000)])).toEqual([
    FINGERPRINT_CANCELLED,
    FINGERPRINT_CANCELLED,
    FINGERPRINT_SUCCESS,
  ]);
});

/** The protected storage of an app that has just started, with the plain values that it finds. */
function startWith(plain: Map<string, string>): typeof import('@/platform/secureStorage') {
  jest.resetModules();
  jest.doMock('react-native-mmkv', () => ({
    createMMKV: () => ({ set: plain.set.bind(plain), getString: plain.get.bind(plain) }),
  }));
  jest.doMock('expo-secure-store', () => secureStore);
  return require('@/platform/secureStorage');
}

test('a secret stays on this device, lasts over a start, and is gone once removed or after a fresh install', async () => {
  const installed = new Map<string, string>();
  await startWith(installed).storeSecret('password', 'secret');
  expect(new Set([...device.keychain.values()].map(({ accessible }) => accessible))).toEqual(
    new Set(['this device']),
  );
  const { readSecret, storeSecret, removeSecret } = startWith(installed);
  expect(await readSecret('password')).toBe('secret');
  await storeSecret('password of ASHA', 'secret');
  await removeSecret('password of ASHA');
  expect(await readSecret('password of ASHA')).toBeUndefined();

  expect(await startWith(new Map()).readSecret('password')).toBeUndefined();
  expect(device.keychain.size).toBe(0);
});

test('the run lacks what Hermes lacks', () => {
  expect(() => [2, 1].toSorted()).toThrow(TypeError);
  expect(globalThis.crypto).toBeUndefined();
  expect([Date.parse('05 Jan 2023'), new Date('05 Jan 2023').getTime()]).toEqual([Number.NaN, Number.NaN]);
  expect(new Date('2023-01-05T00:00:00Z').getTime()).toBe(Date.UTC(2023, 0, 5));
});
