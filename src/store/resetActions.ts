import { makeAction } from './makeSlice';

export const logout = makeAction('logout');
export const invalidSessionID = makeAction('Session Expired');
export const invalidAppId = makeAction('Invalid Appid');

/** The actions that end a session. All of them clear its data. */
export const SESSION_ENDS = [logout, invalidSessionID, invalidAppId];

/** Another client logs in: also clears what is kept after a session, such as filters and recent searches. */
export const anotherClient = makeAction('Another Client');
