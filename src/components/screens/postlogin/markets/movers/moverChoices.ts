import type { Calls } from '@/services/api/CallGroup';
import { firstMissing, type Needs } from '@/services/api/replyShape';
import { type ExpiryDates, entryOf, type IndexFilterGroup, type SegmentType } from '@/utils/marketFilters';
import { MARKET_FILTERS } from '../filterLists';
import type { MoverQuery, MoverRow, MoversReply } from './moverRecords';

/** A filter is stored together with all options that the server offered then. */
export interface EquityMoverPreference {
  nseData: IndexFilterGroup[];
  bseData: IndexFilterGroup[];
  optedExchange: string;
  optedfilter: string;
}

export interface DerivativeMoverPreference {
  /** The instrument. */
  optedFilter: string;
  optedExpiry: string;
  filterList: string[];
  expiryList: string[];
  expiryDates: ExpiryDates;
}

/** How the lists of a segment are filtered. */
export interface Choosing<Choice> {
  needs: Needs<Choice>;
  /** The server's preselected filter, for a list without a stored one. */
  firstChoice(calls: Calls): Promise<Choice | undefined>;
  query(choice: Choice): MoverQuery;
  /** The exchange of the rows. */
  quotedOn(choice: Choice): string;
}

const GROUPS = [{ title: 'text', indicesList: ['text'] }] as const;

export const BY_INDEX: Choosing<EquityMoverPreference> = {
  needs: { nseData: GROUPS, bseData: GROUPS, optedExchange: 'text', optedfilter: 'text' },
  async firstChoice({ renewed }) {
    // A list that the client hasn't filtered yet begins with the newest indices.
    const entry = entryOf(await renewed(MARKET_FILTERS.Equity), 'marketMovers');
    if (entry?.optedExchange === undefined || entry.optedFilter === undefined) return undefined;
    return {
      nseData: entry.indexFilter?.nseIndexFilter ?? [],
      bseData: entry.indexFilter?.bseIndexFilter ?? [],
      optedExchange: entry.optedExchange,
      optedfilter: entry.optedFilter,
    };
  },
  query: ({ optedExchange, optedfilter }) => ({
    segmentType: 'Equity',
    exchange: optedExchange,
    instrument: '',
    indexName: optedfilter,
    expiry: '',
  }),
  quotedOn: ({ optedExchange }) => optedExchange,
};

export type ContractSegment = Exclude<SegmentType, 'Equity'>;

const EXCHANGES: Record<ContractSegment, { asked: string; quoted: string }> = {
  Derivative: { asked: '', quoted: 'NFO' },
  Currency: { asked: 'NSECDS', quoted: 'NSECDS' },
  Commodity: { asked: '', quoted: 'MCX' },
};

export const byContract = (segmentType: ContractSegment): Choosing<DerivativeMoverPreference> => ({
  needs: {
    optedFilter: 'text',
    optedExpiry: 'text',
    filterList: ['text'],
    expiryList: ['text'],
    expiryDates: {},
  },
  async firstChoice({ kept }) {
    const entry = entryOf(await kept(MARKET_FILTERS[segmentType]), 'marketMovers');
    const { instrumentFilter, expiryDates } = entry ?? {};
    if (!instrumentFilter || !expiryDates) return undefined;
    return withInstrument({ ...instrumentFilter, expiryDates }, instrumentFilter.optedFilter);
  },
  query: ({ optedFilter, optedExpiry }) => ({
    segmentType,
    exchange: EXCHANGES[segmentType].asked,
    instrument: optedFilter,
    indexName: '',
    expiry: optedExpiry,
  }),
  quotedOn: () => EXCHANGES[segmentType].quoted,
});

/** Another instrument starts with its own first expiry. */
export function withInstrument(
  { filterList, expiryDates }: Pick<DerivativeMoverPreference, 'filterList' | 'expiryDates'>,
  optedFilter: string,
): DerivativeMoverPreference {
  const { optedExpiry = '', expiryList = [] } = expiryDates[optedFilter] ?? {};
  return { optedFilter, optedExpiry, filterList, expiryList, expiryDates };
}

/** An incomplete stored text is ignored. */
export function readChoice<Choice>(
  text: string | undefined,
  { needs }: Choosing<Choice>,
): Choice | undefined {
  try {
    const choice: unknown = JSON.parse(text ?? '');
    return firstMissing(choice, needs) ? undefined : (choice as Choice);
  } catch {
    return undefined;
  }
}

export function rowsOf({ marketData }: MoversReply, nested: boolean): MoverRow[] {
  const [first] = marketData;
  const rows = nested ? (first && 'symbolList' in first && first.symbolList) || [] : marketData;
  const lack = firstMissing(rows, [{ symObj: {} }]);
  if (lack) throw new Error(`The movers lack ${lack}`);
  return rows as MoverRow[];
}
