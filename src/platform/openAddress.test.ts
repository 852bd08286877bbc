import { expect, test, vi } from 'vitest';
import { openAddress } from './openAddress';

const openURL = vi.hoisted(() => vi.fn(async (_url: string) => {}));
vi.mock('react-native', () => ({ Linking: { openURL } }));

test.each([
  ['https://store.example/app', true],
  ['http://example.com/offer', true],
  ['market://details?id=com.example', true],
  ['itms-apps://store.example/app/id1', true],
  ['javascript:alert("market:")', false],
  ['intent://scan#Intent;end', false],
  ['upi://pay?pa=someone@bank', false],
])('%s goes to the phone: %s', async (address, opens) => {
  openURL.mockClear();
  expect(await openAddress(address)).toBe(opens);
  expect(openURL.mock.calls).toEqual(opens ? [[address]] : []);
});
