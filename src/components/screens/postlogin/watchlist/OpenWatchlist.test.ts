import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RequestFailure, RequestOptions } from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { announceWritten } from '@/services/api/writeLocks';
import type { UserPreferenceRecord } from '@/services/userPreferences/userRecords';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { deleteWatchlist, selectWatchlist, updateSymbols } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';
import { OpenWatchlist } from './OpenWatchlist';

interface Sent {
  path: string;
  data: Record<string, unknown>;
  answer: RequestOptions<unknown>;
}

const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as Partial<UserPreferenceRecord> }));

vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: ({ path }: ServerCall<object, unknown>, data: Sent['data'], answer: Sent['answer']) => {
    phone.sent.push({ path: path.split('/')[2] ?? '', data, answer });
    return { cancel: () => answer.onFailure({ kind: 'canceled' }) };
  },
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(phone.user, change()),
}));

const entry = (watchlistId: string, watchlistName: string, isDefault = 'false') => ({
  watchlistId,
  watchlistName,
  isDefault,
  isModifiable: 'true',
  isRenameAllwd: 'true',
  echoForAPI: `echo ${watchlistId}`,
});
const LISTS = {
  watchlists: { userDefined: [entry('1', 'FIRST', 'true'), entry('2', 'SECOND')], preDefined: [] },
};
const symbols = (...tokens: string[]) => tokens.map((symbolToken) => ({ symbolToken }) as SymbolRecord);

const onFailure = vi.fn();
const settled = () => new Promise((done) => setTimeout(done));
let list: OpenWatchlist;
let stop: () => void;
const shown = () => {
  const { state, rows, arrived } = list.getSnapshot();
  return `${state} ${rows.map(({ symbolToken }) => symbolToken).join('')}${arrived ? '' : ' not arrived'}`;
};
const last = () => phone.sent.at(-1) as Sent;
const reply = async (data: object, call?: Sent) => {
  await settled();
  (call ?? last()).answer.onSuccess({ data });
  await settled();
};
const fail = async (failure: RequestFailure) => {
  await settled();
  last().answer.onFailure(failure);
  await settled();
};

beforeEach(() => {
  beginLoginEpoch();
  rootStore.dispatch(logout());
  phone.sent = [];
  phone.user = {};
  vi.clearAllMocks();
  list = new OpenWatchlist(onFailure);
  stop = list.start();
});
afterEach(() => stop());

test('shows the rows of the last visit until the server has answered, and never after', async () => {
  phone.user = {
    'Profile Watchlist': { watchlistID: 2, watchlistName: 'SECOND' },
    WATCHLIST_PREFERENCE: { watchlistID: 2, watchlistName: 'SECOND', symbols: symbols('x', 'y') },
  };
  await reply(LISTS);
  expect(last()).toMatchObject({
    path: 'GetSymbols',
    data: { watchlistId: '2', watchlistName: 'SECOND', echoForAPI: 'echo 2' },
  });
  expect(shown()).toBe('data xy not arrived');
  list.reload();
  expect(phone.sent).toHaveLength(2);
  expect(rootStore.getState().watchlistStore.currentSymbols).toEqual([]);

  await reply({ symbolList: symbols('y', 'z') });
  expect(shown()).toBe('data yz');
  expect(rootStore.getState().watchlistStore.currentSymbols).toEqual(symbols('y', 'z'));
});

test('a list chosen meanwhile wins, whichever is answered last, and is remembered unless it is the default', async () => {
  await reply(LISTS);
  const first = last();
  rootStore.dispatch(selectWatchlist('SECOND', 2));
  expect(shown()).toBe('loading  not arrived');
  await reply({ symbolList: symbols('b') });
  await reply({ symbolList: symbols('a') }, first);
  expect(shown()).toBe('data b');
  expect(phone.user['Profile Watchlist']).toEqual({ watchlistID: 2, watchlistName: 'SECOND' });

  rootStore.dispatch(selectWatchlist('FIRST', 1));
  await fail({ kind: 'refused', infoID: 'EGN004' });
  expect(shown()).toBe('empty ');
  expect(phone.user['Profile Watchlist']).toBeUndefined();
  expect(onFailure).not.toHaveBeenCalled();
});

test('what the client saved is shown at once, and asked for again without a word', async () => {
  await reply(LISTS);
  await reply({ symbolList: symbols('a', 'b') });
  rootStore.dispatch(updateSymbols(symbols('b')));
  announceWritten(['watchlists'], 'done');
  expect(shown()).toBe('data b');
  await fail({ kind: 'network' });
  expect(shown()).toBe('data b');
  expect(onFailure).not.toHaveBeenCalled();

  list.catchUp();
  await reply({ symbolList: symbols('b', 'c') });
  expect(shown()).toBe('data bc');
  list.catchUp();
  await settled();
  expect(phone.sent).toHaveLength(4);
});

test('after a write without an answer the rows stay, and the list is asked for by its latest name', async () => {
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  announceWritten(['watchlists'], 'unknown');
  await settled();
  expect(last().path).toBe('GetWatchlist');
  expect(shown()).toBe('data a');
  await reply({ watchlists: { userDefined: [entry('1', 'RENAMED')], preDefined: [] } });
  expect(last()).toMatchObject({ path: 'GetSymbols', data: { watchlistName: 'RENAMED' } });
  expect(shown()).toBe('data a');
});

test.each([
  ['a time-out', { kind: 'timeout' }, 'failed  not arrived', 0],
  ['a refusal', { kind: 'refused', infoID: 'EGN002' }, 'data x not arrived', 1],
] as const)(
  '%s leaves the rows of the last visit only where it is told',
  async (_, failure, rows, messages) => {
    phone.user = { WATCHLIST_PREFERENCE: { watchlistID: 1, watchlistName: 'FIRST', symbols: symbols('x') } };
    await reply(LISTS);
    await fail(failure);
    expect(shown()).toBe(rows);
    expect(onFailure).toHaveBeenCalledTimes(messages);
  },
);

test('lists that could not be read are read again by the retry', async () => {
  await fail({ kind: 'network' });
  expect(shown()).toBe('failed  not arrived');
  list.reload();
  expect(shown()).toBe('loading  not arrived');
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  expect(shown()).toBe('data a');
});

test('a client without any list sees an empty one, also after deleting the last', async () => {
  await reply({ watchlists: { userDefined: [], preDefined: [] } });
  expect(shown()).toBe('empty  not arrived');
  list.reload();
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  rootStore.dispatch(deleteWatchlist([], []));
  expect(shown()).toBe('empty  not arrived');
});
