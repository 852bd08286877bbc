import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import type { PhoneAppState } from '@/platform/appState';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';
import { followAppState } from './followAppState';
import { streamingManager } from './manager';

const phone = vi.hoisted(() => ({
  os: 'android',
  timersRun: true,
  state: 'active' as PhoneAppState,
  loginStatus: 'TRUE',
  changed: () => {},
}));
vi.mock('@/platform/phoneOS', () => ({
  get phoneOS() {
    return phone.os;
  },
}));
vi.mock('@/platform/storage', () => ({
  getItem: async (key: string) => (key === LOCAL_STORE.LOGIN_STATUS ? phone.loginStatus : undefined),
}));
vi.mock('@/platform/appState', () => ({
  get timersRunInBackground() {
    return phone.timersRun;
  },
  currentAppState: () => phone.state,
  onAppStateChange: (listener: () => void) => {
    phone.changed = listener;
    return () => undefined;
  },
}));
vi.mock('./manager', () => ({ streamingManager: { start: vi.fn(), stop: vi.fn() } }));

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  const stop = followAppState();
  return () => {
    stop();
    vi.useRealTimers();
  };
});

test.each([
  ['a browser', { os: 'android', timersRun: true }, true, [0, 1]],
  ['Android', { os: 'android', timersRun: false }, true, [1, 1]],
  ['iOS', { os: 'ios', timersRun: false }, true, [1, 1]],
  ['iOS, with the stored word saying no', { os: 'ios', loginStatus: 'FALSE' }, true, [0, 0]],
  ['iOS, with nobody in since the start', { os: 'ios' }, false, [0, 0]],
])('a short trip away on %s (%j)', async (_, settings, loggedIn, calls) => {
  Object.assign(phone, { loginStatus: 'TRUE' }, settings);
  rootStore.dispatch(storeLoginStatus(loggedIn));
  for (const state of ['background', 'active'] as const) {
    phone.state = state;
    phone.changed();
    await vi.advanceTimersByTimeAsync(100);
  }
  await vi.advanceTimersByTimeAsync(200);
  const { start, stop } = vi.mocked(streamingManager);
  expect([stop.mock.calls.length, start.mock.calls.length]).toEqual(calls);
});
