import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const notification = makeSlice({
  /** A tapped notification that waits for the logged-in screens, as JSON; empty when none waits. */
  notificationContent: '',
  notiExtRedirection: false,
});

export const notificationReducer = notification.reducer;

notification.resetsOn(SESSION_ENDS);

export const saveNotificationContent = notification.sets('notificationContent', 'saveNotificationContent');
export const saveExternalRedirection = notification.sets('notiExtRedirection', 'Save External Redirection');
