import { afterEach, expect, test, vi } from 'vitest';
import { REQUIRED_SETTINGS } from '../src/constants/environment';
import { checkReleaseSettings } from './releaseSettings';

const NAMES = Object.keys(REQUIRED_SETTINGS);
const given = (name: string) =>
  name.endsWith('_URL') ? `https://broker.example/${name}` : name.padEnd(16, '!').slice(0, 16);
const ALL = Object.fromEntries(NAMES.map((name) => [`EXPO_PUBLIC_${name}`, given(name)]));
const ADDRESS_ONLY = { EXPO_PUBLIC_BASE_URL: 'https://broker.example' };

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['a development build', 'android', true, ADDRESS_ONLY],
  ['the browser version', 'web', false, {}],
  ['a release for the sandbox', 'ios', false, { EXPO_PUBLIC_SANDBOX: 'true' }],
  ['an iOS release with all settings', 'ios', false, ALL],
  [
    'a release whose terms are on the broker’s site',
    'ios',
    false,
    { ...ALL, EXPO_PUBLIC_TERMS_URL: '/terms' },
  ],
  ['an Android release with all settings', 'android', false, { ...ALL, GOOGLE_SERVICES_FILE: 'push.json' }],
])('%s is built', (_, platform, dev, variables) => {
  expect(() => checkReleaseSettings({ platform, dev }, variables)).not.toThrow();
});

test.each([
  ['only the address', 'ios', ADDRESS_ONLY, /: EXPO_PUBLIC_REQUEST_KEY is missing, /],
  ['an empty key', 'ios', { ...ALL, EXPO_PUBLIC_REQUEST_KEY: '' }, /: EXPO_PUBLIC_REQUEST_KEY is missing\./],
  ['a short key', 'ios', { ...ALL, EXPO_PUBLIC_REQUEST_KEY: 'short' }, /_KEY needs 16 characters\./],
  [
    'an open line',
    'ios',
    { ...ALL, EXPO_PUBLIC_BASE_URL: 'http://broker.example' },
    /_BASE_URL needs an https address\./,
  ],
  [
    'an open second line',
    'ios',
    { ...ALL, EXPO_PUBLIC_SERVICE_URL: 'http://broker.example' },
    /_SERVICE_URL /,
  ],
  ['a site without a name', 'ios', { ...ALL, EXPO_PUBLIC_BASE_URL: '/site' }, /_BASE_URL /],
  ['no file for push messages', 'android', ALL, /: GOOGLE_SERVICES_FILE is missing\./],
])('a release with %s fails with what is wrong', (_, platform, variables, message) => {
  expect(() => checkReleaseSettings({ platform, dev: false }, variables)).toThrow(message);
});

test('each required setting is read from the variable that the check asks for', async () => {
  for (const [name, value] of Object.entries(ALL)) vi.stubEnv(name, value);
  vi.resetModules();
  const { ENVIRONMENT } = await import('../src/constants/environment');
  expect(ENVIRONMENT).toMatchObject(Object.fromEntries(NAMES.map((name) => [name, given(name)])));
});
