import { CONSTANT_VALUES } from '@/constants/values';
import type { PushData, ShownBy } from '@/platform/notifications';
import { outsideUrl } from '@/platform/pageUrl';
import { alertClickActionValue } from '@/utils/codeTables';

interface Circumstances {
  shownBy: ShownBy;
  /** The client must not be taken to another screen now. */
  busy: boolean;
  /** The logged-in screens have been shown. */
  watchlistShown: boolean;
}

type TapOutcome =
  | { kind: 'ignore' }
  | { kind: 'openPage'; address: string }
  | { kind: 'openScreen'; screen: Exclude<ReturnType<typeof alertClickActionValue>, ''> }
  /** Kept until the client has logged in and is no longer busy. */
  | { kind: 'wait' };

/** Decides what a tap on a notification does. */
export function outcomeOfTap(data: PushData, { shownBy, busy, watchlistShown }: Circumstances): TapOutcome {
  const address = addressOf(data);
  if (address !== undefined) return { kind: 'openPage', address };
  if (busy && shownBy === 'system') return { kind: 'ignore' };
  if (!data.click_action || data.click_action === CONSTANT_VALUES.URL_REDIRECTION) return { kind: 'ignore' };
  if (busy || !watchlistShown) return { kind: 'wait' };
  const screen = alertClickActionValue(data.click_action);
  return screen ? { kind: 'openScreen', screen } : { kind: 'ignore' };
}

/** The address that a message opens, if any. */
function addressOf({ click_action, actions }: PushData): string | undefined {
  if (click_action !== CONSTANT_VALUES.URL_REDIRECTION) return undefined;
  const addresses = readJson(actions);
  const first: unknown = Array.isArray(addresses) ? addresses[0] : undefined;
  return typeof first === 'string' ? outsideUrl(first) : undefined;
}

/** The web page that the app shows for the waiting message, if any. Only one that nobody can change on its way. */
export function waitingPage(notificationContent: string): string | undefined {
  const address = addressOf(waitingData(notificationContent));
  return address?.toLowerCase().startsWith('https:') ? address : undefined;
}

/** The screen that the waiting message opens after the login. Empty if there is none. */
export function waitingScreen(notificationContent: string) {
  return alertClickActionValue(waitingData(notificationContent).click_action ?? '');
}

export const waitingContent = (data: PushData): string => JSON.stringify({ data });

function waitingData(notificationContent: string): PushData {
  const message = readJson(notificationContent) as { data?: PushData } | undefined;
  return message?.data ?? {};
}

function readJson(text: string | undefined): unknown {
  try {
    return JSON.parse(text || 'null') ?? undefined;
  } catch {
    return undefined;
  }
}
