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

/** A notification is put up by the app, or by the phone's system while the app is away. */
export type ShownBy = 'app' | 'system';
export type TapListener = (data: PushData, shownBy: ShownBy) => void;

const BACKGROUND_TASK = 'background-push-message';
const CHANNEL = 'default';
/** Marks notifications that a tap does nothing for. */
const DEAF = 'deaf';

/** Messages that arrive while the app is open, and whether it is to show them: on iOS it isn't. */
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
 * Shows messages that arrive while the app is away. Android starts the app for them without a screen, so
 * this is called as soon as its code is loaded. On iOS the system shows them.
 */
export function showBackgroundMessages(): void {
  if (phoneOS !== 'android') return;
  defineTask<NotificationTaskPayload & { messageId?: string }>(BACKGROUND_TASK, async ({ data }) => {
    // While the app is open, its own listener hears of the message too.
    if (!('data' in data) || currentAppState() === 'active') return;
    await showNotification(data.data as PushData, true, data.messageId);
  });
  registerTaskAsync(BACKGROUND_TASK).catch(() => {});
}

/** Taps on any notification of the app, the one that started it included. */
export function onNotificationTap(listener: TapListener): void {
  const tell = ({ notification: { request } }: NotificationResponse) => {
    if (!request.content.data?.[DEAF]) listener(pushData(request), isRemote(request) ? 'system' : 'app');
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

/**
 * With the ID of its message, it takes the place of the notice that the push service may have put up by
 * itself, which lacks the text.
 */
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
    content: { title: data.title, body: data.body, data: { ...data, [DEAF]: !pressable } },
    trigger: { channelId: CHANNEL },
  });
}

/** Before a payment: on Android a tap on one of them would put the app over the gateway's own window. */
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

/** Names this phone to the push service; undefined when there's none. */
export async function pushToken(): Promise<string | undefined> {
  const { data } = await getDevicePushTokenAsync();
  return typeof data === 'string' && data !== '' ? data : undefined;
}
