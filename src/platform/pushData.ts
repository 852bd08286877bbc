import type { NotificationRequest, PushNotificationTrigger } from 'expo-notifications';

/** The data of a push message. Any text may be missing. */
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

type Request = Pick<NotificationRequest, 'trigger' | 'content'>;

/** Whether the broker's server has sent it, and not the app itself. */
export function isRemote({ trigger }: Pick<Request, 'trigger'>): boolean {
  return pushTrigger(trigger) !== undefined;
}

/**
 * Android and iOS have a push message's data in different members. The app's own notifications have it in `content`,
 * and so has a message that started the app.
 */
export function pushData({ trigger, content }: Request): PushData {
  const push = pushTrigger(trigger);
  return push?.remoteMessage?.data ?? push?.payload ?? content.data ?? {};
}

function pushTrigger(trigger: Request['trigger']): PushNotificationTrigger | undefined {
  return trigger !== null && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;
}
