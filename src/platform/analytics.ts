import { createRecordLog } from './recordLog';

interface AnalyticsEvent {
  name: string;
  parameters: Readonly<Record<string, unknown>>;
  userID?: string;
}

/** Until the build brings an analytics service, the latest events stay in memory. */
export const analyticsLog = createRecordLog<AnalyticsEvent>(100);

let userID: string | undefined;

export function logAnalyticsEvent(name: string, parameters: AnalyticsEvent['parameters'] = {}): void {
  analyticsLog.add({ name, parameters, userID });
}

/** For the events that follow. */
export function setAnalyticsUserId(id: string): void {
  userID = id;
}

export function logScreenName(screen: string): void {
  logAnalyticsEvent('screen_view', { screen_name: screen, screen_class: screen });
}
