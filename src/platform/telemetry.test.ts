import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const fetched = vi.fn(async (_address: string, _request: { body: string }) => ({ status: 200 }));

async function buildWith(address: string) {
  vi.stubEnv('EXPO_PUBLIC_ANALYTICS_URL', address);
  vi.resetModules();
  return {
    ...(await import('./analytics')),
    ...(await import('./crashReporter')),
    ...(await import('./appState.web')),
  };
}

beforeEach(() => {
  vi.useFakeTimers({ now: 7 });
  vi.stubGlobal('fetch', fetched.mockClear());
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

test('a build without an address sends nothing', async () => {
  const app = await buildWith('');
  app.logScreenName('Login');
  app.recordError('/Order', 'lost');
  await vi.runAllTimersAsync();
  expect(fetched).not.toHaveBeenCalled();
});

test('events and crash records leave in one call when the app is put away', async () => {
  const app = await buildWith('https://analytics.example/in');
  app.logAnalyticsEvent('Before');
  app.setAnalyticsUserId('AB12');
  app.logAnalyticsEvent('After', { quantity: 3 });
  app.recordError('/Order', 'lost');
  app.coverApp(true);

  expect(fetched.mock.calls.map(([address, { body }]) => [address, JSON.parse(body).records])).toEqual([
    [
      'https://analytics.example/in',
      [
        { kind: 'event', name: 'Before', parameters: {}, at: 7 },
        { kind: 'event', name: 'After', parameters: { quantity: 3 }, userID: 'AB12', at: 7 },
        { kind: 'crash', context: '/Order', message: 'lost', attributes: {}, at: 7 },
      ],
    ],
  ]);
});

test.each([
  [503, 2],
  [400, 1],
])('a batch that is answered with %i is sent %i times', async (status, times) => {
  const app = await buildWith('https://analytics.example/in');
  fetched.mockResolvedValueOnce({ status });
  app.logScreenName('Login');
  await vi.runAllTimersAsync();
  expect(fetched).toHaveBeenCalledTimes(times);
});
