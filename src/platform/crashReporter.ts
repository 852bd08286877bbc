import { report } from './telemetry';
import type { CrashRecord } from './telemetryRecords';

export function recordError(
  context: string,
  message: string,
  attributes: CrashRecord['attributes'] = {},
): void {
  report({ kind: 'crash', context, message, attributes });
}
