import { expect, test } from 'vitest';
import { eraseDigit, isFull, type MpinEntry, startStep, typeDigit, wayBack } from './mpinRules';

const type = (entry: MpinEntry, digits: string) => [...digits].reduce(typeDigit, entry);

test('an MPIN is four digits, zeros included, and a fifth is ignored', () => {
  const entry = type(startStep('Enter'), '00127');
  expect(entry.digits).toBe('0012');
  expect(isFull(entry)).toBe(true);
  expect(eraseDigit(entry).digits).toBe('001');
  expect(eraseDigit(startStep('Enter')).digits).toBe('');
});

const nothing = { fromDrelmSecure: false, forgotMpin: false, fpEnable: false, loginStatus: false };

test.each([
  ['Confirm', { fromDrelmSecure: true }, 'create'],
  ['Enter', { fromDrelmSecure: true, forgotMpin: true }, 'settings'],
  ['Create', { forgotMpin: true }, 'secondFactor'],
  ['Create', { forgotMpin: true, loginStatus: true }, 'app'],
  ['Create', { fpEnable: true, loginStatus: true }, 'login'],
  ['Enter', {}, 'login'],
] as const)('back from %s with %j leads to %s', (step, situation, target) => {
  expect(wayBack({ step, ...nothing, ...situation })).toBe(target);
});
