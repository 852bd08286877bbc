/** An error that nobody saw on a screen. It never holds what the client typed or sent. */
export interface CrashRecord {
  /** Where it happened: a server path or an operation's name. */
  context: string;
  message: string;
  attributes: Readonly<Record<string, string>>;
}

type CrashSink = (record: CrashRecord) => void;

const MOST_RECORDS = 50;
const records: CrashRecord[] = [];
let sink: CrashSink | undefined;

/** Hands every later record to a crash service; without one the last records stay in memory. */
export function setCrashSink(next: CrashSink | undefined): void {
  sink = next;
}

export function recordError(
  context: string,
  message: string,
  attributes: Readonly<Record<string, string>> = {},
): void {
  const record = { context, message, attributes };
  records.push(record);
  if (records.length > MOST_RECORDS) records.shift();
  try {
    sink?.(record);
  } catch {
    // A broken crash service must not break what it watches.
  }
}

export function recordedErrors(): readonly CrashRecord[] {
  return records;
}
