import { expect, it as test } from 'vitest';
import { canBeTyped, type PasswordErrors, type Passwords, passwordErrors } from './passwordChecks';

const SHORT = 'Password should be Min 6 and Max 12 characters';
const MISMATCH = "Passwords didn't match";

const cases: [title: string, passwords: Passwords, errors: PasswordErrors][] = [
  [
    'every empty field before anything else',
    { old: '', new: 'abc', confirm: '' },
    { old: 'Old Password cannot be empty', confirm: 'Confirm Password cannot be empty' },
  ],
  ['an empty new password', { new: '', confirm: 'abcdef' }, { new: 'New Password cannot be empty' }],
  ['a short current password', { old: '12345', new: 'abcdef', confirm: 'abcdeg' }, { old: SHORT }],
  ['a short new password', { new: '12345', confirm: '123456' }, { new: SHORT }],
  ['a mismatch', { new: '123456', confirm: '123457' }, { new: MISMATCH, confirm: MISMATCH }],
  ['nothing in a good form', { old: '123456', new: 'abcdef', confirm: 'abcdef' }, {}],
];
test.each(cases)('complains about %s', (_title, passwords, errors) => {
  expect(passwordErrors(passwords)).toEqual(errors);
});

test('lets no white space into a password', () => {
  expect(['', 'a b', 'ab ', 'a%b'].map(canBeTyped)).toEqual([true, false, false, true]);
});
