/*
 * Checks the decisions that need no server: which list opens, whether a symbol or a name is
 * allowed, and how an edit is merged into a list that has changed meanwhile. The lists are built
 * by `parseWatchlists` from a reply with text flags, and the symbols carry little more than a
 * token. The limit on symbols is read from `AppStore.APPCONFIG`, which is shared state and is
 * therefore cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { AppStore } from '@/utils/appConfig';
import type { SymbolRecord } from '@/utils/symbols';
import { parseWatchlists, watchlistToOpen } from './watchlistModel';
import {
  checkNewName,
  mayCreateWatchlist,
  whyNotAdd,
  whyNotToggle,
  withoutSymbol,
  withSymbolEdits,
} from './watchlistRules';

const entry = (watchlistId: string, watchlistName: string, isDefault: 'true' | 'false' = 'false') => ({
  watchlistId,
  watchlistName,
  isDefault,
  isModifiable: 'true' as const,
  isRenameAllwd: 'false' as const,
  echoForAPI: { of: watchlistId },
});

/**
 * The ID 7 occurs twice, for a list of the client and for one of the broker, so an ID alone is
 * ambiguous.
 */
const lists = parseWatchlists({
  watchlists: {
    userDefined: [entry('7', 'FIRST'), entry('8', 'SECOND', 'true')],
    preDefined: [entry('7', 'Dhruva 50')],
  },
});

afterEach(() => {
  AppStore.APPCONFIG = undefined;
});

// By ID alone the first row would open FIRST, which comes earlier. In the second row the ID still
// exists, but the name doesn't match, so the default is taken. The ID may be text or a number.
test.each([
  ['the list named by ID and name', { watchlistID: '7', watchlistName: 'Dhruva 50' }, 'Dhruva 50'],
  ['the default one when the list was renamed', { watchlistID: 7, watchlistName: 'OLD NAME' }, 'SECOND'],
  ['the default one when nothing is remembered', undefined, 'SECOND'],
])('opens %s', (_, remembered, name) => {
  expect(watchlistToOpen(lists, remembered)?.watchlistName).toBe(name);
});

test('opens the first list when none is the default, and nothing when there is none', () => {
  const withoutDefault = lists.filter((each) => !each.default);
  expect(watchlistToOpen(withoutDefault, undefined)?.watchlistName).toBe('FIRST');
  expect(watchlistToOpen([], undefined)).toBeUndefined();
});

/**
 * The token includes the segment: 11 in segment 3 becomes 11_3 and is another symbol than 11_1.
 */
const symbol = (token: string, mktSegId = '1') => ({ symbolToken: `${token}_${mktSegId}` }) as SymbolRecord;
const list = (changes: Partial<WatchlistGroup>) => ({ isModifiable: true, ...changes }) as WatchlistGroup;

test('refuses a symbol with the reason', () => {
  AppStore.APPCONFIG = [{ key: 'MaxWatchlistSymCount', value: '2' }];
  const one = [symbol('11')];
  const two = [symbol('11'), symbol('11', '3')];
  expect(whyNotAdd(one, symbol('12'), list({}))).toBeUndefined();
  expect(whyNotAdd(one, symbol('11', '3'), list({}))).toBeUndefined();
  expect(whyNotAdd(one, symbol('11'), list({}))).toBe('Symbol already exists.');
  expect(whyNotAdd(two, symbol('12'))).toBe('Maximum 2 symbols can be allowed to add in a group');
  expect(whyNotAdd([], symbol('12'), list({ isModifiable: false, preDefined: true }))).toBe(
    'Cannot add symbols to Predefined watchlist.',
  );
  // Without a configured number there is no limit, so the same two symbols leave room for a third.
  AppStore.APPCONFIG = [];
  expect(whyNotAdd(two, symbol('12'))).toBeUndefined();
  expect(mayCreateWatchlist(lists)).toBe(true);
});

test('a press on a symbol that the list holds removes it, where that is allowed', () => {
  const one = [symbol('11')];
  expect(whyNotToggle(one, symbol('11'))).toBeUndefined();
  expect(whyNotToggle(one, symbol('11'), list({}))).toBeUndefined();
  expect(whyNotToggle(one, symbol('11'), list({ isModifiable: false }))).toBe(
    'Cannot delete symbols from the DEFAULT watchlist.',
  );
  // The list doesn't hold 12, so the press means adding, and the reason is the one for adding.
  expect(whyNotToggle(one, symbol('12'), list({ isModifiable: false }))).toBe(
    'Cannot add symbols to the DEFAULT watchlist.',
  );
});

// The columns are the newest list, what the client saw, what the client made of it, and the
// result. In the first row ab became bx, so a leaves abn and x joins at the end: bnx. In the third
// the client changed the order, which therefore wins, and the unseen n follows.
test.each([
  ['keeps what has landed meanwhile', 'abn', 'ab', 'bx', 'bnx'],
  ['keeps the order that it was given meanwhile', 'ncba', 'abc', 'acx', 'ncax'],
  ['moves what the client has moved', 'ncba', 'abc', 'bac', 'bacn'],
  ['puts nothing back that has gone meanwhile', 'b', 'ab', 'bax', 'bx'],
  ['changes nothing when it has gone through already', 'bx', 'ab', 'bx', 'bx'],
])('an edit of a list %s', (_, held, before, after, result) => {
  // Every call makes new objects, so the merge has to recognise symbols by their token and not by
  // identity.
  const symbols = (tokens: string) => [...tokens].map((token) => symbol(token));
  expect(withSymbolEdits(symbols(held), symbols(before), symbols(after))).toEqual(symbols(result));
});

test('a removal takes one symbol, also from those that lack something', () => {
  // The first has no token at all, so comparing tokens isn't enough to remove just one of these.
  const nameless = [{ symbol: 'A' }, { symbol: 'B', symbolToken: '' }] as SymbolRecord[];
  const all = [...nameless, symbol('11'), symbol('12')];
  for (const removed of all) {
    const left = all.filter((each) => each !== removed);
    expect(withoutSymbol(all, removed)).toEqual(left);
    // With the same list as newest and as seen, the edit is nothing but the removal and has to
    // agree with `withoutSymbol`.
    expect(withSymbolEdits(all, all, left)).toEqual(left);
  }
});

// Outer spaces and capitals don't count in the comparison, and the broker's names are taken too.
// The list's own name is reported as `same` and not as `taken`.
test.each([
  [' first ', 'taken'],
  ['DHRUVA 50', 'taken'],
  [' second', 'same'],
  ['  ', 'empty'],
  ['THIRD', 'free'],
])('as a new name for the list SECOND, "%s" is %s', (name, verdict) => {
  expect(checkNewName(name, list({ watchlistName: 'SECOND' }), lists)).toBe(verdict);
});
