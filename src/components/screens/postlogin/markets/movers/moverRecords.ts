import type { SegmentType } from '@/utils/marketFilters';
import type { SymbolRecord } from '@/utils/symbols';

export interface MoverRow {
  symObj: SymbolRecord;
  ltp?: string;
  change?: string;
  changePercent?: string;
}

export interface MoversReply {
  marketData: MoverRow[] | { symbolList?: MoverRow[] }[];
  date: string;
}

/** All that a list can be narrowed by; what a segment doesn't know is an empty text. */
export interface MoverQuery {
  segmentType: SegmentType;
  exchange: string;
  instrument: string;
  indexName: string;
  expiry: string;
}
