import type { Books } from '@sandbox/books/books';
import { moneyText, type Paise } from '@sandbox/books/money';
import type { Instrument, Segment } from '@sandbox/market/instruments';
import { contractText } from '@sandbox/market/symbolRecord';
import { refuse } from '@sandbox/refusal';
import type { ReportFilter } from '@/components/screens/postlogin/reports/reportRecords';
import { ERROR_INFOID } from '@/constants/codes';
import type { Range } from './periods';

/** A query as the broker has understood it. */
export interface Asked {
  books: Books;
  segment: Segment;
  range: Range;
  filter: ReportFilter;
}

/** What an e-mail or a PDF lists. */
export interface Table {
  /** Where the range that was asked for isn't what it covers. */
  covers?: string;
  totals?: Record<string, string | undefined>;
  columns: string[];
  rows: (string | number | undefined)[][];
}

export interface SandboxReport<Reply = unknown> {
  title: string;
  /** What e-mail and download call it, in lower case. */
  names: readonly string[];
  reply(asked: Asked): Reply;
  table(asked: Asked): Table;
}

/** What a list can be narrowed and ordered by, under the names that the client sees. */
export interface Choices<Item> {
  tags: Record<string, (item: Item) => boolean>;
  sortKeys: Record<string, (item: Item) => number | string>;
}

export const NO_CHOICES: Choices<unknown> = { tags: {}, sortKeys: {} };

/** The items that have any of the tags, in the order asked for. "No data" when none is left. */
export function chosen<Item>(
  items: readonly Item[],
  { tags, sortKeys }: Choices<Item>,
  filter: ReportFilter,
): Item[] {
  const { filterBy, sortBy, sortOrder } = filter;
  const left = items.filter((item) => filterBy.length === 0 || filterBy.some((tag) => tags[tag]?.(item)));
  if (left.length === 0) refuse(ERROR_INFOID.NO_DATA, 'No data available.');
  const keyOf = sortKeys[sortBy];
  const direction = { Ascending: 1, Descending: -1, 'Default order': 0, '': 0 }[sortOrder];
  if (!keyOf || !direction) return left;
  return left.sort(
    (one, other) => direction * (Number(keyOf(one) > keyOf(other)) - Number(keyOf(one) < keyOf(other))),
  );
}

export const rupees = (amount: Paise): string => `${amount < 0 ? '-' : ''}₹ ${moneyText(Math.abs(amount))}`;

export const indicator = (amount: number): string => (amount > 0 ? '+' : amount < 0 ? '-' : '');

/** A share is the same on both exchanges. Reports span years, so a contract names its own. */
export function nameOf({ underlying, contract }: Instrument) {
  if (!contract) return { symbol: underlying.symbol, symbolDetails: '' };
  const [day, month, ...terms] = contractText(contract).split(' ');
  return {
    symbol: underlying.symbol,
    symbolDetails: [day, month, contract.expiry.getUTCFullYear(), ...terms].join(' '),
  };
}

export const fullName = ({
  symbol,
  symbolDetails = '',
}: {
  symbol: string;
  symbolDetails?: string;
}): string => `${symbol} ${symbolDetails}`.trim();
