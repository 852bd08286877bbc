import type { ConvertFormProps } from '@/components/common/trading/convert/ConvertForm';
import { closingQty } from '@/services/orders/startForm';
import type { OrderAction, SquareOffDraft } from '@/utils/orders';
import type { SeenRow } from '@/utils/seenRow';
import type { HoldingRecord, PortfolioRecord, PositionRecord } from './portfolioRecords';

/** What can be done with a position or holding. */
export interface RowActions {
  /** Undefined if no more can be bought or sold. */
  more: `${OrderAction} MORE` | undefined;
  /** The orders that close it or a part of it, by the labels of their buttons. */
  squareOffs: Record<string, SquareOffDraft>;
  conversion?: ConvertFormProps;
  /** All buttons stand side by side. */
  inOneLine?: boolean;
}

export const positionActions = (row: PositionRecord, on: SeenRow): RowActions => ({
  ...offered(row, squareOff(row, on, 'Qty')),
  conversion:
    row.isConvert === 'true' && row.orderAction
      ? {
          targets: row.convertProductTypes ?? [],
          subject: {
            symObj: row.symObj,
            orderAction: row.orderAction,
            orderQty: closingQty(row, 'Qty'),
            existingProductType: row.productType,
            isBracketOrder: 'false',
          },
          on,
        }
      : undefined,
});

export function holdingActions(row: HoldingRecord, on: SeenRow): RowActions {
  const more = moreOf(row);
  const normal = squareOff(row, on, row.isDiscrepancy === 'true' ? 'Qty' : 'nrmlQty');
  if (row.mtfIncluded === 'true') {
    const mtf = { ...squareOff(row, on, 'mtfQty'), mtfProductType: row.mtfProductType };
    return { more, squareOffs: withSide({ 'NRML SQUARE OFF': normal, 'MTF SQUARE OFF': mtf }) };
  }
  if (row.productType === 'BRACKET ORDER') return { more, squareOffs: {} };
  return { ...offered(row, normal), inOneLine: true };
}

const moreOf = ({ orderAction }: PortfolioRecord): RowActions['more'] =>
  orderAction ? `${orderAction} MORE` : undefined;

/** A reply may lack the side, and no order may go out without one. */
const withSide = (drafts: RowActions['squareOffs']): RowActions['squareOffs'] =>
  Object.fromEntries(Object.entries(drafts).filter(([, { orderAction }]) => orderAction));

/** By the server's flags. */
const offered = (row: PortfolioRecord, closing: SquareOffDraft): RowActions => ({
  more: row.isBuyMore === 'true' || row.isSellMore === 'true' ? moreOf(row) : undefined,
  squareOffs: row.isSquareOff === 'true' ? withSide({ 'SQUARE OFF': closing }) : {},
});

function squareOff(row: PortfolioRecord, on: SeenRow, owned: SquareOffDraft['closes']): SquareOffDraft {
  const closes = row.isMTF === 'true' ? 'mtfQty' : owned;
  return {
    mode: 'squareOff',
    symbolObj: row.symObj,
    orderAction: row.toConvertAction,
    orderType: row.orderType,
    validity: row.validity,
    productType: row.productType,
    pendingQty: closingQty(row, closes),
    closes,
    on,
  };
}
