import { CONSTANT_VALUES } from '@/constants/values';
import type { PushData, ShownBy } from '@/platform/notifications';
import { webPageUrl } from '@/platform/pageUrl';
import { alertClickActionValue } from '@/utils/codeTables';

interface Circumstances {
  shownBy: ShownBy;
  /** Nothing may lead the client away now. */
  busy: boolean;
  /** The logged-in screens have been shown. */
  watchlistShown: boolean;
}

type TapOutcome =
  | { kind: 'ignore' }
  | { kind: 'openPage'; address: string }
  | { kind: 'openScreen'; screen: Exclude<ReturnType<typeof alertClickActionValue>, ''> }
  /** Kept until the client is in, and free to follow it. */
  | { kind: 'wait' };

/** What a tap on a notification leads to. */
export function outcomeOfTap(data: PushData, { shownBy, busy, watchlistShown }: Circumstances): TapOutcome {
  const address = pageOf(data);
  if (address !== undefined) return { kind: 'openPage', address };
  if (busy && shownBy === 'system') return { kind: 'ignore' };
  if (!data.click_action || data.click_action === CONSTANT_VALUES.URL_REDIRECTION) return { kind: 'ignore' };
  if (busy || !watchlistShown) return { kind: 'wait' };
  const screen = alertClickActionValue(data.click_action);
  return screen ? { kind: 'openScreen', screen } : { kind: 'ignore' };
}

/** The web page that a message asks to open, if it is one. */
function pageOf({ click_action, actions }: PushData): string | undefined {
  if (click_action !== CONSTANT_VALUES.URL_REDIRECTION) return undefined;
  const addresses = readJson(actions);
  const first: unknown = Array.isArray(addresses) ? addresses[0] : undefined;
  return typeof first === 'string' ? webPageUrl(first) : undefined;
}

/** The page that the waiting message asks for; it opens over the app. */
export function waitingPage(notificationContent: string): string | undefined {
  return pageOf(waitingData(notificationContent));
}

/** The screen that the waiting message leads to once the client is in; an empty text when there's none. */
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
