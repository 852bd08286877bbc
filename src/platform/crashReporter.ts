import { createRecordLog } from './recordLog';

/** An error that nobody saw on a screen. It never holds what the client typed or sent. */
interface CrashRecord {
  /** Where it happened: a server path or an operation's name. */
  context: string;
  message: string;
  attributes: Readonly<Record<string, string>>;
}

export const crashLog = createRecordLog<CrashRecord>(50);

export function recordError(
  context: string,
  message: string,
  attributes: CrashRecord['attributes'] = {},
): void {
  crashLog.add({ context, message, attributes });
}
