import { report } from './telemetry';
import type { AnalyticsEvent } from './telemetryRecords';

let userID: string | undefined;

export function logAnalyticsEvent(name: string, parameters: AnalyticsEvent['parameters'] = {}): void {
  report({ kind: 'event', name, parameters, userID });
}

/** For the events that follow. */
export function setAnalyticsUserId(id: string | undefined): void {
  userID = id;
}

export function logScreenName(screen: string): void {
  logAnalyticsEvent('screen_view', { screen_name: screen, screen_class: screen });
}
