import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import type { PhoneAppState } from '@/platform/appState';
import { followAppState } from './followAppState';
import { streamingManager } from './manager';

const phone = vi.hoisted(() => ({
  os: 'android',
  loginStatus: 'TRUE',
  change: (_state: PhoneAppState) => {},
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
  onAppStateChange: (listener: typeof phone.change) => {
    phone.change = listener;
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
  ['android', 'TRUE', [0, 1]],
  ['ios', 'TRUE', [1, 1]],
  ['ios', 'FALSE', [0, 0]],
])(
  'on %s with login status %s, a short trip away stops and starts the feed %j times',
  async (os, login, calls) => {
    Object.assign(phone, { os, loginStatus: login });
    phone.change('background');
    await vi.advanceTimersByTimeAsync(100);
    phone.change('active');
    await vi.advanceTimersByTimeAsync(300);
    const { start, stop } = vi.mocked(streamingManager);
    expect([stop.mock.calls.length, start.mock.calls.length]).toEqual(calls);
  },
);
