import { expect, test } from '@jest/globals';
import { screen } from '@testing-library/react-native/pure';
import { Platform } from 'react-native';
import { forgetUsers } from '@/services/userPreferences/userPreferences';
import { rootStore } from '@/store/rootStore';
import { device } from './support/device';
import { eventually, phone } from './support/phone';
import { openSockets } from './support/tcpSockets';

const prices = () =>
  screen
    .getAllByText(/^[\d,]+\.\d\d$/)
    .map(({ props }) => props.children)
    .join(' ');

/** Twice, since the first change may be a price that was on its way already. */
async function expectMovingPrices(): Promise<void> {
  for (const _ of [1, 2]) {
    const before = await eventually(prices);
    await eventually(() => expect(prices()).not.toBe(before));
  }
}

test('prices move after the login, rest in the background, and come back after that and after a reset connection', async () => {
  await phone.enter();
  await expectMovingPrices();

  phone.become('background');
  await eventually(() => expect(openSockets.size).toBe(0));
  phone.become('active');
  await eventually(() => expect(openSockets.size).toBe(1));
  await expectMovingPrices();

  const [first] = openSockets.keys();
  await phone.turn('drop-prices');
  await eventually(() => expect([...openSockets.keys()].filter((id) => id !== first)).toHaveLength(1));
  await expectMovingPrices();
});

const android = Platform.OS === 'android' ? test : test.skip;

android('after an exit the app starts from the splash, and knows whom the device lock lets in', async () => {
  const { loginID } = await phone.enter();
  phone.close();
  await phone.turn('faults', { kind: 'brokenJSON', path: '/Config/Base', times: 1 });
  phone.start();
  await phone.tap('EXIT');
  await eventually(() => expect(device.appState).toBe('background'));
  expect(screen.toJSON()).toBeNull();

  phone.become('active');
  await phone.see('MY WATCHLIST');
  expect(rootStore.getState().loginStore.loginID).toBe(loginID);
});

test('an app that was closed but kept in memory shows the next client nothing of the last', async () => {
  await phone.enter();
  await phone.tap('MY WATCHLIST');
  await phone.tap('FUTURES', 'radio');
  await phone.see('DHRUVA BANK');
  phone.close();
  // Else the device lock would let the first client in again.
  await forgetUsers();

  const cleared = device.cookiesCleared;
  await phone.enter();
  expect(device.cookiesCleared).toBe(cleared + 1);
  await expectMovingPrices();
  expect(screen.queryAllByText('DHRUVA BANK')).toEqual([]);
});
