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
}

const phone = vi.hoisted(() => ({
  sent: [] as Sent[],
  user: {} as { RECENT_SYMBOLS?: SymbolRecord[] | null },
}));

vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (_: object, { symbolList }: Sent, answer: Sent['answer']) =>
    phone.sent.push({ symbolList, answer }),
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

beforeEach(() => {
  rootStore.dispatch(logout());
  phone.sent = [];
  phone.user = { RECENT_SYMBOLS: null };
});

test('keeps the ten latest, each once and the newest first', () => {
  for (const token of 'abcdefghijk') rememberSymbol(WATCHLIST_RECENTS, symbol(token));
  rememberSymbol(WATCHLIST_RECENTS, symbol('d', 'described anew'));
  expect(inStore()).toBe('dkjihgfecb');
  expect(tokens(phone.user.RECENT_SYMBOLS)).toBe('dkjihgfecb');
});

test('what the phone remembers comes back as the server knows it, and outlives a failure', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a'), symbol('b')] };
  await loadRecentSymbols(WATCHLIST_RECENTS);
  phone.sent[0]?.answer.onFailure({ kind: 'network' });
  rememberSymbol(WATCHLIST_RECENTS, symbol('c'));
  expect(inStore()).toBe('c');
  expect(tokens(phone.user.RECENT_SYMBOLS)).toBe('cab');

  rootStore.dispatch(logout());
  await loadRecentSymbols(WATCHLIST_RECENTS);
  expect(tokens(phone.sent[1]?.symbolList)).toBe('cab');
  phone.sent[1]?.answer.onSuccess({ data: { symbolList: [symbol('c'), symbol('b')] } });
  expect(inStore()).toBe('cb');
});

test('neither a reply without its list nor one to an earlier login is taken', async () => {
  phone.user = { RECENT_SYMBOLS: [symbol('a')] };
  await loadRecentSymbols(WATCHLIST_RECENTS);
  phone.sent[0]?.answer.onSuccess({ data: {} as Sent });
  beginLoginEpoch();
  phone.sent[0]?.answer.onSuccess({ data: { symbolList: [symbol('a')] } });
  expect(inStore()).toBe('');
});
