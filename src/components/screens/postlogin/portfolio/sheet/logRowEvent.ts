import { logAnalyticsEvent } from '@/platform/analytics';
import type { PortfolioRecord } from '../portfolioRecords';

export function logRowEvent(name: string, { symObj }: PortfolioRecord, more?: Record<string, string>): void {
  logAnalyticsEvent(name, {
    symbolName: symObj.compName,
    key_map: symObj.mappingSymbolUniqDesc ?? '',
    ...more,
  });
}
