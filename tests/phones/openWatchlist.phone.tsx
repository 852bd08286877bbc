import { afterEach, beforeEach, expect, jest, test } from '@jest/globals';
import { act, cleanup, render } from '@testing-library/react-native/pure';
import { Provider } from 'react-redux';
import { PricesHost } from '@/components/common/live/usePrices';
import { useOpenWatchlist } from '@/components/screens/postlogin/watchlist/useOpenWatchlist';
import type { RequestFailure, RequestOptions } from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { announceWritten } from '@/services/api/writeLocks';
import type { UserPreferenceRecord } from '@/services/userPreferences/userRecords';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { selectWatchlist, storeSymbols, storeWatchlist } from '@/store/watchlistStore';
import type { SymbolRecord } from '@/utils/symbols';
import { device } from './support/device';

interface Sent {
  path: string;
  data: Record<string, unknown>;
  answer: RequestOptions<unknown>;
}

const mockPhone = { sent: [] as Sent[], user: {} as Partial<UserPreferenceRecord> };
const mockFailure = jest.fn();

jest.mock('@/services/api/placeRequest', () => ({
  placeRequest: ({ path }: ServerCall<object, unknown>, data: Sent['data'], answer: Sent['answer']) => {
    mockPhone.sent.push({ path: path.split('/')[2] ?? '', data, answer });
    return { cancel: () => answer.onFailure({ kind: 'canceled' }) };
  },
}));
jest.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => mockPhone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(mockPhone.user, change()),
}));
jest.mock('@/components/common/screen/useScreen', () => ({
  useScreen: () => ({ onFailureResp: mockFailure }),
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

let list: ReturnType<typeof useOpenWatchlist>;
function List() {
  list = useOpenWatchlist();
  return null;
}
const shown = () => {
  const { state, rows, known } = list;
  return `${state} ${rows.map(({ symbolToken }) => symbolToken).join('')}${known ? '' : ' unknown'}`;
};
const last = () => mockPhone.sent.at(-1) as Sent;
const after = (change: () => unknown) =>
  act(async () => {
    change();
    await new Promise((settled) => setTimeout(settled));
  });
const reply = (data: object, { answer } = last()) => after(() => answer.onSuccess({ data }));
const fail = (failure: RequestFailure) => after(() => last().answer.onFailure(failure));
const start = (user: Partial<UserPreferenceRecord> = {}) => {
  mockPhone.user = user;
  render(
    <Provider store={rootStore}>
      <PricesHost>
        <List />
      </PricesHost>
    </Provider>,
  );
  return after(() => {});
};

beforeEach(() => {
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);
  beginLoginEpoch();
  rootStore.dispatch(logout());
  mockPhone.sent = [];
  mockFailure.mockClear();
});
afterEach(cleanup);

test('shows the rows of the last visit until the server has answered, and never after', async () => {
  await start({
    'Profile Watchlist': { watchlistID: 2, watchlistName: 'SECOND' },
    WATCHLIST_PREFERENCE: { watchlistID: 2, watchlistName: 'SECOND', symbols: symbols('x', 'y') },
  });
  await reply(LISTS);
  expect(last()).toMatchObject({
    path: 'GetSymbols',
    data: { watchlistId: '2', watchlistName: 'SECOND', echoForAPI: 'echo 2' },
  });
  expect(mockPhone.sent).toHaveLength(2);
  expect(shown()).toBe('data xy unknown');
  await reply({ symbolList: symbols('y', 'z') });
  expect(shown()).toBe('data yz');
});

test('a list chosen meanwhile wins, whichever is answered last, and is remembered unless it is the default', async () => {
  await start();
  await reply(LISTS);
  const first = last();
  await after(() => rootStore.dispatch(selectWatchlist('own 2')));
  expect(shown()).toBe('loading  unknown');
  await reply({ symbolList: symbols('b') });
  await reply({ symbolList: symbols('a') }, first);
  expect(shown()).toBe('data b');
  expect(mockPhone.user['Profile Watchlist']).toEqual({ watchlistID: 2, watchlistName: 'SECOND' });

  await after(() => rootStore.dispatch(selectWatchlist('own 1')));
  await fail({ kind: 'refused', infoID: 'EGN004' });
  expect(shown()).toBe('empty ');
  expect(mockPhone.user['Profile Watchlist']).toBeUndefined();
  expect(mockFailure).not.toHaveBeenCalled();
});

test('what the client saved is shown at once, and asked for again without a word', async () => {
  await start();
  await reply(LISTS);
  await reply({ symbolList: symbols('a', 'b') });
  await after(() => {
    rootStore.dispatch(storeSymbols('own 1', symbols('b')));
    announceWritten(['watchlists'], 'done');
  });
  expect(shown()).toBe('data b');
  await fail({ kind: 'network' });
  expect(shown()).toBe('data b');
  expect(mockFailure).not.toHaveBeenCalled();
});

test('what another phone has changed is there after a return; rows that have not changed stay where they are', async () => {
  await start();
  await reply(LISTS);
  await reply({ symbolList: symbols('a', 'b') });
  const { rows } = list;
  const comeBack = () =>
    after(() => {
      device.become('background');
      device.become('active');
    });
  await comeBack();
  await reply(LISTS);
  await reply({ symbolList: symbols('a', 'b') });
  expect(list.rows).toBe(rows);
  await comeBack();
  await reply(LISTS);
  expect(shown()).toBe('data ab');
  await reply({ symbolList: symbols('a', 'b', 'c') });
  expect(shown()).toBe('data abc');
});

test('after a write without an answer the rows stay, and the list is asked for by its latest name', async () => {
  await start();
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  await after(() => announceWritten(['watchlists'], 'unknown'));
  expect(last().path).toBe('GetWatchlist');
  expect(shown()).toBe('data a');
  await reply({ watchlists: { userDefined: [entry('1', 'RENAMED')], preDefined: [] } });
  expect(last()).toMatchObject({ path: 'GetSymbols', data: { watchlistName: 'RENAMED' } });
  expect(shown()).toBe('data a');
});

test.each<[string, RequestFailure, string, number]>([
  ['a time-out', { kind: 'timeout' }, 'failed  unknown', 0],
  ['a refusal', { kind: 'refused', infoID: 'EGN002' }, 'data x unknown', 1],
])('%s leaves the rows of the last visit only where it is told', async (_, failure, rows, messages) => {
  await start({ WATCHLIST_PREFERENCE: { watchlistID: 1, watchlistName: 'FIRST', symbols: symbols('x') } });
  await reply(LISTS);
  await fail(failure);
  expect(shown()).toBe(rows);
  expect(mockFailure).toHaveBeenCalledTimes(messages);
});

test('lists that could not be read are read again by the retry', async () => {
  await start();
  await fail({ kind: 'network' });
  expect(shown()).toBe('failed  unknown');
  await after(list.retry);
  expect(shown()).toBe('loading  unknown');
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  expect(shown()).toBe('data a');
});

test('a client without any list sees an empty one, also after deleting the last', async () => {
  await start();
  await reply({ watchlists: { userDefined: [], preDefined: [] } });
  expect(shown()).toBe('empty  unknown');
  await after(() => announceWritten(['watchlists'], 'done'));
  await reply(LISTS);
  await reply({ symbolList: symbols('a') });
  expect(shown()).toBe('data a');
  await after(() => rootStore.dispatch(storeWatchlist([], undefined)));
  await after(() => announceWritten(['watchlists'], 'done'));
  await reply({ watchlists: { userDefined: [], preDefined: [] } });
  expect(shown()).toBe('empty  unknown');
});
