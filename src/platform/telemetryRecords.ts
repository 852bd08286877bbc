export interface AnalyticsEvent {
  kind: 'event';
  name: string;
  parameters: Readonly<Record<string, unknown>>;
  userID?: string;
}

/** An error report. Never contains what the client has typed or sent. */
export interface CrashRecord {
  kind: 'crash';
  /** Where it happened: a server path or an operation's name. */
  context: string;
  message: string;
  attributes: Readonly<Record<string, string>>;
}

/** `at` is the moment on the phone, in milliseconds since 1970. */
export type TelemetryRecord = (AnalyticsEvent | CrashRecord) & { at: number };

/** The JSON body of a POST to the analytics address, oldest record first. */
export interface TelemetryBatch {
  records: TelemetryRecord[];
}
