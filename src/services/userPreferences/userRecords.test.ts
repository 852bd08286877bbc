/*
 * Checks, without any storage, how the list of users changes: the client concerned moves to the
 * front and the rest keep their order. The tests can share one list because the functions build
 * new lists and records and leave those they are given alone.
 */
import { expect, test } from 'vitest';
import {
  afterLogin,
  afterPasswordChange,
  afterPasswordReset,
  parseUsers,
  type UserPreferenceRecord,
} from './userRecords';

const remembered = (LOGINID: string): UserPreferenceRecord => ({
  USERNAME: `Name of ${LOGINID}`,
  LOGINID,
  showGtcTab: false,
  SHIELD_REGISTER: true,
  RISK_DISCLOSURE_POPUP_SHOWN: true,
  RECENT_SYMBOLS: [],
  DONT_SHOW_POPUP: true,
});
/**
 * Five is as many as the list keeps, so one more client pushes the last one off.
 */
const users = ['A1', 'B2', 'C3', 'D4', 'E5'].map(remembered);
const login = (LOGINID: string) => ({
  USERNAME: 'New name',
  LOGINID,
  showGtcTab: true,
  showBasketTab: true,
  showEsipTab: false,
});
const order = (list: readonly UserPreferenceRecord[]) => list.map(({ LOGINID }) => LOGINID).join(' ');

test('a client who returns comes first and keeps choices, but has to register and to acknowledge again', () => {
  const after = afterLogin(users, login('C3'));

  expect(order(after)).toBe('C3 A1 B2 D4 E5');
  // The login's fields replace the remembered ones, and both flags fall from true to false because
  // they are merged last. There is no `PRODUCT_TYPE`, since only an unknown client gets the
  // defaults.
  expect(after[0]).toEqual({
    ...login('C3'),
    SHIELD_REGISTER: false,
    RISK_DISCLOSURE_POPUP_SHOWN: false,
    RECENT_SYMBOLS: [],
    DONT_SHOW_POPUP: true,
  });
});

test('a new client comes first and the oldest of five goes; another case is another client', () => {
  const after = afterLogin(users, login('c3'));

  expect(order(after)).toBe('c3 A1 B2 C3 D4');
  // Compared as text, so that the order of the members counts as well.
  expect(JSON.stringify(after[0])).toBe(
    '{"USERNAME":"New name","LOGINID":"c3","showGtcTab":true,"showBasketTab":true,"showEsipTab":false,' +
      '"SHIELD_REGISTER":false,"RISK_DISCLOSURE_POPUP_SHOWN":false,' +
      '"PRODUCT_TYPE":{"EQUITY":null,"DERIVATIVE":null},"RECENT_SYMBOLS":null,' +
      '"MARKET_INDEX":{"EQUITY":null,"DERIVATIVE":null,"CURRENCY":null,"COMMODITY":null}}',
  );
});

test('a password reset forgets choices, a change of password keeps them', () => {
  const names = { USERNAME: 'New name', LOGINID: 'B2' };

  const reset = afterPasswordReset(users, names);
  expect(order(reset)).toBe('B2 A1 C3 D4 E5');
  // `toEqual` takes an undefined member as absent, so the `UPI_ID` that a reset carries over may
  // be undefined here.
  expect(reset[0]).toEqual({ ...names, SHIELD_REGISTER: false, RISK_DISCLOSURE_POPUP_SHOWN: false });
  const [paidIn] = afterPasswordReset([{ ...remembered('B2'), UPI_ID: 'b@old' }], names);
  expect(paidIn?.UPI_ID).toBe('b@old');

  const [, current = remembered('B2')] = users;
  // The remembered flags, both true, win over the false defaults, which serve only a client who
  // isn't in the list.
  expect(afterPasswordChange(users, names)[0]).toEqual({ ...current, ...names });
  expect(afterPasswordChange([], names)).toHaveLength(1);
});

// Text that isn't JSON ends in the `catch`, an object or `null` is no array, and the items `null`
// and 7 are filtered out for want of a `LOGINID`.
test.each([undefined, '', '{"LOGINID":"A1"}', '[{"LOGINID":', 'null', '[null, 7]'])(
  'the stored text %s holds no user',
  (text) => {
    expect(parseUsers(text)).toEqual([]);
  },
);
