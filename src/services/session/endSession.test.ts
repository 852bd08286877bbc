import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import { logAnalyticsEvent, setAnalyticsUserId } from '@/platform/analytics';
import { readSecret, storeSecret } from '@/platform/secureStorage';
import { getItem, storeItem } from '@/platform/storage';
import { streamingManager } from '@/services/streaming/manager';
import { currentUser, placeUser, updateCurrentUser } from '@/services/userPreferences/userPreferences';
import { storeFundsBalance } from '@/store/fundsStore';
import { loginDetails } from '@/store/loginStore';
import { saveNotificationContent } from '@/store/notificationStore';
import { storeReportSelection } from '@/store/reportStore';
import { rootStore } from '@/store/rootStore';
import { navigateToSplashOrNot, storeLoginStatus } from '@/store/stackStore';
import { AppStore } from '@/utils/appConfig';
import { completeLogin, onLogin } from './completeLogin';
import { endSession, onSessionEnd } from './endSession';

const stored = vi.hoisted(() => new Map<string, string>());
const reported = vi.hoisted((): { userID?: string }[] => []);

vi.mock('@/platform/storage', () => ({
  getItem: async (key: string) => stored.get(key),
  storeItem: async (key: string, value: string) => void stored.set(key, value),
  removeItem: async (key: string) => void stored.delete(key),
  clearStorage: async () => stored.clear(),
}));
vi.mock('@/platform/telemetry', () => ({ report: (record: object) => reported.push(record) }));
vi.mock('@/services/streaming/manager', () => ({ streamingManager: { stop: vi.fn() } }));

const tabs = { showGtcTab: false, showBasketTab: false, showEsipTab: false };

beforeEach(async () => {
  vi.mocked(streamingManager.stop).mockClear();
  AppStore.appID = 'app';
  await placeUser({ USERNAME: 'Asha', LOGINID: 'ASHA', ...tabs }, 'secret');
  await updateCurrentUser(() => ({ SHIELD_REGISTER: true }));
  await storeItem(LOCAL_STORE.SESSION_IN_DOUBT, LOCAL_STORE.TRUE);
  await storeItem(LOCAL_STORE.LOGIN_STATUS, LOCAL_STORE.TRUE);
  await storeItem(LOCAL_STORE.TOPGAINERS, 'NSE');
  await storeSecret('Open Payment ASHA', 'proof');
  setAnalyticsUserId('ASHA');
  for (const action of [
    loginDetails({ loginId: 'ASHA', cusNm: 'Asha', ...tabs }),
    storeReportSelection('tax_equity', { optedFilter: ['Loss'] }),
    storeFundsBalance('1,000.00'),
    saveNotificationContent('{}'),
    navigateToSplashOrNot(false),
    storeLoginStatus(true),
  ])
    rootStore.dispatch(action);
});

const user = (pushRegistered: boolean) => ({ LOGINID: 'ASHA', SHIELD_REGISTER: pushRegistered });
const atLogin = (loginMsg: string) => ({ loggedIn: false, showSplash: false, loginMsg, loginID: 'ASHA' });
const atSplash = { loggedIn: false, showSplash: true, loginMsg: '', loginID: '' };

test.each([
  ['loggedOff', { user: user(false), inDoubt: true, filters: true, movers: false }, atLogin('LOGOUT')],
  ['passwordNeeded', { user: user(false), inDoubt: true, filters: true, movers: true }, atLogin('')],
  ['expired', { user: user(false), inDoubt: true, filters: true, movers: true }, atLogin('Session Expired')],
  ['appRejected', { user: undefined, inDoubt: false, filters: false, movers: false }, atSplash],
  ['closed', { user: user(true), inDoubt: true, filters: false, movers: false }, atSplash],
] as const)('a session that ends as %s leaves what is due', async (end, kept, stack) => {
  const ends: string[] = [];
  const stopListening = onSessionEnd((told) => ends.push(told));
  await endSession(end);
  stopListening();
  const left = await currentUser();
  const { stackStore, reportStore, loginStore, fundsStore, notificationStore } = rootStore.getState();

  expect(ends).toEqual([end]);
  expect(left && { LOGINID: left.LOGINID, SHIELD_REGISTER: left.SHIELD_REGISTER }).toEqual(kept.user);
  expect({
    inDoubt: stored.has(LOCAL_STORE.SESSION_IN_DOUBT),
    filters: 'tax_equity' in reportStore.selections,
    movers: stored.has(LOCAL_STORE.TOPGAINERS),
  }).toEqual({ inDoubt: kept.inDoubt, filters: kept.filters, movers: kept.movers });
  expect(AppStore.appID).toBe(kept.user && 'app');
  expect(stackStore).toEqual(stack);

  // Whatever the end.
  expect(await readSecret('Open Payment ASHA')).toBe('proof');
  expect(notificationStore.notificationContent).toBe('{}');
  expect([loginStore.loginID, fundsStore.balance]).toEqual(['', '0']);
  expect(await getItem(LOCAL_STORE.LOGIN_STATUS)).not.toBe(LOCAL_STORE.TRUE);
  expect(streamingManager.stop).toHaveBeenCalledOnce();
  logAnalyticsEvent('next');
  expect(reported.at(-1)).toMatchObject({ name: 'next', userID: undefined });
});

test('however the last session ended, the next login is completed, and only once', async () => {
  const completed = vi.fn();
  const stopListening = onLogin(completed);
  for (const end of ['loggedOff', 'passwordNeeded', 'expired', 'appRejected', 'closed'] as const) {
    completed.mockClear();
    await endSession(end);
    completeLogin();
    completeLogin();
    expect(completed, end).toHaveBeenCalledOnce();
  }
  stopListening();
});
