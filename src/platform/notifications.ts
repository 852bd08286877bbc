import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type NotificationResponse,
  type NotificationTaskPayload,
  registerTaskAsync,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { currentAppState } from './appState';
import { phoneOS } from './phoneOS';
import { isRemote, type PushData, pushData } from './pushData';

export type { PushData } from './pushData';

/** A notification is shown by the app, or by the system while the app isn't open. */
export type ShownBy = 'app' | 'system';
export type TapListener = (data: PushData, shownBy: ShownBy) => void;

const BACKGROUND_TASK = 'background-push-message';
const CHANNEL = 'default';
/** Marks notifications on which a tap does nothing. */
const IGNORES_TAP = 'ignoresTap';

/**
 * Calls the listener for messages while the app is open. `toShow` is false on iOS, where such messages aren't shown.
 */
export function onPushMessage(listener: (data: PushData, toShow: boolean) => void): void {
  setNotificationHandler({
    handleNotification: async ({ request }) => {
      const shown = !isRemote(request);
      return {
        shouldShowBanner: shown,
        shouldShowList: shown,
        shouldPlaySound: shown,
        shouldSetBadge: false,
      };
    },
  });
  addNotificationReceivedListener(({ request }) => {
    if (isRemote(request)) listener(pushData(request), phoneOS === 'android');
  });
}

/**
 * Shows messages that arrive in the background. Android runs the app's code for them without a screen, so this must be
 * called when the code is loaded. On iOS the system shows them.
 */
export function showBackgroundMessages(): void {
  if (phoneOS !== 'android') return;
  defineTask<NotificationTaskPayload & { messageId?: string }>(BACKGROUND_TASK, async ({ data }) => {
    // While the app is open, `onPushMessage` handles the message.
    if (!('data' in data) || currentAppState() === 'active') return;
    await showNotification(data.data as PushData, true, data.messageId);
  });
  registerTaskAsync(BACKGROUND_TASK).catch(() => {});
}

/** Calls the listener for taps on the app's notifications, including the one that started it. */
export function onNotificationTap(listener: TapListener): void {
  const tell = ({ notification: { request } }: NotificationResponse) => {
    if (!request.content.data?.[IGNORES_TAP])
      listener(pushData(request), isRemote(request) ? 'system' : 'app');
  };
  const first = getLastNotificationResponse();
  if (first) {
    clearLastNotificationResponse();
    tell(first);
  }
  addNotificationResponseReceivedListener((response) => {
    const { identifier } = response.notification.request;
    if (identifier !== first?.notification.request.identifier) tell(response);
  });
}

/** Pass the ID of a push message, to replace the notification without text that the push service may have shown. */
export async function showNotification(
  data: PushData,
  pressable: boolean,
  messageID?: string,
): Promise<void> {
  await setNotificationChannelAsync(CHANNEL, {
    name: 'Default Channel',
    importance: AndroidImportance.HIGH,
  });
  await scheduleNotificationAsync({
    identifier: messageID,
    content: { title: data.title, body: data.body, data: { ...data, [IGNORES_TAP]: !pressable } },
    trigger: { channelId: CHANNEL },
  });
}

/** Used before a payment: on Android a tap on one of them would bring the app in front of the payment gateway. */
export function clearShownNotifications(): void {
  if (phoneOS === 'android') dismissAllNotificationsAsync().catch(() => {});
}

export async function notificationsAllowed(): Promise<boolean> {
  const { granted, ios } = await getPermissionsAsync();
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

export async function askForNotifications(): Promise<void> {
  await requestPermissionsAsync();
}

/** Identifies this phone to the push service. Undefined if there is none. */
export async function pushToken(): Promise<string | undefined> {
  const { data } = await getDevicePushTokenAsync();
  return typeof data === 'string' && data !== '' ? data : undefined;
}
