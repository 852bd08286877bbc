/*
 * Covers the readers of `AppStore.APPCONFIG`, which the tests share as module state. It is cleared
 * after each test so that the entries of one don't replace the fallbacks expected in another.
 */
import { afterEach, expect, test } from 'vitest';
import { AppStore, configNumber, configText, getAppInfo } from './appConfig';

afterEach(() => {
  AppStore.APPCONFIG = undefined;
});

test('before the configuration arrives every reader gets its fallback', () => {
  expect(getAppInfo('otpTimeout')).toBe('Error. requested key is not available > otpTimeout');
  expect(configNumber('otpTimeout', 20)).toBe(20);
  expect(configNumber('MaxBasketCount', undefined)).toBeUndefined();
  expect(configText('Ssn_Exprd', 'Expired')).toBe('Expired');
});

// "TIMEOUT" differs in case and is passed over, the later "5" is never reached, and the number is
// read up to the space.
test('reads the first entry whose key matches exactly', () => {
  AppStore.APPCONFIG = [
    { key: 'TIMEOUT', value: '1' },
    { key: 'timeout', value: '30000 ms' },
    { key: 'timeout', value: '5' },
    { key: 'broken', value: 'soon' },
  ];
  expect(configNumber('timeout', 0)).toBe(30000);
  expect(getAppInfo('timeout')).toBe('30000 ms');
  expect(configNumber('broken', 7)).toBe(7);
});
