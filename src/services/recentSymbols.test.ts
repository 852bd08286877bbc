import { beforeEach, expect, test, vi } from 'vitest';
import type { RequestOptions } from '@/services/api/placeRequest';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import type { SymbolRecord } from '@/utils/symbols';
import { loadRecentSymbols, rememberSymbol } from './recentSymbols';
import { WATCHLIST_RECENTS } from './watchlists/watchlistRecents';

interface Sent {
  symbolList: SymbolRecord[];
  answer: RequestOptions<{ symbolList: SymbolRecord[] }>;
  canceled?: boolean;
}

const phone = vi.hoisted(() => ({
  sent: [] as Sent[],
  user: {} as { RECENT_SYMBOLS?: SymbolRecord[] | null },
}));

vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (_: object, { symbolList }: Sent, answer: Sent['answer']) => {
    const call: Sent = { symbolList, answer };
    phone.sent.push(call);
    return { cancel: () => (call.canceled = true) };
  },
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: (user: object) => object) =>
    Object.assign(phone.user, change(phone.user)),
}));

const symbol = (token: string, symDetails2 = '') => ({ symbolToken: token, symDetails2 }) as SymbolRecord;
const tokens = (symbols: readonly SymbolRecord[] | null | undefined) =>
  symbols?.map(({ symbolToken }) => symbolToken).join('');
const inStore = () => tokens(rootStore.getState().watchlistStore.recentSearch);

const endSession = () => {
  beginLoginEpoch();
  rootStore.dispatch(logout());
};

beforeEach(() => {
  endSession();
  phone.sent = [];
  phone.user = { RECENT_SYMBOLS: null };
});

test('keeps the ten latest, each once and the newest first', () => {
  for (const token of 'abcdefghijk') rememberSymbol(WATCHLIST_RECENTS, symbol(token));
  rememberSymbol(WATCHLIST_RECENTS, symbol('d', 'described anew'));
  expect(inStore()).toBe('dkjihgfecb');
  expect(tokens(phone.user.RECENT_SYMBOLS)).toBe('dkjihgfecb');
});

const settled = () => new Promise((done) => setTimeout(done));

/** A screen that shows the recent symbols. */
async function open() {
  const leave = loadRecentSymbols(WATCHLIST_RECENTS);
  await settled();
  return leave;
}

async function answer(...symbolList: SymbolRecord[]) {
  phone.sent.at(-1)?.answer.onSuccess({ data: { symbolList } });
  await settled();
}

test('what the phone remembers shows at once, and is refreshed as soon as the server answers', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a'), symbol('b')] };
  await open();
  expect(inStore()).toBe('ab');
  phone.sent[0]?.answer.onFailure({ kind: 'network' });

  await open();
  rememberSymbol(WATCHLIST_RECENTS, symbol('c'));
  await answer(symbol('b'));
  expect([inStore(), tokens(phone.user.RECENT_SYMBOLS)]).toEqual(['cab', 'cab']);

  await open();
  expect(tokens(phone.sent[2]?.symbolList)).toBe('cab');
  await answer(symbol('c'), symbol('b'));
  await open();
  expect([inStore(), phone.sent.length]).toEqual(['cb', 3]);
});

test('symbols that are no longer traded stay away until the next login', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a')] };
  await open();
  await answer();
  await open();
  expect([inStore(), phone.sent.length]).toEqual(['', 1]);
  endSession();
  await open();
  expect([inStore(), phone.sent.length]).toEqual(['a', 2]);
});

test('nothing of one client reaches the next', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a')] };
  const opened = open();
  endSession();
  await opened;
  expect([inStore(), phone.sent.length]).toEqual(['', 0]);

  await open();
  endSession();
  await answer(symbol('a'));
  expect(inStore()).toBe('');
});

test('whoever leaves no longer waits for them', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a')] };
  const leave = await open();
  leave();
  loadRecentSymbols(WATCHLIST_RECENTS)();
  await settled();
  expect(phone.sent.map(({ canceled }) => canceled)).toEqual([true]);
});
