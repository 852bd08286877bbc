import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { openOrderPad } from '@/services/openOrderPad';
import { isSet } from '@/utils/flags';
import { eventNames } from '@/utils/symbols';
import { ORDERS } from './knownOrders';
import type { OrderRecord } from './orderBookRecords';

const sideLetter = ({ orderAction }: OrderRecord) => (orderAction === 'BUY' ? 'B' : 'S');

function described({ symObj, orderAction, orderQty, productType }: OrderRecord) {
  return { ...eventNames(symObj), orderAction, quantity: orderQty, productType };
}

function describedBracket(order: OrderRecord) {
  const { symObj, orderQty, productType } = order;
  return {
    symbol: symObj.symbol,
    action: sideLetter(order),
    qty: orderQty,
    pType: productType,
    key: symObj.mappingSymbolUniqDesc,
  };
}

export function modify(order: OrderRecord): void {
  openOrderPad({ mode: 'modify', order, on: ORDERS.seen(order) });
  const parameters = isSet(order.isBracketOrder) ? describedBracket(order) : described(order);
  logAnalyticsEvent(ANALYTICS_IDS.ORDERBOOK_MODIFY, parameters);
}

/** Opens the pad for another order with the same side. */
export function buyMore(order: OrderRecord): void {
  const { symObj, orderAction, productType, isGTDOrder } = order;
  openOrderPad({
    mode: 'new',
    symbolObj: symObj,
    orderAction,
    productType,
    isGtcOrder: isSet(isGTDOrder),
  });
  logAnalyticsEvent(ANALYTICS_IDS.ORDERBOOK_BUYMORE_SELLMORE, described(order));
}

export function repeatOrder(order: OrderRecord): void {
  openOrderPad({ mode: 'repeat', order });
  logAnalyticsEvent(ANALYTICS_IDS.ORDERBOOK_REPEAT, { ...described(order), orderAction: sideLetter(order) });
}
