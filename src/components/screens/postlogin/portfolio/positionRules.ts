import { DEFAULT_ORDER } from '@/components/common/sortFilter/sortFilterChoice';
import { closingQty } from '@/services/orders/startForm';
import type { OrderAction, SquareOffDraft } from '@/utils/orders';
import { NO_CHOICE } from './portfolioCalls';
import type { PortfolioFilterSet, PositionRecord } from './portfolioRecords';

export type RowKind = 'position' | 'holding';

type More = `${OrderAction} MORE`;

export type Deal = 'SQUARE OFF' | 'NRML SQUARE OFF' | 'MTF SQUARE OFF' | 'CONVERT';

/** What can be done with the row. `more` is undefined if no more can be bought or sold. */
export function dealsOf(row: PositionRecord, kind: RowKind): { more: More | undefined; deals: Deal[] } {
  const more: More = `${row.orderAction} MORE`;
  if (kind === 'holding' && row.mtfIncluded === 'true')
    return { more, deals: ['NRML SQUARE OFF', 'MTF SQUARE OFF'] };
  if (kind === 'holding' && row.productType === 'BRACKET ORDER') return { more, deals: [] };
  const deals: Deal[] = [];
  if (row.isSquareOff === 'true') deals.push('SQUARE OFF');
  if (kind === 'position' && row.isConvert === 'true') deals.push('CONVERT');
  return { more: row.isBuyMore === 'true' || row.isSellMore === 'true' ? more : undefined, deals };
}

export function squareOff(row: PositionRecord, kind: RowKind, mtfOnly = false): SquareOffDraft {
  const owned = kind === 'holding' && row.isDiscrepancy !== 'true' ? 'nrmlQty' : 'Qty';
  const closes = mtfOnly || row.isMTF === 'true' ? 'mtfQty' : owned;
  return {
    mode: 'squareOff',
    symbolObj: row.symObj,
    orderAction: row.toConvertAction,
    orderType: row.orderType,
    validity: row.validity,
    productType: row.productType,
    ...(mtfOnly && { mtfProductType: row.mtfProductType }),
    pendingQty: closingQty(row, closes),
    closes,
  };
}

export function matching(rows: readonly PositionRecord[], query: string): PositionRecord[] {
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
