import { afterEach, expect, test, vi } from 'vitest';
import { REQUIRED_SETTINGS } from '../src/constants/environment';
import { checkReleaseSettings } from './releaseSettings';

const NAMES = Object.keys(REQUIRED_SETTINGS);
const ALL = Object.fromEntries(NAMES.map((name) => [`EXPO_PUBLIC_${name}`, `given ${name}`]));
const ADDRESS_ONLY = { EXPO_PUBLIC_BASE_URL: 'https://broker.example' };

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['a development build', 'android', true, ADDRESS_ONLY],
  ['the browser version', 'web', false, {}],
  ['a release for the sandbox', 'ios', false, { EXPO_PUBLIC_SANDBOX: 'true' }],
  ['an iOS release with all settings', 'ios', false, ALL],
  ['an Android release with all settings', 'android', false, { ...ALL, GOOGLE_SERVICES_FILE: 'push.json' }],
])('%s is built', (_, platform, dev, variables) => {
  expect(() => checkReleaseSettings({ platform, dev }, variables)).not.toThrow();
});

test.each([
  ['only the address', 'ios', ADDRESS_ONLY, /settings EXPO_PUBLIC_REQUEST_KEY, /],
  ['an empty key', 'ios', { ...ALL, EXPO_PUBLIC_REQUEST_KEY: '' }, /settings EXPO_PUBLIC_REQUEST_KEY\./],
  ['no file for push messages', 'android', ALL, /settings GOOGLE_SERVICES_FILE\./],
])('a release with %s fails with what is missing', (_, platform, variables, message) => {
  expect(() => checkReleaseSettings({ platform, dev: false }, variables)).toThrow(message);
});

test('each required setting is read from the variable that the check asks for', async () => {
  for (const [name, value] of Object.entries(ALL)) vi.stubEnv(name, value);
  vi.resetModules();
  const { ENVIRONMENT } = await import('../src/constants/environment');
  expect(ENVIRONMENT).toMatchObject(Object.fromEntries(NAMES.map((name) => [name, `given ${name}`])));
});
