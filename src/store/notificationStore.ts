import { makeSlice } from './makeSlice';
import { SESSION_ENDS } from './resetActions';

const notification = makeSlice({
  /** A tapped notification whose screen or page must still be opened, as JSON. Kept when a session ends. */
  notificationContent: '',
  notiExtRedirection: false,
});

export const notificationReducer = notification.reducer;

for (const end of SESSION_ENDS) notification.follows(end, { notiExtRedirection: false });

export const saveNotificationContent = notification.sets('notificationContent', 'saveNotificationContent');
export const saveExternalRedirection = notification.sets('notiExtRedirection', 'Save External Redirection');
