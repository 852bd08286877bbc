import { expect, test } from 'vitest';
import { loginDetails } from '@/store/loginStore';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { storeOfLogin } from './storeOfLogin';

const logIn = (loginId: string) =>
  rootStore.dispatch(
    loginDetails({ loginId, cusNm: loginId, showGtcTab: false, showBasketTab: false, showEsipTab: false }),
  );

test('the screens of one login see neither its end nor the next client', () => {
  logIn('ASHA');
  const store = storeOfLogin();
  const seen = () => store.getState().loginStore.loginID;
  expect(seen()).toBe('ASHA');
  rootStore.dispatch(logout());
  expect(seen()).toBe('ASHA');
  logIn('RAVI');
  expect(seen()).toBe('ASHA');
});
