/*
 * Runs the store of users against an in-memory map whose writes finish out of order unless they
 * are queued. `start` loads the module afresh, so it forgets its users and has to read back what
 * was stored. Most checks look at the map itself through `storedUsers`, not at what the module
 * remembers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { storeItem } from '@/platform/storage';

const stored = new Map<string, string>();

/** Each write takes less time than the one before it, so that unqueued writes would overtake each other. */
let delay = 0;

vi.mock('@/platform/storage', () => ({
  getItem: async (key: string) => stored.get(key),
  storeItem: vi.fn(async (key: string, value: string) => {
    delay -= 2;
    await new Promise((resolve) => setTimeout(resolve, delay));
    stored.set(key, value);
  }),
  removeItem: async (key: string) => {
    stored.delete(key);
  },
}));

const login = (LOGINID: string) => ({
  USERNAME: `Name of ${LOGINID}`,
  LOGINID,
  showGtcTab: false,
  showBasketTab: false,
  showEsipTab: false,
});
const storedUsers = () => JSON.parse(stored.get('USER PREFERENCES') ?? '[]');

/** A fresh start of the app on the same phone. */
async function start() {
  vi.resetModules();
  return import('./userPreferences');
}

beforeEach(() => {
  stored.clear();
  // The first write waits 18 ms, the second 16, and so on.
  delay = 20;
  vi.mocked(storeItem).mockClear();
});

test('changes made at the same time all last, each on the user who was current when it was asked for', async () => {
  const users = await start();
  // All five are asked for before the first write is done. The two updates after A1 belong to A1,
  // because B2 is still behind them in the queue; the last one finds B2 in front.
  await Promise.all([
    users.placeUser(login('A1'), 'secret-a'),
    users.updateCurrentUser(() => ({ DONT_SHOW_POPUP: true })),
    users.updateCurrentUser(() => ({ RECENT_SYMBOLS_ALERT: [] })),
    users.placeUser(login('B2'), 'secret-b'),
    users.updateCurrentUser(() => ({ SHIELD_REGISTER: true })),
  ]);

  expect(storedUsers()).toMatchObject([
    { LOGINID: 'B2', SHIELD_REGISTER: true },
    { LOGINID: 'A1', SHIELD_REGISTER: false, DONT_SHOW_POPUP: true, RECENT_SYMBOLS_ALERT: [] },
  ]);
  // Another start has only the storage to go by, so this shows that the order of users was written
  // too.
  expect((await (await start()).currentUser())?.LOGINID).toBe('B2');
});

test('a change that fails is told to its caller and does not stop the next one', async () => {
  const users = await start();
  await users.placeUser(login('A1'), 'secret');
  const failing = users.updateCurrentUser(() => {
    throw new Error('a fault in a feature');
  });
  // Queued while the failing change is still pending. It has to start from the users before that
  // change, or it would be rejected with the same error.
  const next = users.updateCurrentUser(() => ({ DONT_SHOW_POPUP: true }));

  await expect(failing).rejects.toThrow('a fault in a feature');
  await next;
  expect(storedUsers()).toMatchObject([{ LOGINID: 'A1', DONT_SHOW_POPUP: true }]);
});

test('the feed logs on as the current user, and a user who drops off the list takes the password along', async () => {
  const users = await start();
  // The list keeps five users, so F6 pushes out A1, and B2 becomes the oldest one left.
  for (const id of ['A1', 'B2', 'C3', 'D4', 'E5', 'F6']) await users.placeUser(login(id), `secret of ${id}`);
  expect(await users.feedCredentials()).toEqual({ userName: 'Name of F6', password: 'secret of F6' });
  expect(JSON.stringify([...stored])).not.toContain('secret');

  // Imported after `start`, which resets the modules, so that this is the instance the store has
  // written to.
  const { readSecret } = await import('@/platform/secureStorage');
  expect(await readSecret('LOGON_REQUEST B2')).toBe('secret of B2');
  expect(await readSecret('LOGON_REQUEST A1')).toBeUndefined();

  await users.forgetUsers();
  // An empty list removes the stored item instead of writing `[]`, so nothing at all is left.
  expect(stored.size).toBe(0);
  expect(await readSecret('LOGON_REQUEST B2')).toBeUndefined();
  expect(await users.feedCredentials()).toBeUndefined();
});

test.each([
  [['ASHA'], false],
  [['ASHA', 'asha'], false],
  [['ASHA', 'RAVI'], true],
])('logins as %j share the phone: %s', async (loginIDs, shared) => {
  const users = await start();
  for (const loginID of loginIDs) await users.placeUser(login(loginID), 'secret');
  expect(await users.isPhoneShared()).toBe(shared);
});

test('without a remembered user a feature stores nothing', async () => {
  const users = await start();
  // With no user to change, the callback hands back the very list it was given, and `changeUsers`
  // writes only if it gets a different one.
  await users.updateCurrentUser(() => ({ DONT_SHOW_POPUP: true }));
  expect(storeItem).not.toHaveBeenCalled();
});
