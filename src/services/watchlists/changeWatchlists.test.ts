/*
 * Deletes and renames watchlists against the real store, while the network state, the request
 * layer and the user preferences are fakes. A request is only recorded in `phone.sent`, and the
 * test answers it by hand, so it decides when and in which order replies arrive. `show` fills the
 * store by way of `newestWatchlists` and then empties the record, which leaves the test's own
 * calls to count from index 0. The store is compared after the reply, because `keep` changes it
 * only then.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RequestOptions } from '@/services/api/placeRequest';
import { sendWrite } from '@/services/api/sendWrite';
import { beginLoginEpoch } from '@/services/api/sessionExpiry';
import { announceWritten } from '@/services/api/writeLocks';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { selectWatchlist } from '@/store/watchlistStore';
import { deleteList, newName, renameList } from './changeWatchlists';
import { newestWatchlists } from './loadWatchlists';
import type { WatchlistNames } from './watchlistCalls';
import { namesOf, openList } from './watchlistModel';

interface Sent {
  data: object;
  answer: RequestOptions<object>;
}

/**
 * Vitest moves `vi.mock` above the imports, so the state that its factories use has to be hoisted
 * as well.
 */
const phone = vi.hoisted(() => ({ sent: [] as Sent[], user: {} as object }));

vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: (_: object, data: object, answer: Sent['answer']) => phone.sent.push({ data, answer }),
}));
vi.mock('@/services/userPreferences/userPreferences', () => ({
  currentUser: async () => phone.user,
  updateCurrentUser: async (change: () => object) => Object.assign(phone.user, change()),
}));

const names = (watchlistId: string, watchlistName: string): WatchlistNames => ({
  watchlistId,
  watchlistName,
  echoForAPI: `e${watchlistId}`,
});
const [first, second, third] = [names('1', 'FIRST'), names('2', 'SECOND'), names('3', 'THIRD')];
/** It has the ID of one of the client's own. */
const broker = names('2', 'Dhruva 50');
const store = () => rootStore.getState().watchlistStore;
const shown = () => store().lists.map(namesOf);
/**
 * A timer fires after the promise steps that are already queued. With the fakes resolving at once,
 * a write or a reading has placed its request by then.
 */
const settled = () => new Promise((done) => setTimeout(done));

/**
 * Answers the latest recorded request and passes on the result of `asked`. An earlier request that
 * is still open stays open.
 */
async function answered<Outcome>(asked: Promise<Outcome>, data: object): Promise<Outcome> {
  await settled();
  phone.sent.at(-1)?.answer.onSuccess({ data });
  return asked;
}

const listing = (userDefined: WatchlistNames[], preDefined: WatchlistNames[] = []) => ({
  watchlists: { userDefined, preDefined },
});

async function show(own: WatchlistNames[], preDefined: WatchlistNames[], open: WatchlistNames) {
  await answered(newestWatchlists(), listing(own, preDefined));
  // Searched by name, because the ID 2 belongs to both `second` and `broker`.
  const list = store().lists.find((each) => each.watchlistName === open.watchlistName);
  rootStore.dispatch(selectWatchlist(list?.key ?? ''));
  phone.sent = [];
}
const newNameOf = ({ watchlistName }: WatchlistNames, next: string) => {
  const list = store().lists.find((each) => each.watchlistName === watchlistName);
  if (!list) throw new Error(`${watchlistName} is gone`);
  return newName(list, next);
};

beforeEach(() => {
  beginLoginEpoch();
  rootStore.dispatch(logout());
  phone.sent = [];
  phone.user = {};
});

// Each row has the client's lists, the broker's, the open one, the deleted one and the one that is
// open afterwards.
test.each([
  ['the one after it opens', [first, second, third], [broker], second, second, third],
  ['the last one makes way for the one before it', [first, second, third], [broker], third, third, second],
  ['the only one of the client makes way for the broker’s', [first], [broker], first, first, broker],
  ['no list at all is left', [first], [], first, first, undefined],
  ['another list stays open', [first, second], [broker], broker, second, broker],
])('deleting: %s', async (_, own, preDefined, open, deleted, opened) => {
  await show(own, preDefined, open);
  const deletion = sendWrite(deleteList, deleted);
  // Sending alone removes nothing. The list goes in `keep`, once the server has answered.
  expect(shown()).toContainEqual(deleted);

  await answered(deletion, {});
  // In the first row `second` goes while `broker` with the same ID 2 stays, so the deletion has to
  // look at the name too.
  expect(shown()).toEqual([...own, ...preDefined].filter((each) => each !== deleted));
  expect(openList(store())?.watchlistName).toBe(opened?.watchlistName);
  const { watchlistId = 0, watchlistName } = opened ?? {};
  // A choice is stored only if the open list was deleted: the first row gives watchlistID 3 with
  // the name THIRD. With no list left the value is undefined, which `toEqual` treats like a
  // missing key.
  const remembered =
    open === deleted
      ? { 'Profile Watchlist': opened && { watchlistID: Number(watchlistId), watchlistName } }
      : {};
  expect(phone.user).toEqual(remembered);
});

test('a new name counts once the server has taken it, and the open list stays open under it', async () => {
  await show([first, second], [broker], second);
  const rename = () => sendWrite(renameList, newNameOf(second, 'Banks'));
  const refused = await answered(rename(), { isValidWatchListName: 'false', msg: 'No.' });
  expect(refused).toMatchObject({ kind: 'refused', infoMsg: 'No.' });
  // The call has the current name and the new one as typed. Capitals are applied only to the
  // store's list, after the server has accepted the name.
  expect(phone.sent[0]?.data).toEqual({ ...second, newWatchlistName: 'Banks' });
  expect(shown()).toEqual([first, second, broker]);

  const taken = await answered(rename(), { isValidWatchListName: 'true', msg: 'Done.' });
  expect(taken).toMatchObject({ kind: 'done', text: 'Done.' });
  expect(shown()).toEqual([first, { ...second, watchlistName: 'BANKS' }, broker]);
  expect(openList(store())?.watchlistName).toBe('BANKS');
});

test.each([
  ['a deletion', () => sendWrite(deleteList, second), [first]],
  ['a new name', () => sendWrite(renameList, newNameOf(second, 'Banks')), [first, names('2', 'BANKS')]],
])('a slow reading of the lists does not undo %s, and is repeated', async (_, send, left) => {
  await show([first, second], [], first);
  const written = send();
  await settled();
  // Makes the lists count as outdated, so `newestWatchlists` sends a reading while the write is
  // still waiting for its answer.
  announceWritten(['watchlists'], 'unknown');
  const read = newestWatchlists();
  await settled();
  const [write, slow] = phone.sent;
  // One reply serves both rows: a new name needs the flag to be accepted, and a deletion doesn't
  // look at it.
  write?.answer.onSuccess({ data: { isValidWatchListName: 'true' } });
  await written;
  // This reply shows the lists as they were before the write. Storing it would bring back the
  // deleted list or the old name, so it has to be dropped and the reading sent again.
  slow?.answer.onSuccess({ data: listing([first, second]) });
  await settled();
  expect(shown()).toEqual(left);
  await answered(read, listing([...left, third]));
  expect(shown()).toEqual([...left, third]);
});

test('the open list stays open under another name, and makes way for the default one when it is gone', async () => {
  await show([first, second], [broker], second);
  const reread = (...lists: WatchlistNames[]) => {
    announceWritten(['watchlists'], 'unknown');
    return answered(newestWatchlists(), listing(lists, [broker]));
  };
  await reread(first, { ...second, watchlistName: 'BANKS' });
  expect(openList(store())?.watchlistName).toBe('BANKS');
  // The key of `second` matches nothing any more and no choice is remembered, so the default
  // decides. `third` stands first to show that the position doesn't.
  await reread(third, { ...first, isDefault: 'true' } as WatchlistNames);
  expect(openList(store())?.watchlistName).toBe('FIRST');
});
