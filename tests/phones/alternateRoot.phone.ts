import { expect, jest, test } from '@jest/globals';
import type { ClientKind } from '@sandbox/clients/accounts';
import { act } from '@testing-library/react-native/pure';
import { Platform } from 'react-native';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { ALTERNATE_ROUTES, type FingerprintParams, pathTo, type ScreenName } from '@/services/routes';
import { endSession } from '@/services/session/endSession';
import { fill, tap } from '../support/steps';
import { phone } from './support/phone';

jest.mock('@/services/rootKind', () => ({ rootKind: 'alternate' }));

async function logIn(road: ClientKind): Promise<void> {
  const client = (await phone.turn('clients', { road })) as { loginID: string; password: string };
  await phone.walk(fill('Login ID', client.loginID), fill('Password', client.password), tap('LOGIN'));
}

test.each(ALTERNATE_ROUTES as ScreenName[])('%s opens in the alternate root', async (route) => {
  phone.start();
  await logIn('plain');
  await phone.see('PROCEED');
  if (pathTo(route).includes(SCREEN_ID.DRAWER)) {
    await phone.tap('SKIP');
    await phone.see('MY WATCHLIST');
  }
  // Most of them have no button that leads there.
  act(() => goTo(route as typeof SCREEN_ID.MPIN, { type: 'CREATE' }));
  expect(phone.route()).toBe(route);
  await phone.settle();
});

test('the fingerprint of the last client opens no session that may be the next one’s', async () => {
  phone.start();
  await logIn('biometric');
  await phone.see('MY WATCHLIST');
  await endSession('loggedOff');
  await phone.turn('faults', { kind: 'lostReply', path: '/User/Login', times: 1 });
  await logIn('biometric');
  await phone.settle();

  act(() => goTo(SCREEN_ID.FINGERPRINT_SCREEN, { type: 'ENTER' }));
  await phone.see('Unsuccessful');
});

// On iPhones, the prompt itself offers the MPIN.
const onAndroid = Platform.OS === 'android' ? test : test.skip;

onAndroid.each<[string, FingerprintParams, string]>([
  ['right after a login with the password, "Use MPIN" creates one', { loginStatus: true }, 'Create MPIN'],
  ['else "Use MPIN" asks for the existing one', { type: 'ENTER' }, 'Enter MPIN'],
])('%s', async (_, params, heading) => {
  phone.start();
  await logIn('plain');
  await phone.see('PROCEED');
  await phone.turn('faults', { kind: 'status', path: '/User/AdvanceLogin', status: 500, times: 1 });
  act(() => goTo(SCREEN_ID.FINGERPRINT_SCREEN, params));
  await phone.see('Unsuccessful');
  await phone.tap('Use MPIN');
  await phone.see(heading);
});
