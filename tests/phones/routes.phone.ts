import { expect, test } from '@jest/globals';
import type { ClientKind, describeClient } from '@sandbox/clients/accounts';
import type { describeBooks } from '@sandbox/handlers/books';
import { act } from '@testing-library/react-native/pure';
import { SCREEN_ID } from '@/constants/screens';
import { baseUrl } from '@/platform/baseUrl';
import { goTo } from '@/services/navigation';
import { ALTERNATE_ROUTES, ROUTE_TREE, type ScreenName } from '@/services/routes';
import { fill, see, tap } from '../support/steps';
import { WAYS } from '../support/ways';
import { eventually, phone } from './support/phone';

async function logIn(kind: ClientKind): Promise<void> {
  const { loginID, password } = (await phone.turn('clients', { road: kind })) as ReturnType<
    typeof describeClient
  >;
  await phone.walk(fill('Login ID', loginID), fill('Password', password), tap('LOGIN'));
}

/** From the app's start. */
const BEFORE_LOGIN: [ScreenName, () => Promise<unknown>][] = [
  [SCREEN_ID.LOGIN, () => phone.see('LOGIN')],
  [SCREEN_ID.DEVICE_AUTH, () => logIn('plain')],
  [SCREEN_ID.OTP_AUTH, () => logIn('otp').then(() => phone.type('One-time password', '1'))],
  [SCREEN_ID.TWO_FACTOR_AUTHENTICATION, () => logIn('pan')],
  [SCREEN_ID.FORGOT_PASSWORD, () => logIn('blocked').then(() => phone.tap('RESET PASSWORD'))],
  [SCREEN_ID.RESET_PASSWORD_NEW, () => logIn('expired').then(() => phone.tap('CHANGE PASSWORD'))],
  // No button leads there.
  [SCREEN_ID.RESET_PASSWORD_OLD, () => phone.see('LOGIN').then(() => goTo(SCREEN_ID.RESET_PASSWORD_OLD))],
];

test('every route has a way', () => {
  const reached: string[] = [
    SCREEN_ID.SPLASH,
    ...BEFORE_LOGIN.map(([route]) => route),
    ...Object.values(WAYS).map(({ route }) => route),
    // The run of the alternate root opens these.
    ...ALTERNATE_ROUTES,
  ];
  const screens = Object.values(ROUTE_TREE)
    .flat()
    .filter((route) => !(route in ROUTE_TREE));
  expect(screens.filter((route) => !reached.includes(route))).toEqual([]);
});

test('Splash opens', async () => {
  // Else it may come and go between two looks.
  await phone.turn('faults', { kind: 'delay', path: '/Config/Base', milliseconds: 1000 });
  phone.start();
  await eventually(() => expect(phone.route()).toBe(SCREEN_ID.SPLASH));
  await phone.see('LOGIN');
});

test.each(BEFORE_LOGIN)('%s opens', async (route, walk) => {
  phone.start();
  await walk();
  await eventually(() => expect(phone.route()).toBe(route));
  await phone.settle();
});

/** Milliseconds for about seventy screens on a busy machine. Each step has its own limit. */
const WHOLE_WALK = 1_800_000;
const clientKinds = new Set(Object.values(WAYS).map(({ clientKind = 'plain' }) => clientKind));

test.each([...clientKinds])(
  'every way of a %s client leads to its screen',
  async (kind) => {
    await phone.enter(kind);
    const lost: string[] = [];
    for (const [name, { route, steps, shows, clientKind = 'plain' }] of Object.entries(WAYS)) {
      if (clientKind !== kind) continue;
      try {
        await phone.walk(steps);
        await eventually(() => expect(phone.route()).toBe(route));
        await phone.see(shows);
      } catch (error) {
        lost.push(`${name}: ${error}`);
      }
      act(() => goTo(SCREEN_ID.WATCHLIST));
    }
    expect(lost).toEqual([]);
  },
  WHOLE_WALK,
);

test('an order is placed, and stands in the books once', async () => {
  const { loginID } = await phone.enter();
  const orders = async () => {
    const books: ReturnType<typeof describeBooks> = await (
      await fetch(`${baseUrl}/desk/books/${loginID}`)
    ).json();
    return books.orders;
  };
  const before = await orders();
  await phone.walk(WAYS['order pad'].steps, see(/^Approx margin:\s₹\s[1-9]/));
  await phone.walk(fill('Quantity', '7'), tap('BUY', 'CONFIRMATION'), see('Order Placed'));
  expect((await orders()).slice(before.length)).toMatchObject([
    { symbol: 'ARUNVI', side: 'BUY', quantity: 7 },
  ]);
});
