import { logAnalyticsEvent } from '@/platform/analytics';
import type { PositionRecord } from '../portfolioRecords';

export function logRowEvent(name: string, { symObj }: PositionRecord, more?: Record<string, string>): void {
  logAnalyticsEvent(name, {
    symbolName: symObj.compName,
    key_map: symObj.mappingSymbolUniqDesc ?? '',
    ...more,
  });
}
