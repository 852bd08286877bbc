/*
 * Checks on the real store which data goes when a session ends, which goes when the client
 * changes, and that unrelated actions change nothing. The tests share one store, so state carries
 * over from one to the next; each of them therefore fills, resets or reads the state it compares
 * with.
 */
import { expect, test } from 'vitest';
import type { SymbolRecord } from '@/utils/symbols';
import { recentSearchUpdate as rememberForAlerts } from './actionStore';
import { recentSearchUpdate as rememberForBaskets } from './basketOrderStore';
import { recentSearchUpdate as rememberForSips } from './esipStore';
import { storeFundsBalance } from './fundsStore';
import { loginDetails } from './loginStore';
import { saveNotificationContent } from './notificationStore';
import { storeReportSelection } from './reportStore';
import { anotherClient, invalidAppId, invalidSessionID, logout } from './resetActions';
import { type RootState, rootStore } from './rootStore';
import { fpEnable } from './secureLoginStore';
import { storeLoginStatus } from './stackStore';
import { selectWatchlist } from './watchlistStore';

const { dispatch, getState } = rootStore;
/**
 * Taken before any action is dispatched, so it holds the initial state of each slice.
 */
const initial = getState();

const login = {
  loginId: 'ASHA01',
  cusNm: 'Asha',
  showGtcTab: true,
  showBasketTab: true,
  showEsipTab: true,
  showRiskDiscPopUp: true,
};

/**
 * A slice that is added to the store needs an action here that moves it off its initial state, or
 * the check in the first test fails.
 */
function fillEverySlice(): RootState {
  for (const action of [
    loginDetails(login),
    fpEnable(),
    saveNotificationContent('{}'),
    selectWatchlist('own 7'),
    rememberForAlerts([{ symbol: 'ARUNVI' } as SymbolRecord]),
    rememberForBaskets([{ symbol: 'ARUNVI' } as SymbolRecord]),
    storeReportSelection('ledger_equity', { optedSortOrder: 'Ascending' }),
    storeFundsBalance('1,000.00'),
    storeLoginStatus(true),
    rememberForSips([{ symbol: 'ARUNVI' } as SymbolRecord]),
  ])
    dispatch(action);
  return getState();
}

/**
 * `esipStore`, `basketOrderStore` and `reportStore` aren't listed, as they wait for
 * `anotherClient`.
 */
const ENDING_WITH_SESSION = [
  'loginStore',
  'secureLoginStore',
  'watchlistStore',
  'actionStore',
  'fundsStore',
] as const;

test.each([logout, invalidSessionID, invalidAppId].map((action) => [action.type, action] as const))(
  '"%s" resets what belongs to the session and leaves the rest alone',
  (_, endSession) => {
    const used = fillEverySlice();
    // Without this check, a slice that was never filled would seem to be reset. The key is passed
    // as the message, to name the slice that failed.
    for (const key of Object.keys(initial) as (keyof RootState)[])
      expect(used[key], key).not.toEqual(initial[key]);

    dispatch(endSession());

    const reset = Object.fromEntries(ENDING_WITH_SESSION.map((key) => [key, initial[key]]));
    // Compares the whole state, so a slice that is reset without being listed fails as well.
    expect(getState()).toEqual({ ...used, ...reset });
  },
);

test('nothing of a client is left for the next one, who may have tapped the notification that waits', () => {
  const { stackStore, notificationStore } = fillEverySlice();
  // Both actions are needed: `loginStore` and `actionStore` react to the logout, while
  // `reportStore` and `basketOrderStore` react only to `anotherClient`.
  dispatch(logout());
  dispatch(anotherClient());
  expect(getState()).toEqual({ ...initial, stackStore, notificationStore });
});

test('each report keeps its own selection', () => {
  // Drops selections that earlier tests may have left, since the whole record is compared below.
  dispatch(anotherClient());
  dispatch(storeReportSelection('tax_equity', { optedFilter: ['Buy'] }));
  dispatch(storeReportSelection('tax_currency', { optedSortBy: 'Date' }));
  expect(getState().reportStore.selections).toEqual({
    tax_equity: { optedFilter: ['Buy'] },
    tax_currency: { optedSortBy: 'Date' },
  });
});

test('an action that nobody knows changes nothing', () => {
  const before = getState();
  dispatch({ type: 'unknown' });
  // `toBe` demands the same object, not an equal one: a reducer that copied its state for no
  // reason would make selectors see a change.
  expect(getState()).toBe(before);
});
