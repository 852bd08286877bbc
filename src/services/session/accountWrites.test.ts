import { expect, test, vi } from 'vitest';
import { sendWrite } from '@/services/api/sendWrite';
import { logout } from '@/store/resetActions';
import { rootStore } from '@/store/rootStore';
import { forgotMpin, fpRegistered } from '@/store/secureLoginStore';
import { createMpin, registerBiometrics, replaceMpin, switchSecureLogin } from './accountWrites';

const server = vi.hoisted(() => ({ answer: {} }));
const stored = vi.hoisted(() => new Map<string, string>());

vi.mock('@/platform/network', () => ({ networkState: async () => ({ type: 'wifi' }) }));
vi.mock('@/platform/storage', () => ({
  getItem: async (key: string) => stored.get(key),
  storeItem: async (key: string, value: string) => stored.set(key, value),
}));
vi.mock('@/services/api/transport', () => ({ sendCall: async () => server.answer }));

const mpin = '0012';
const create = () => sendWrite(createMpin, { authType: 'MPIN', mpin } as const);
const replace = () => sendWrite(replaceMpin, { mpin });
const register = () => sendWrite(registerBiometrics, { authType: 'FINGERPRINT', mpin: '' } as const);
const turn = (authType: 'FINGERPRINT' | 'MPIN', active: 'true' | 'false') => () =>
  sendWrite(switchSecureLogin, { authType, active, mpin });

const DONE = { response: { data: {} } };
const BLOCKED = { response: { data: { status: 'MPIN_BLOCKED', remark: 'Too many attempts.' } } };
const REFUSED = { failure: { kind: 'refused', infoID: 'EGN002', infoMsg: 'Not today.' } };

test.each([
  ['a new MPIN', create, DONE, 'MPIN', 'BOTH'],
  ['a replaced MPIN', replace, DONE, 'MPIN', 'BOTH'],
  ['an MPIN that is switched on', turn('MPIN', 'true'), DONE, 'MPIN', 'BOTH'],
  ['an MPIN that is switched off', turn('MPIN', 'false'), DONE, 'NONE', 'FINGERPRINT'],
  ['a blocked MPIN', turn('MPIN', 'true'), BLOCKED, undefined, undefined],
  ['a refused MPIN', create, REFUSED, undefined, undefined],
  ['new biometrics', register, DONE, 'FINGERPRINT', 'BOTH'],
  ['refused biometrics', register, REFUSED, undefined, undefined],
  ['biometrics that are switched off', turn('FINGERPRINT', 'false'), DONE, undefined, undefined],
])('the phone notes the ways to log in after %s', async (_, send, answer, alone, besideOther) => {
  server.answer = answer;
  const noted = [];
  for (const hasOther of [false, true]) {
    stored.clear();
    rootStore.dispatch(logout());
    if (hasOther) rootStore.dispatch(send === register ? forgotMpin(false) : fpRegistered());
    await send();
    noted.push(stored.get('FPorMPIN'));
  }
  expect(noted).toEqual([alone, besideOther]);
});
