import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import { getItem, storeItem } from '@/platform/storage';
import { streamingManager } from '@/services/streaming/manager';
import { feedCredentials } from '@/services/userPreferences/userPreferences';
import { storeFundsBalance } from '@/store/fundsStore';
import { rootStore } from '@/store/rootStore';
import { forgotMpin } from '@/store/secureLoginStore';
import { acceptLogin } from './acceptLogin';
import { forgetApp } from './endSession';
import type { BroadcastInfo } from './sessionCalls';

vi.mock('@/platform/storage', () => {
  const stored = new Map<string, string>();
  return {
    getItem: async (key: string) => stored.get(key),
    storeItem: async (key: string, value: string) => void stored.set(key, value),
    removeItem: async (key: string) => void stored.delete(key),
    clearStorage: async () => stored.clear(),
  };
});
vi.mock('@/services/streaming/manager', () => ({ streamingManager: { start: vi.fn(), stop: vi.fn() } }));

const logIn = (loginID: string) =>
  acceptLogin(
    { loginID, password: `secret of ${loginID}` },
    { userName: loginID, broadcastInfo: { port: '1', ip: 'feed', key: 'secret' } as BroadcastInfo },
  );

beforeEach(forgetApp);

test("the feed of the client before ends, and the new one's logon finds name and password", async () => {
  const steps: unknown[] = [];
  vi.mocked(streamingManager.stop).mockImplementation(() => void steps.push('stop'));
  vi.mocked(streamingManager.start).mockImplementation((...feed) => void steps.push(feed, feedCredentials()));

  await logIn('ASHA');

  const credentials = { userName: 'ASHA', password: 'secret of ASHA' };
  expect(await Promise.all(steps)).toEqual(['stop', ['feed', '1'], credentials]);
  expect(await getItem('Broadcast Info')).toBe('{"ip":"feed","port":"1"}');
});

test.each([
  ['the same client', 'ASHA', async () => {}, true],
  ['another client', 'VIKRAM', async () => {}, false],
  ['a client after the server has disowned the app', 'VIKRAM', forgetApp, false],
])('%s finds only what is theirs', async (_who, next, between, found) => {
  await logIn('ASHA');
  rootStore.dispatch(storeFundsBalance('250,000.00'));
  // They have created an MPIN.
  rootStore.dispatch(forgotMpin(false));
  await storeItem(LOCAL_STORE.TOPGAINERS, 'NSE');
  await between();

  await logIn(next);

  expect(rootStore.getState().fundsStore.balance !== '0').toBe(found);
  expect(rootStore.getState().secureLoginStore.mpinRegistered).toBe(found);
  expect((await getItem(LOCAL_STORE.TOPGAINERS)) !== undefined).toBe(found);
});

test('a flag counts as yes only when it says so, as a boolean or as a text', async () => {
  const reply = { userName: 'ASHA', is2FAMandatory: 'false', isGTDEnabled: true } as const;
  await acceptLogin(
    { loginID: 'ASHA', password: 'secret' },
    { ...reply, showBasketTab: 'false', showEsipTab: 'true' },
  );
  expect(rootStore.getState().loginStore).toMatchObject({
    is2FAMandatory: false,
    showGtcTab: true,
    showBasketTab: false,
    showEsipTab: true,
  });
});
