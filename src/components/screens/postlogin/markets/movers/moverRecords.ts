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

/** All filters of a list. Those that a segment doesn't have are empty. */
export interface MoverQuery {
  segmentType: SegmentType;
  exchange: string;
  instrument: string;
  indexName: string;
  expiry: string;
}
