import { expect, test, vi } from 'vitest';
import { openAddress, openStorePage } from './openAddress';

const openURL = vi.hoisted(() => vi.fn(async (_url: string) => {}));
vi.mock('react-native', () => ({ Linking: { openURL } }));

test.each([
  ['https://store.example/app', true, true],
  ['market://details?id=com.example', false, true],
  ['itms-apps://store.example/app/id1', false, true],
  ['javascript:alert("market:")', false, false],
  ['intent://scan#Intent;end', false, false],
])('%s opens as a page: %s, as a store page: %s', async (address, asPage, asStorePage) => {
  openURL.mockClear();
  expect(await openAddress(address)).toBe(asPage);
  expect(await openStorePage(address)).toBe(asStorePage);
  expect(openURL.mock.calls).toEqual([asPage, asStorePage].filter(Boolean).map(() => [address]));
});
