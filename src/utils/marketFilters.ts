/** A segment as the server's market calls name it. */
export type SegmentType = 'Equity' | 'Derivative' | 'Currency' | 'Commodity';

/** The options of a filter, and the preselected one. */
export interface Filter {
  filterList: string[];
  optedFilter: string;
}

export interface IndexFilterGroup {
  title: string;
  indicesList: string[];
}

/** By instrument: its expiries, and the preselected one. */
export type ExpiryDates = Record<string, { optedExpiry: string; expiryList: string[] }>;

/** The filters for the lists of a segment. */
export type MarketFilterEntry =
  | {
      type: 'marketMovers';
      // Equity
      optedExchange?: string;
      optedFilter?: string;
      indexFilter?: { nseIndexFilter: IndexFilterGroup[]; bseIndexFilter: IndexFilterGroup[] };
      // The other segments
      instrumentFilter?: Filter;
      expiryDates?: ExpiryDates;
    }
  | { type: 'corpActions'; categoryFilter: Filter }
  | { type: 'fiiDiiData'; categoryFilter: Filter }
  | { type: 'oiAnalysis'; categoryFilter: Filter }
  | { type: 'rolloverAnalysis'; categoryFilter: Filter; instrumentFilter: Filter };

export type FilterType = MarketFilterEntry['type'];
export type FilterEntry<Type extends FilterType> = Extract<MarketFilterEntry, { type: Type }>;

export function entryOf<Type extends FilterType>(
  filters: readonly MarketFilterEntry[] | undefined,
  type: Type,
): FilterEntry<Type> | undefined {
  return filters?.find((entry): entry is FilterEntry<Type> => entry.type === type);
}
