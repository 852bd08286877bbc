import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type NotificationRequest,
  type NotificationResponse,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { phoneOS } from '@/platform/phoneOS';

/** What the broker's server sends: texts, of which any may be missing. */
export interface PushData {
  title?: string;
  body?: string;
  /** "URL_REDIRECTION", the code of a screen, or empty. */
  click_action?: string;
  /** JSON text of a list whose first element is a web address. */
  actions?: string;
  icon?: string;
  image?: string;
}

const CHANNEL = 'default';
/** Marks notifications that a tap does nothing for. */
const DEAF = 'deaf';

/** Messages that arrive while the app is open, for it to show. On iOS the system keeps them to itself. */
export function onPushMessage(listener: (data: PushData) => void): void {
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
    if (phoneOS === 'android' && isRemote(request)) listener(dataOf(request));
  });
}

/** Taps on any notification of the app, the one that started it included. */
export function onNotificationTap(listener: (data: PushData) => void): void {
  const tell = ({ notification: { request } }: NotificationResponse) => {
    if (!request.content.data?.[DEAF]) listener(dataOf(request));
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

export async function showNotification(data: PushData, pressable: boolean): Promise<void> {
  await setNotificationChannelAsync(CHANNEL, {
    name: 'Default Channel',
    importance: AndroidImportance.HIGH,
    sound: 'default',
  });
  await scheduleNotificationAsync({
    content: { title: data.title, body: data.body, data: { ...data, [DEAF]: !pressable } },
    trigger: { channelId: CHANNEL },
  });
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

function isRemote({ trigger }: NotificationRequest): boolean {
  return trigger !== null && 'type' in trigger && trigger.type === 'push';
}

function dataOf({ content, trigger }: NotificationRequest): PushData {
  const isPush = trigger !== null && 'type' in trigger && trigger.type === 'push';
  return (isPush ? (trigger.remoteMessage?.data ?? trigger.payload) : content.data) ?? {};
}
