/*
 * Checks the pure rules of the login form without rendering a screen. The expected messages are
 * written out in full, so a changed constant fails here too.
 */
import { expect, test } from 'vitest';
import { fieldErrors, loginFailure, promptsByItself } from './loginRules';

// The rows cover the order of the checks. Both errors appear together only when both fields are
// empty. "ABCDEFGHIJK", with eleven letters, is over the maximum and gets the text of an empty ID;
// "short" has five characters, one below the minimum of six.
test.each([
  ['', '', 'Login ID cannot be empty', 'Password cannot be empty'],
  ['', 'secret', 'Login ID cannot be empty', ''],
  ['ABCDEFGHIJK', 'secret', 'Login ID cannot be empty', ''],
  ['ASHA', '', '', 'Password cannot be empty'],
  ['ASHA', 'short', '', 'Password should be Min 6 and Max 12 characters'],
  ['ASHA', 'secret', '', ''],
])('"%s" with "%s": "%s", "%s"', (loginID, typed, idError, passwordError) => {
  expect(fieldErrors(loginID, typed)).toEqual({ loginID: idError, password: passwordError });
});

test.each([
  [{ kind: 'network' }, true, 'No network. Please try again later.'],
  [{ kind: 'timeout' }, true, 'Request Timed out. Please try again.'],
  [{ kind: 'refused', infoID: 'EGN003', infoMsg: 'Too late' }, true, 'Too late'],
  [{ kind: 'serverDown' }, true, 'Server Down, Please try again later.'],
  [{ kind: 'status', status: 500 }, false, 'Unable to connect. Please try again later.'],
] as const)('%j is told, in the form: %s', (failure, inForm, text) => {
  expect(loginFailure(failure)).toEqual({ inForm, text });
});

test('when the biometric prompt opens by itself', () => {
  const phone = {
    isShared: false,
    appState: 'active',
    notificationContent: '',
    notiExtRedirection: false,
  } as const;
  // `actions` is itself JSON text inside the JSON, so it is a quoted string here and not an array.
  const toPage = JSON.stringify({
    data: { click_action: 'URL_REDIRECTION', actions: '["https://example.com"]' },
  });
  const toOrders = JSON.stringify({ data: { click_action: 'ORDERBOOK' } });

  expect(promptsByItself({ ...phone, os: 'android' })).toBe(true);
  expect(promptsByItself({ ...phone, os: 'android', notificationContent: toOrders })).toBe(true);
  expect(promptsByItself({ ...phone, os: 'android', notificationContent: toPage })).toBe(false);
  // The app's state matters on Android only: the next line expects a prompt on iOS although the
  // app is inactive.
  expect(promptsByItself({ ...phone, os: 'android', appState: 'background' })).toBe(false);
  expect(promptsByItself({ ...phone, os: 'ios', appState: 'inactive' })).toBe(true);
  expect(promptsByItself({ ...phone, os: 'ios', notiExtRedirection: true })).toBe(false);
  expect(promptsByItself({ ...phone, os: 'ios', isShared: true })).toBe(false);
});
