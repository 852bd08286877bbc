import { beforeEach, expect, test, vi } from 'vitest';
import { CONSTANT_VALUES } from '@/constants/values';
import type { RequestOptions } from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';
import { rootStore } from '@/store/rootStore';
import { storeSymbols, storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';
import { saveSymbols } from './saveSymbols';

interface Sent {
  path: string;
  data: { symbolList?: SymbolRecord[] };
  answer: RequestOptions<unknown>;
}

const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as object }));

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
  sortingChoice: CONSTANT_VALUES.SORTING_TYPE_LTP,
} as WatchlistGroup;
const symbol = (symbolToken: string) => ({ symbolToken, symbol: symbolToken }) as SymbolRecord;
const priced = { ...symbol('a'), ltp: '1.00', BEST_FIVE_BUY: [], chartData: [1] };
const settled = () => new Promise((done) => setTimeout(done));
const answer = () => ({ onSaved: vi.fn(), onFailure: vi.fn() });
const store = () => rootStore.getState().watchlistStore;

beforeEach(async () => {
  phone.sent = [];
  phone.user = { WATCHLIST_PREFERENCE: {} };
  rootStore.dispatch(storeWatchlist([group], [group], [], 'MINE', 4));
  rootStore.dispatch(storeSymbols([symbol('old')]));
});

test('sends the whole list without prices, ends the sorting and forgets the copy kept on the phone', async () => {
  const told = answer();
  saveSymbols(group, [priced, symbol('b')], told);
  await settled();
  expect(phone.sent[0]?.data).toEqual({
    watchlistId: '4',
    watchlistName: 'MINE',
    symbolList: [symbol('a'), symbol('b')],
    echoForAPI: 'e4',
  });
  expect(priced.ltp).toBe('1.00');
  expect(store().watchlistGroups[0]).not.toHaveProperty('sortingChoice');

  phone.sent[0]?.answer.onSuccess({ data: { reloadOnUpdate: 'false' } });
  expect(told.onSaved).toHaveBeenCalledTimes(1);
  expect(store().currentSymbols).toEqual([symbol('a'), symbol('b')]);
  await settled();
  expect(phone.user).toEqual({ WATCHLIST_PREFERENCE: undefined });
});

test('saves one after the other; one that fails changes nothing and holds up none', async () => {
  const [first, second] = [answer(), answer()];
  saveSymbols(group, [symbol('a')], first);
  saveSymbols(group, [symbol('b')], second);
  await settled();
  expect(phone.sent).toHaveLength(1);
  phone.sent[0]?.answer.onFailure({ kind: 'network' });
  expect(store().currentSymbols).toEqual([symbol('old')]);
  expect(first.onFailure).toHaveBeenCalledTimes(1);
  await settled();
  phone.sent[1]?.answer.onSuccess({ data: { reloadOnUpdate: 'false' } });
  expect(store().currentSymbols).toEqual([symbol('b')]);
});

test('reads the lists again when the server asks for it, and counts as saved even if that fails', async () => {
  const told = answer();
  saveSymbols(group, [], told);
  await settled();
  phone.sent[0]?.answer.onSuccess({ data: { reloadOnUpdate: 'true' } });
  expect(phone.sent[1]?.path).toBe('/Watchlist/GetWatchlist/1.0.1');
  expect(told.onSaved).not.toHaveBeenCalled();
  phone.sent[1]?.answer.onFailure({ kind: 'refused', infoID: 'EGN002' });
  expect(told.onSaved).toHaveBeenCalledTimes(1);
});
