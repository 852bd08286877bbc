import { beforeEach, expect, test, vi } from 'vitest';
import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestOptions } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import type { ServerCall } from '@/services/api/serverCall';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { storeSymbols, storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';
import { newName, renameList } from './changeWatchlists';
import { addSymbol, editedSymbols, saveSymbols } from './saveSymbols';

interface Sent {
  path: string;
  data: { symbolList?: SymbolRecord[] };
  answer: RequestOptions<unknown>;
}

const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as object }));

vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: ({ path }: ServerCall<object, unknown>, data: Sent['data'], answer: Sent['answer']) =>
    phone.sent.push({ path, data, answer }),
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(phone.user, change()),
}));

const group = {
  watchlistId: 4,
  watchlistName: 'MINE',
  echoForAPI: 'e4',
  preDefined: false,
  sortingChoice: CONSTANT_VALUES.SORTING_TYPE_LTP,
} as WatchlistGroup;
const symbol = (symbolToken: string) =>
  ({
    symbolToken,
    symbol: symbolToken,
    streamInfo: { mktSegId: '1', token: symbolToken },
  }) as unknown as SymbolRecord;
const priced = { ...symbol('a'), ltp: '1.00', UPPER_CIRCUIT: 2, chartData: [1] };
const settled = () => new Promise((done) => setTimeout(done));
const save = (before: SymbolRecord[], after: SymbolRecord[]) =>
  sendWrite(saveSymbols, editedSymbols(group, before, after));
const store = () => rootStore.getState().watchlistStore;

/** Answers the reading of the lists, and that of the symbols if one follows. */
async function serverHolds(symbolList?: SymbolRecord[]): Promise<void> {
  await settled();
  const userDefined = [{ watchlistId: '4', watchlistName: 'MINE', echoForAPI: 'e4' }];
  phone.sent.at(-1)?.answer.onSuccess({ data: { watchlists: { userDefined } } });
  await settled();
  if (symbolList) phone.sent.at(-1)?.answer.onSuccess({ data: { symbolList } });
  await settled();
}

beforeEach(() => {
  beginLoginEpoch();
  phone.sent = [];
  phone.user = { WATCHLIST_PREFERENCE: {} };
  rootStore.dispatch(storeWatchlist([group], [group], [], 'MINE', 4));
  rootStore.dispatch(storeSymbols([symbol('old')]));
});

test('sends the whole list without prices, ends the sorting and forgets the copy kept on the phone', async () => {
  const saved = save([symbol('old')], [priced, symbol('b')]);
  await settled();
  expect(phone.sent[0]?.data).toEqual({
    watchlistId: '4',
    watchlistName: 'MINE',
    symbolList: [symbol('a'), symbol('b')],
    echoForAPI: 'e4',
  });
  expect(priced.ltp).toBe('1.00');

  phone.sent[0]?.answer.onSuccess({ data: { reloadOnUpdate: 'false' } });
  await saved;
  expect(store().watchlistGroups[0]).not.toHaveProperty('sortingChoice');
  expect(store().currentSymbols).toEqual([symbol('a'), symbol('b')]);
  await settled();
  expect(phone.user).toEqual({ WATCHLIST_PREFERENCE: undefined });
});

test('a symbol added from elsewhere leaves the list sorted, also when the lists are read again', async () => {
  const added = sendWrite(addSymbol, editedSymbols(group, [], [symbol('a')]));
  await settled();
  phone.sent[0]?.answer.onSuccess({ data: { reloadOnUpdate: 'true' } });
  await serverHolds();
  await added;
  expect(store().currentSymbols).toEqual([symbol('a')]);
  expect(store().watchlistGroups[0]?.sortingChoice).toBe(group.sortingChoice);
});

test('a save that lands after its time-out is not undone by the next', async () => {
  const [old, kept, late, next] = [symbol('old'), symbol('kept'), symbol('late'), symbol('next')];
  void save([old, kept], [kept, late]);
  await settled();
  phone.sent[0]?.answer.onFailure({ kind: 'timeout' });
  await serverHolds([old, kept]);

  void save([old, kept], [next, old, kept]);
  await serverHolds([kept, late]);
  expect(phone.sent.at(-1)?.data.symbolList).toEqual([next, kept, late]);
});

test('what was read again for one client is not saved into the list of the next', async () => {
  void save([], [symbol('first')]);
  await settled();
  phone.sent.at(-1)?.answer.onFailure({ kind: 'timeout' });
  await serverHolds([symbol('first')]);

  beginLoginEpoch();
  void sendWrite(renameList, newName(group, 'Other'));
  await settled();
  phone.sent.at(-1)?.answer.onFailure({ kind: 'timeout' });
  await serverHolds();
  void save([symbol('own')], [symbol('own'), symbol('new')]);
  await serverHolds();
  expect(phone.sent.at(-1)?.data.symbolList).toEqual([symbol('own'), symbol('new')]);
});

test('reads the lists again when the server asks for it, and counts as saved even if that fails', async () => {
  const saved = save([symbol('old')], []);
  await settled();
  phone.sent[0]?.answer.onSuccess({ data: { reloadOnUpdate: 'true' } });
  await settled();
  expect(phone.sent[1]?.path).toBe('/Watchlist/GetWatchlist/1.0.1');
  phone.sent[1]?.answer.onFailure({ kind: 'refused', infoID: 'EGN002' });
  expect((await saved)?.kind).toBe('done');
});
