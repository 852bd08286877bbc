import { expect, jest, test } from '@jest/globals';
import { act } from '@testing-library/react-native/pure';
import { SCREEN_ID } from '@/constants/screens';
import { goTo } from '@/services/navigation';
import { ALTERNATE_ROUTES, pathTo, type ScreenName } from '@/services/routes';
import { fill, tap } from '../support/steps';
import { phone } from './support/phone';

jest.mock('@/services/rootKind', () => ({ rootKind: 'alternate' }));

test.each(ALTERNATE_ROUTES as ScreenName[])('%s opens in the alternate root', async (route) => {
  const client = (await phone.turn('clients', { road: 'plain' })) as { loginID: string; password: string };
  phone.start();
  await phone.walk(fill('Login ID', client.loginID), fill('Password', client.password), tap('LOGIN'));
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
