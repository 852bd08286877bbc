import { makeAction } from './makeSlice';

export const logout = makeAction('logout');
export const invalidSessionID = makeAction('Session Expired');
export const invalidAppId = makeAction('Invalid Appid');

/** However a session ends, what was shown in it goes. */
export const SESSION_ENDS = [logout, invalidSessionID, invalidAppId];

/** Somebody else logs in: what outlives a session, such as filters and recent searches, goes too. */
export const anotherClient = makeAction('Another Client');
