import { beforeEach, expect, test, vi } from 'vitest';
import type { RequestOptions } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { rootStore } from '@/store/rootStore';
import { storeWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { deleteList, newName, renameList } from './changeWatchlists';
import { newestWatchlists, outdateWatchlists } from './loadWatchlists';
import { namesOf } from './watchlistModel';

interface Sent {
  data: object;
  answer: RequestOptions<object>;
}

const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as object }));

vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (_: object, data: object, answer: Sent['answer']) => phone.sent.push({ data, answer }),
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(phone.user, change()),
}));

const list = (watchlistId: number, watchlistName: string) =>
  ({ watchlistId, watchlistName, echoForAPI: `e${watchlistId}` }) as WatchlistGroup;
const [first, second, third] = [list(1, 'FIRST'), list(2, 'SECOND'), list(3, 'THIRD')];
const broker = list(2, 'Dhruva 50');
const store = () => rootStore.getState().watchlistStore;
async function answered<Outcome>(write: Promise<Outcome>, data: object): Promise<Outcome> {
  await new Promise((settled) => setTimeout(settled));
  phone.sent.at(-1)?.answer.onSuccess({ data });
  return write;
}

function show(own: WatchlistGroup[], preDefined: WatchlistGroup[], current: WatchlistGroup): void {
  rootStore.dispatch(
    storeWatchlist([...own, ...preDefined], own, preDefined, current.watchlistName, current.watchlistId),
  );
}

beforeEach(() => {
  beginLoginEpoch();
  phone.sent = [];
  phone.user = {};
});

test.each([
  ['the one after it opens', [first, second, third], [broker], second, second, third],
  ['the last one makes way for the one before it', [first, second, third], [broker], third, third, second],
  ['the only one of the client makes way for the broker’s', [first], [broker], first, first, broker],
  ['no list at all is left', [first], [], first, first, undefined],
  ['another list stays open', [first, second], [broker], broker, second, broker],
])('deleting: %s', async (_, own, preDefined, current, deleted, opened) => {
  show(own, preDefined, current);
  const deletion = sendWrite(deleteList, namesOf(deleted));
  expect(store().watchlistGroups).toContain(deleted);

  await answered(deletion, {});
  expect(store().watchlistGroups).toEqual([...own, ...preDefined].filter((each) => each !== deleted));
  expect([store().currentWatchlistID, store().currentWatchlistName]).toEqual([
    opened?.watchlistId ?? 0,
    opened?.watchlistName ?? '',
  ]);
  const { watchlistId: watchlistID, watchlistName } = opened ?? {};
  const remembered =
    current === deleted ? { 'Profile Watchlist': opened && { watchlistID, watchlistName } } : {};
  expect(phone.user).toEqual(remembered);
});

test('a new name counts once the server has taken it, and the open list stays open under it', async () => {
  show([first, second], [broker], second);
  const rename = () => sendWrite(renameList, newName(second, 'Banks'));
  const refused = await answered(rename(), { isValidWatchListName: 'false', msg: 'No.' });
  expect(refused).toMatchObject({ kind: 'refused', infoMsg: 'No.' });
  expect(phone.sent[0]?.data).toEqual({
    watchlistId: '2',
    watchlistName: 'SECOND',
    newWatchlistName: 'Banks',
    echoForAPI: 'e2',
  });
  expect(store().userDefinedWatchlist).toEqual([first, second]);

  const taken = await answered(rename(), { isValidWatchListName: 'true', msg: 'Done.' });
  expect(taken).toMatchObject({ kind: 'done', text: 'Done.' });
  expect(store().watchlistGroups).toEqual([first, { ...second, watchlistName: 'BANKS' }, broker]);
  expect(store()).toMatchObject({ currentWatchlistID: 2, currentWatchlistName: 'BANKS' });
});

const listing = (...own: WatchlistGroup[]) => ({ watchlists: { userDefined: own.map(namesOf) } });

/** Begins a reading of the lists; the returned function answers it. */
function reread(): (...own: WatchlistGroup[]) => Promise<void> {
  outdateWatchlists();
  const read = newestWatchlists();
  const { answer } = phone.sent.at(-1) as Sent;
  return (...own) => {
    answer.onSuccess({ data: listing(...own) });
    return read;
  };
}
const names = () => store().userDefinedWatchlist.map(({ watchlistName }) => watchlistName);

test.each([
  ['a deletion', () => sendWrite(deleteList, namesOf(second)), ['FIRST']],
  ['a new name', () => sendWrite(renameList, newName(second, 'Banks')), ['FIRST', 'BANKS']],
])('a slow reading of the lists does not undo %s', async (_, send, left) => {
  show([first, second], [], first);
  const written = send();
  await new Promise((settled) => setTimeout(settled));
  const answerSlow = reread();
  phone.sent[0]?.answer.onSuccess({ data: { isValidWatchListName: 'true' } });
  await written;
  await answerSlow(first, second);
  expect(names()).toEqual(left);
});

test('of two readings the later one counts, whichever is answered last', async () => {
  show([first, second], [], first);
  const [answerFirst, answerSecond] = [reread(), reread()];
  await answerSecond(first, third);
  await answerFirst(first, second);
  expect(names()).toEqual(['FIRST', 'THIRD']);
});
