/*
 * Runs the start-up against a storage kept in memory and a server that answers at once, and checks
 * which requests are made and which callback ends the run. Tests choose the replies through
 * `server`, and `start` turns the callback into a text. What one start stores is found by the next
 * start of the same test; before each test the storage, the app ID and the replies are reset.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LOCAL_STORE } from '@/constants/localStore';
import { clearStorage, getItem, storeItem } from '@/platform/storage';
import type { RequestOptions } from '@/services/api/placeRequest';
import type { ServerCall } from '@/services/api/serverCall';
import { requestTimeout } from '@/services/api/settings';
import { AppStore } from '@/utils/appConfig';
import { APP_VERSION, registrationRequest } from './registration';
import { isPrepared, prepareApp } from './startApp';

/**
 * Vitest moves the mocks above the imports, so the object that they use has to be hoisted as well.
 */
const server = vi.hoisted(() => ({
  calls: [] as string[],
  config: {} as object,
  appID: 'new' as string | undefined,
}));

vi.mock('@/platform/storage', () => {
  const stored = new Map<string, string>();
  return {
    getItem: async (key: string) => stored.get(key),
    storeItem: async (key: string, value: string) => void stored.set(key, value),
    removeItem: async (key: string) => void stored.delete(key),
    clearStorage: async () => stored.clear(),
  };
});
vi.mock('@/services/api/placeRequest', () => ({
  placeRequest: ({ path }: ServerCall<object, unknown>, _data: object, options: RequestOptions<unknown>) => {
    // The start-up makes two kinds of call, so any path that doesn't begin with '/Init' counts as
    // the configuration.
    const isRegistration = path.startsWith('/Init');
    server.calls.push(isRegistration ? `register ${options.appID}` : 'configure');
    // Runs before `placeRequest` returns, and the promise it gives back is ignored. An error in
    // the handling of a reply must therefore be caught by the start-up itself.
    options.onSuccess({ data: isRegistration ? { appID: server.appID } : server.config });
  },
}));

/** Ends with the callback that ran. */
function start(): Promise<string> {
  server.calls = [];
  // Only the first callback settles the promise; a later one would go unnoticed.
  return new Promise((resolve) => {
    void prepareApp({
      onReady: () => resolve('ready'),
      onUpdate: ({ url }) => resolve(`update at ${url}`),
      onFailure: ({ kind }) => resolve(`failed: ${kind}`),
    });
  });
}

beforeEach(async () => {
  await clearStorage();
  AppStore.appID = undefined;
  server.config = { app: { config: [{ key: 'HttpReqTimeout', value: '4000' }] } };
  server.appID = 'new';
});

test('an installation registers once, and again when the phone or the app has changed', async () => {
  expect(await start()).toBe('ready');
  expect(server.calls).toEqual(['register 0', 'configure']);
  expect(AppStore.appID).toBe('new');
  expect(requestTimeout()).toBe(4000);

  expect(await start()).toBe('ready');
  expect(server.calls).toEqual(['configure']);

  // Imitates what another app version would have stored: the same app ID, but 0.0.1 in the text.
  // The texts then differ, and the app registers under its known ID 'new' instead of '0'.
  const changed = JSON.stringify(registrationRequest('new')).replace(APP_VERSION, '0.0.1');
  await storeItem(LOCAL_STORE.INIT, changed);
  expect(await start()).toBe('ready');
  expect(server.calls).toEqual(['register new', 'configure']);
});

test('a registration without an app ID fails, and the next start registers again', async () => {
  server.appID = undefined;
  expect(await start()).toBe('failed: status');
  // The ID is checked before anything about the registration is stored. A stored ID would make the
  // next start take the app for registered.
  expect(await getItem(LOCAL_STORE.APPID)).toBeUndefined();
  server.appID = 'new';
  expect(await start()).toBe('ready');
});

test('a newer app is offered before anything else happens', async () => {
  expect(await start()).toBe('ready');
  expect(isPrepared()).toBe(true);
  server.config = {
    ...server.config,
    versionDetail: { url: 'https://store.example', mandatory: true, releaseNotes: '' },
  };
  expect(await start()).toBe('update at https://store.example');
  // The first start had finished, but the second resets that at its beginning. `start` never calls
  // `skip`, so the app stays unprepared although its ID is known.
  expect(isPrepared()).toBe(false);
});

test('an empty entry of the configuration is skipped', async () => {
  server.config = { app: { config: [null, { key: 'HttpReqTimeout', value: '5000' }] } };
  expect(await start()).toBe('ready');
  expect(requestTimeout()).toBe(5000);
});

test('an error while a reply is read ends as a failure', async () => {
  const end = new Promise((resolve) => {
    // `onReady` runs while the configuration reply is being read, so its error is caught there and
    // reported as a failure of kind 'status'.
    const onReady = () => {
      throw new Error('broken');
    };
    void prepareApp({ onReady, onUpdate() {}, onFailure: ({ kind }) => resolve(kind) });
  });
  expect(await end).toBe('status');
});

// No `app`, no `config`, and a `config` that isn't an array: each is refused before the stored
// configuration is replaced.
test.each([{}, { app: {} }, { app: { config: 'none' } }])(
  'the configuration %j fails the start',
  async (reply) => {
    server.config = reply;
    expect(await start()).toBe('failed: status');
    expect(isPrepared()).toBe(false);
  },
);
