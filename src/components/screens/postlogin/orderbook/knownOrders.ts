import { KnownRows } from '@/services/api/KnownRows';
import { tradeName } from '@/utils/orders';
import type { OrderRecord } from './orderBookRecords';
import { legDetailsOf } from './orderRules';

/** A leg of a bracket order may have the same number as its main order. */
export const ORDERS = new KnownRows<OrderRecord>('order', {
  idOf: ({ gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder }) =>
    [gatewayOrdNo, isBracketProfitOrder, isBracketStopLossOrder].join(),
  nameOf: tradeName,
  termsOf: (order) => {
    const { orderQty, tradeQty, orderAction, status, orderType, validity, price, trigPrice, discQty } = order;
    const own = [orderQty, tradeQty, orderAction, status, orderType, validity, price, trigPrice, discQty];
    // The row of a leg is also for changing the others.
    const legs = legDetailsOf(order)?.modifyOrderDetails;
    return [...own, legs?.price, legs?.profitPrice, legs?.slPrice, legs?.slTrigPrice, legs?.trailingSl];
  },
});
