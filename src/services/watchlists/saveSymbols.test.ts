/*
 * Sends symbol changes through `addSymbol` and `saveSymbols` with the real store and the real
 * copies of lists and contents, against a recorded request layer. Each test starts with one sorted
 * list whose content counts as read, so a first save goes out at once. `answers` plays the server:
 * it expects the requests in a given order and gives each a reply or a time-out. After a time-out
 * nobody knows what the server holds, so the next write has to read names and symbols before it
 * sends anything.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestOptions } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import type { ServerCall } from '@/services/api/serverCall';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { sortWatchlist, storeSymbols, storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';
import { addSymbol, changedSymbols, editedSymbols, saveSymbols } from './saveSymbols';
import { withSymbol } from './watchlistRules';
import { WATCHLIST_CONTENTS } from './watchlistSymbols';

interface Sent {
  path: string;
  data: { symbolList?: SymbolRecord[]; watchlistName?: string };
  answer: RequestOptions<unknown>;
}

const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as object }));

vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/placeRequest', () => ({
  // Records the third part of the path, which is the name that the tests compare, such as
  // UpdateWatchlist.
  placeRequest: ({ path }: ServerCall<object, unknown>, data: Sent['data'], answer: Sent['answer']) =>
    phone.sent.push({ path: path.split('/')[2] ?? '', data, answer }),
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(phone.user, change()),
}));

const names = { watchlistId: '4', watchlistName: 'MINE', echoForAPI: 'e4' };
/**
 * The key has the form that `parseWatchlists` builds from the ID, so the list is found again after
 * the lists have been read anew.
 */
const group = { ...names, key: 'own 4', watchlistId: 4 } as WatchlistGroup;
const byPrice = { type: CONSTANT_VALUES.SORTING_TYPE_LTP, ascending: true };
const read = (...symbolList: SymbolRecord[]) => WATCHLIST_CONTENTS.take(group.key, { ...names, symbolList });
const symbol = (symbolToken: string) =>
  ({
    symbolToken,
    symbol: symbolToken,
    streamInfo: { mktSegId: '1', token: symbolToken },
  }) as unknown as SymbolRecord;
/**
 * A symbol with live prices mixed in, as a screen may hold it.
 */
const priced = { ...symbol('a'), ltp: '1.00', UPPER_CIRCUIT: 2, chartData: [1] };
const settled = () => new Promise((done) => setTimeout(done));
const save = (before: SymbolRecord[], after: SymbolRecord[]) =>
  sendWrite(saveSymbols, editedSymbols(group, before, after));
const add = (added: SymbolRecord) =>
  sendWrite(
    addSymbol,
    changedSymbols(group, (held) => withSymbol(held, added)),
  );
const store = () => rootStore.getState().watchlistStore;

/** What the client's write waits for, each with the server's answer. */
async function answers(...replies: [path: string, data: object | 'silence'][]): Promise<void> {
  // A write makes its next request only after the previous one is answered, so the last recorded
  // one is always the one to answer.
  for (const [path, data] of replies) {
    await settled();
    const call = phone.sent.at(-1);
    expect(call?.path).toBe(path);
    // Stands for a request that may or may not have reached the server.
    if (data === 'silence') call?.answer.onFailure({ kind: 'timeout' });
    else call?.answer.onSuccess({ data });
  }
  await settled();
}
const listed = (watchlistName: string) => ({
  watchlists: { userDefined: [{ watchlistId: '4', watchlistName, echoForAPI: 'e4' }] },
});

beforeEach(() => {
  beginLoginEpoch();
  phone.sent = [];
  phone.user = { WATCHLIST_PREFERENCE: {} };
  rootStore.dispatch(storeWatchlist([group], group.key));
  rootStore.dispatch(sortWatchlist(group.key, byPrice));
  rootStore.dispatch(storeSymbols(group.key, [symbol('old')]));
  // This has to follow `beginLoginEpoch`, since copies from an earlier login no longer count.
  // Without it the first save would have to read the symbols first.
  read(symbol('old'));
});

test('sends the whole list without prices, ends the sorting and forgets the copy kept on the phone', async () => {
  const saved = save([symbol('old')], [priced, symbol('b')]);
  await settled();
  expect(phone.sent[0]?.data).toEqual({ ...names, symbolList: [symbol('a'), symbol('b')] });
  // The prices are taken off a copy. The object that the caller passed in keeps them.
  expect(priced.ltp).toBe('1.00');

  await answers(['UpdateWatchlist', { reloadOnUpdate: 'false' }]);
  expect((await saved)?.kind).toBe('done');
  expect(store().sortBy).toBeUndefined();
  expect(store().symbols).toEqual([symbol('a'), symbol('b')]);
  expect(phone.user).toEqual({ WATCHLIST_PREFERENCE: undefined });
});

test('a symbol added from elsewhere leaves the list sorted, also when the lists are read again', async () => {
  void add(symbol('a'));
  await answers(['UpdateWatchlist', { reloadOnUpdate: 'true' }]);
  expect(store().symbols).toEqual([symbol('old'), symbol('a')]);
  void add(symbol('b'));
  // The first write marked the lists as changed, so the second one reads them before it goes on.
  // Storing them again must leave the sorting alone.
  await answers(['GetWatchlist', listed('MINE')]);
  expect(store().sortBy).toEqual(byPrice);
});

test('a save that lands after its time-out is not undone by the next, nor sent under an old name', async () => {
  const [old, kept, late, next] = [symbol('old'), symbol('kept'), symbol('late'), symbol('next')];
  void save([old], [old, late]);
  await answers(['UpdateWatchlist', 'silence']);
  // The screen has read the list before the save landed.
  read(old, kept);

  // The edit only says that `next` was added. Applied to what the server holds by now, `kept` and
  // `late`, it gives `kept`, `late`, `next`: `old` isn't put back, and `late` isn't lost.
  void save([old, kept], [old, kept, next]);
  // The names are read first, because GetSymbols is called with them. Both are read although the
  // screen has taken in a list since the time-out.
  await answers(['GetWatchlist', listed('YOURS')], ['GetSymbols', { symbolList: [kept, late] }]);
  expect(phone.sent.at(-1)).toMatchObject({
    path: 'UpdateWatchlist',
    data: { watchlistName: 'YOURS', symbolList: [kept, late, next] },
  });
});

test('nothing is sent while the newest list can’t be read, or has no place for the symbol', async () => {
  void save([], [symbol('a')]);
  await answers(['UpdateWatchlist', 'silence']);
  const unread = add(symbol('b'));
  await answers(['GetWatchlist', 'silence']);
  expect((await unread)?.kind).toBe('notSent');

  // The save that timed out had landed after all, so the newest list already holds this symbol and
  // the add ends with the reason instead of a request.
  const held = add(symbol('a'));
  await answers(['GetWatchlist', listed('MINE')], ['GetSymbols', { symbolList: [symbol('a')] }]);
  expect(await held).toMatchObject({ kind: 'notSent', infoMsg: 'Symbol already exists.' });
  // The one request is the save that timed out. Neither of the two adds got as far as sending.
  expect(phone.sent.filter(({ path }) => path === 'UpdateWatchlist')).toHaveLength(1);
});

test('what was read for one client is not saved into the list of the next', async () => {
  // Begins a second login after the setup has read `old` for the first. The list has the same key
  // for both clients, so only the new login tells that the copy is useless.
  beginLoginEpoch();
  void add(symbol('own'));
  await answers(['GetWatchlist', listed('MINE')], ['GetSymbols', { symbolList: [symbol('theirs')] }]);
  expect(phone.sent.at(-1)?.data.symbolList).toEqual([symbol('theirs'), symbol('own')]);
});

test('a change to the broker’s list leaves the client’s own of the same ID alone', async () => {
  // Both lists have the ID 4 and differ in key and name, so a lookup by ID alone would change the
  // client's list.
  const picks = { ...group, key: 'predefined 4', watchlistName: 'PICKS' };
  rootStore.dispatch(storeWatchlist([group, picks], group.key));
  const content = { ...names, watchlistName: 'PICKS', symbolList: [symbol('theirs')] };
  WATCHLIST_CONTENTS.take(picks.key, content);
  void sendWrite(saveSymbols, editedSymbols(picks, [], [symbol('a')]));
  await answers(['UpdateWatchlist', { reloadOnUpdate: 'false' }]);
  expect(phone.sent[0]?.data).toEqual({ ...content, symbolList: [symbol('theirs'), symbol('a')] });
  // The symbols and the sort order in the store belong to the open list, which isn't the one
  // written.
  expect(store()).toMatchObject({ symbols: [symbol('old')], sortBy: byPrice });
});
