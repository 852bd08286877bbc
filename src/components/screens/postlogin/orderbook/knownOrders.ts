import { KnownRows } from '@/services/api/KnownRows';
import { isSet } from '@/utils/flags';
import { isTrailing, tradeName } from '@/utils/orders';
import type { OrderRecord } from './orderBookRecords';
import { legDetailsOf } from './orderRules';

/**
 * A leg of a bracket order may have the same number as its main order. Of the other numbers, the exchange's own comes
 * later than the order.
 */
export const ORDERS = new KnownRows<OrderRecord>('order', {
  idOf: ({ gatewayOrdNo, orderID, orderTime, isBracketProfitOrder, isBracketStopLossOrder }) =>
    [gatewayOrdNo || orderID || orderTime, isBracketProfitOrder, isBracketStopLossOrder].join(),
  nameOf: tradeName,
  termsOf: (order) => {
    const { orderQty, tradeQty, orderAction, status, orderType, validity, price, trigPrice, discQty } = order;
    // The row of a leg is also for changing the others.
    const legs = legDetailsOf(order)?.modifyOrderDetails;
    // That a stop-loss trails is no change.
    const trails = isTrailing(legs);
    return [
      ...[orderQty, tradeQty, orderAction, status, orderType, validity, discQty],
      ...(trails && isSet(order.isBracketStopLossOrder) ? [] : [price, trigPrice]),
      ...(trails ? [] : [legs?.slPrice, legs?.slTrigPrice]),
      ...[legs?.price, legs?.profitPrice, legs?.trailingSl],
    ];
  },
});
