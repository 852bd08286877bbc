import {
  DEFAULT_ORDER,
  NOTHING_CHOSEN,
  type SortFilterChoice,
} from '@/components/common/sortFilter/sortFilterChoice';
import type { PortfolioRecord } from './portfolioRecords';

export function matching<Row extends PortfolioRecord>(rows: readonly Row[], query: string): Row[] {
  const wanted = query.toUpperCase();
  return rows.filter(({ symObj }) => symObj.symbol.includes(wanted) || symObj.exch.includes(wanted));
}

/** The sheet's choice as it is sent. */
export const sentChoice = (choice: SortFilterChoice): SortFilterChoice => ({
  ...choice,
  optedSortBy: choice.optedSortOrder === DEFAULT_ORDER ? '' : choice.optedSortBy,
});

/** What remains of a choice after its first load. */
export const keptChoice = (sent: Partial<SortFilterChoice>): Partial<SortFilterChoice> =>
  sent.optedSortBy || sent.optedFilter?.length ? sent : NOTHING_CHOSEN;
