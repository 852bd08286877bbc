import { beforeEach, expect, test, vi } from 'vitest';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser, placeUser } from '@/services/userPreferences/userPreferences';
import { loginDetails } from '@/store/loginStore';
import { rootStore } from '@/store/rootStore';
import { storeLoginStatus } from '@/store/stackStore';
import { AppStore } from '@/utils/appConfig';
import { invalidSession } from './invalidSession';
import { onSessionEnd, type SessionEnd } from './sessionEnd';

vi.mock('@/services/streaming/manager', () => ({ streamingManager: { stop: vi.fn() } }));

const tabs = { showGtcTab: false, showBasketTab: false, showEsipTab: false };
const ends: SessionEnd[] = [];
onSessionEnd((end) => ends.push(end));

async function logIn(): Promise<void> {
  await placeUser({ USERNAME: 'Asha', LOGINID: 'A1', ...tabs }, 'secret');
  rootStore.dispatch(loginDetails({ loginId: 'A1', cusNm: 'Asha', ...tabs }));
  rootStore.dispatch(storeLoginStatus(true));
}

beforeEach(async () => {
  ends.length = 0;
  vi.mocked(streamingManager.stop).mockClear();
  await logIn();
});

test('each expired session is announced with who was in, also the one after a new login', async () => {
  for (const _ of ['first', 'second']) {
    await logIn();
    await invalidSession('EGN003');
    expect(rootStore.getState().loginStore.loginID).toBe('');
    expect((await currentUser())?.SHIELD_REGISTER).toBe(false);
  }
  const end = { reason: 'expired', loginID: 'A1', loggedIn: true };
  expect(ends).toEqual([end, end]);
});

test('a disowned app forgets its ID and its users before the screens hear of it', async () => {
  AppStore.appID = 'old';
  let userThen: unknown;
  const off = onSessionEnd(async () => {
    userThen = await currentUser();
  });

  await invalidSession('EGN001');
  off();

  expect(userThen).toBeUndefined();
  expect(AppStore.appID).toBeUndefined();
  expect(ends).toEqual([{ reason: 'appRejected', loginID: 'A1', loggedIn: true }]);
  expect(rootStore.getState().loginStore.loginID).toBe('');
});

test('another refusal only stops the prices', async () => {
  await invalidSession('EGN002');
  expect(streamingManager.stop).toHaveBeenCalledOnce();
  expect(ends).toEqual([]);
  expect(rootStore.getState().loginStore.loginID).toBe('A1');
});
