import { KnownRows } from '@/components/common/load/KnownRows';
import type { OrderRecord } from './orderBookRecords';

/** A leg of a bracket order may carry the number of its main order. */
export const ORDERS = new KnownRows<OrderRecord>('order', {
  idOf: ({ gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder }) =>
    [gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder].join(),
  termsOf: ({ orderQty, tradeQty, orderAction, status }) => [orderQty, tradeQty, orderAction, status],
});
