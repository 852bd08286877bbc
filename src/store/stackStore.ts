import { makeAction, makeSlice } from './makeSlice';

/** How the last session ended; empty once the login screen has said so. */
export type LoginMessage = '' | 'LOGOUT' | 'Session Expired';

const stack = makeSlice({
  /** The root shows the drawer, else the screens before login. */
  loggedIn: false,
  /** The screens before login open on the splash, else on the login. */
  showSplash: true,
  /** The message that the login screen shows. */
  loginMsg: '' as LoginMessage,
  loginID: '',
});

export const stackReducer = stack.reducer;

export const navigateToSplashOrNot = stack.sets('showSplash', 'Navigate to splash screen');
export const storeLoginStatus = stack.sets('loggedIn', 'Login Status');
export const sentTologinScreen = stack.changes(
  'Login screen message',
  (message: { msg: LoginMessage; loginId: string }) => message,
  ({ msg, loginId }) => ({ loginMsg: msg, loginID: loginId }),
);

export const resetStackReducer = makeAction('Reset stack reducer');
stack.resetsOn([resetStackReducer]);
