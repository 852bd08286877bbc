import type { PushData, TapListener } from './notifications';
import { phoneBase } from './phoneBase.web';
import { removeNotices, showNotice } from './phoneNotice.web';
import { phoneOS } from './phoneOS';
import { isSwitchedOn } from './phoneSettings.web';

export type { PushData, ShownBy, TapListener } from './notifications';

const RECONNECT_AFTER = 3000;

let tapped: TapListener = () => {};

/** The sandbox simulates the push services of Android and iOS. */
export function onPushMessage(listener: (data: PushData, toShow: boolean) => void): void {
  const line = new WebSocket(`${phoneBase.replace(/^http/, 'ws')}/push`);
  line.onmessage = ({ data }) => listener(JSON.parse(data).data, true);
  line.onclose = () => setTimeout(() => onPushMessage(listener), RECONNECT_AFTER);
}

/** A closed page can't run in a browser. */
export function showBackgroundMessages(): void {}

export function onNotificationTap(listener: TapListener): void {
  tapped = listener;
}

export async function showNotification(data: PushData, pressable: boolean): Promise<void> {
  if (!isSwitchedOn('Notifications')) return;
  showNotice(data, () => {
    if (pressable) tapped(data, 'app');
  });
}

export function clearShownNotifications(): void {
  if (phoneOS === 'android') removeNotices();
}

export async function notificationsAllowed(): Promise<boolean> {
  return isSwitchedOn('Notifications');
}

export async function askForNotifications(): Promise<void> {}

export async function pushToken(): Promise<string | undefined> {
  return phoneBase.split('/').at(-1);
}
