import { KnownRows } from '@/components/common/load/KnownRows';
import { tradeName } from '@/utils/orders';
import type { OrderRecord } from './orderBookRecords';

/** A leg of a bracket order may have the same number as its main order. */
export const ORDERS = new KnownRows<OrderRecord>('order', {
  idOf: ({ gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder }) =>
    [gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder].join(),
  nameOf: tradeName,
  termsOf: ({ orderQty, tradeQty, orderAction, status, orderType, validity, price, trigPrice }) => [
    orderQty,
    tradeQty,
    orderAction,
    status,
    orderType,
    validity,
    price,
    trigPrice,
  ],
});
