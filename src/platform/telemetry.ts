import { ENVIRONMENT } from '@/constants/environment';
import { onAppStateChange } from './appState';
import { createBatchQueue } from './batchQueue';
import { pageUrl } from './pageUrl';
import type { AnalyticsEvent, CrashRecord, TelemetryBatch, TelemetryRecord } from './telemetryRecords';

const TIME_OUT = 15_000;

let queue: ReturnType<typeof startQueue> | undefined;

/** Queues a record. Does nothing in a build without an analytics address. */
export function report(record: AnalyticsEvent | CrashRecord): void {
  if (!ENVIRONMENT.ANALYTICS_URL) return;
  queue ??= startQueue();
  queue.add({ ...record, at: Date.now() });
}

function startQueue() {
  const started = createBatchQueue(send);
  // The system may end an app that is in the background.
  onAppStateChange((state) => {
    if (state === 'background') void started.flush();
  });
  return started;
}

async function send(records: TelemetryRecord[]): Promise<void> {
  const canceller = new AbortController();
  const timer = setTimeout(() => canceller.abort(), TIME_OUT);
  try {
    const { status } = await fetch(pageUrl(ENVIRONMENT.ANALYTICS_URL), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ records } satisfies TelemetryBatch),
      credentials: 'omit',
      signal: canceller.signal,
    });
    // A batch that the service has refused isn't sent again, because it would block all later ones.
    if (status >= 500) throw new Error(`The analytics service answered ${status}`);
  } finally {
    clearTimeout(timer);
  }
}
