import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const notification = makeSlice({
  /** A tapped notification that has still to be followed, as JSON; empty when none waits. Sessions end meanwhile. */
  notificationContent: '',
  notiExtRedirection: false,
});

export const notificationReducer = notification.reducer;

for (const end of SESSION_ENDS) notification.follows(end, { notiExtRedirection: false });

export const saveNotificationContent = notification.sets('notificationContent', 'saveNotificationContent');
export const saveExternalRedirection = notification.sets('notiExtRedirection', 'Save External Redirection');
