import { beforeEach, expect, jest, test } from '@jest/globals';
import type { screen } from '@testing-library/react-native/pure';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { phone } from './support/phone';

const INSETS = { top: 24, bottom: 48, left: 0, right: 0 };

beforeEach(() => {
  jest.mocked(useSafeAreaInsets).mockReturnValue(INSETS);
});

/** What stands over the screen, around a text in it. */
function barAround(text: typeof screen.root) {
  let place: typeof screen.root | null = text;
  while (place && StyleSheet.flatten(place.props.style)?.position !== 'absolute') place = place.parent;
  return { style: StyleSheet.flatten(place?.props.style), offset: place?.props.offset };
}

test('"Undo" stands above the keys at the bottom of the phone', async () => {
  await phone.enter();
  await phone.see(/\(18\/50\)/);
  await phone.tap('Edit symbols');
  await phone.tap('Remove ARUNVI NSE');
  const bar = barAround(await phone.see('ARUNVI Removed'));
  expect(bar.style).toMatchObject({ paddingBottom: INSETS.bottom });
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
  const bar = barAround(await phone.see(/^Unable to connect/));
  expect(bar.style.bottom).toBe(bottom);
  // Some messages come while the client types. The open keyboard covers the phone's keys.
  expect(bar.offset).toEqual({ opened: INSETS.bottom });
});
