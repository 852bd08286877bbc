import { beforeEach, expect, jest, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { phone } from './support/phone';

const INSETS = { top: 24, bottom: 48, left: 0, right: 0 };

beforeEach(() => {
  jest.mocked(useSafeAreaInsets).mockReturnValue(INSETS);
});

test('"Undo" stands above the keys at the bottom of the phone', async () => {
  await phone.enter();
  await phone.see(/\(18\/50\)/);
  await phone.tap('Edit symbols');
  await phone.tap('Remove ARUNVI NSE');
  await phone.see('Undo');
  const bar = screen.UNSAFE_getAllByProps({ role: 'alert' }).at(-1);
  expect(StyleSheet.flatten(bar?.props.style)).toMatchObject({ paddingBottom: INSETS.bottom });
});

test.each([
  ['the keys', '/User/Login', INSETS.bottom],
  ['the bar of tabs, which keeps clear of them', '/Watchlist/GetWatchlist', 0],
])('a message stands on %s', async (_, path, bottom) => {
  await phone.turn('faults', { kind: 'status', path, status: 500, times: 1 });
  const client = (await phone.turn('clients', { road: 'plain' })) as { loginID: string; password: string };
  phone.start();
  await phone.type('Login ID', client.loginID);
  await phone.type('Password', client.password);
  await phone.tap('LOGIN');
  if (bottom === 0) await phone.tap('ENABLE NOW');
  let place: typeof screen.root | null = await phone.see(/^Unable to connect/);
  while (place && StyleSheet.flatten(place.props.style)?.position !== 'absolute') place = place.parent;
  expect(StyleSheet.flatten(place?.props.style).bottom).toBe(bottom);
  // Some messages come while the client types. The open keyboard covers the phone's keys.
  expect(place?.props.offset).toEqual({ opened: INSETS.bottom });
});
