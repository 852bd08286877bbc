import { DEFAULT_ORDER } from '@/components/common/sortFilter/sortFilterChoice';
import { NO_CHOICE } from './portfolioCalls';
import type { PortfolioFilterSet, PortfolioRecord } from './portfolioRecords';

export function matching<Row extends PortfolioRecord>(rows: readonly Row[], query: string): Row[] {
  const wanted = query.toUpperCase();
  return rows.filter(({ symObj }) => symObj.symbol.includes(wanted) || symObj.exch.includes(wanted));
}

/** The sheet's choice as it is sent. */
export const sentChoice = (choice: PortfolioFilterSet): PortfolioFilterSet => ({
  ...choice,
  optedSortBy: choice.optedSortOrder === DEFAULT_ORDER ? '' : choice.optedSortBy,
});

/** What remains of a choice after its first load. */
export const keptChoice = (sent: PortfolioFilterSet): PortfolioFilterSet =>
  sent.optedSortBy || sent.optedFilter.length > 0 ? sent : NO_CHOICE;
