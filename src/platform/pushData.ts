import type { NotificationRequest, PushNotificationTrigger } from 'expo-notifications';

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

type Request = Pick<NotificationRequest, 'trigger' | 'content'>;

/** Whether the broker's server sent it; the others are the app's own. */
export function isRemote({ trigger }: Pick<Request, 'trigger'>): boolean {
  return pushTrigger(trigger) !== undefined;
}

/**
 * Android and iOS hand over a message's data in places of their own. After a message that started the app it
 * stands with the content, as it does in the app's own notifications.
 */
export function pushData({ trigger, content }: Request): PushData {
  const push = pushTrigger(trigger);
  return push?.remoteMessage?.data ?? push?.payload ?? content.data ?? {};
}

function pushTrigger(trigger: Request['trigger']): PushNotificationTrigger | undefined {
  return trigger !== null && 'type' in trigger && trigger.type === 'push' ? trigger : undefined;
}
