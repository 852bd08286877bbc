import { report } from './telemetry';
import type { AnalyticsEvent } from './telemetryRecords';

let userID: string | undefined;

export function logAnalyticsEvent(name: string, parameters: AnalyticsEvent['parameters'] = {}): void {
  report({ kind: 'event', name, parameters, userID });
}

/** Applies to all later events. */
export function setAnalyticsUserId(id: string | undefined): void {
  userID = id;
}

export function logScreenName(screen: string): void {
  logAnalyticsEvent('screen_view', { screen_name: screen, screen_class: screen });
}
