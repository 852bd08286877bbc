import { beforeEach, expect, jest, test } from '@jest/globals';
import { act, cleanup, render } from '@testing-library/react-native/pure';
import { AccessibilityInfo } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { device } from './support/device';
import { eventually, phone } from './support/phone';

const { announceForAccessibilityWithOptions, isScreenReaderEnabled } = jest.mocked(AccessibilityInfo);

/** What a screen reader has been told to say. A text that appears is silent on iPhones, whatever its role. */
const said = () => announceForAccessibilityWithOptions.mock.calls.map(([text]) => text);
const hear = (text: string) => eventually(() => expect(said()).toContain(text));

beforeEach(() => void announceForAccessibilityWithOptions.mockClear());

test('a client who cannot see hears why an order does not go out, and has the time to hear that it was placed', async () => {
  isScreenReaderEnabled.mockResolvedValue(true);
  await phone.enter();
  await phone.tap(/^ARUNVI/);
  await phone.see('Key Stats');
  await phone.tap('BUY');
  await phone.see(/Approx margin/);

  await phone.type('Quantity', '');
  await phone.tap('BUY');
  await hear('Invalid Quantity');

  await phone.type('Quantity', '1');
  const infoMsg = 'Insufficient funds';
  await phone.turn('faults', { kind: 'refusal', path: '/Order/NewOrder', infoID: 'EGN009', infoMsg });
  await phone.tap('BUY');
  await phone.tap('CONFIRMATION');
  await hear(infoMsg);

  await phone.tap('BUY');
  await phone.tap('CONFIRMATION');
  await eventually(() => expect(said().at(-1)).toMatch(/^Order Placed\n./));
  expect(said().filter((text) => text === infoMsg)).toHaveLength(1);
  // Longer than the page stays for others.
  await new Promise((resolve) => setTimeout(resolve, 3000));
  await phone.see('Order Placed');
  await phone.tap('CLOSE');
  await phone.see('MY WATCHLIST');

  await phone.tap('Orders', 'tab');
  await phone.tap(/BHAVYOM/);
  announceForAccessibilityWithOptions.mockClear();
  await phone.tap('CANCEL');
  await phone.tap('YES');
  // Not that the list below lacks a change, which is over before it can be said.
  await eventually(() => expect(said()).toEqual([expect.stringMatching(/has been cancelled/)]));
});

test('what appears while the app is out of sight is said when the client returns, and only once', () => {
  act(() => device.become('background'));
  render(<Text role="alert">Session expired</Text>);
  expect(said()).toEqual([]);
  for (const state of ['active', 'inactive', 'active'] as const) act(() => device.become(state));
  expect(said()).toEqual(['Session expired']);
  cleanup();
});
