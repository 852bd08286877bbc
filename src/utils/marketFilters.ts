/** A segment as the server's market calls name it. */
export type SegmentType = 'Equity' | 'Derivative' | 'Currency' | 'Commodity';

/** Texts to choose from, and the one to begin with. */
export interface Filter {
  filterList: string[];
  optedFilter: string;
}

export interface IndexFilterGroup {
  title: string;
  indicesList: string[];
}

/** For each instrument, its expiries and the one to begin with. */
export type ExpiryDates = Record<string, { optedExpiry: string; expiryList: string[] }>;

/** What the lists of a segment can be narrowed by. */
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
