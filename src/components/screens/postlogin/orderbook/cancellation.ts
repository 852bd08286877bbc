import type { ServerCall } from '@/services/api/serverCall';
import { type ServerWrite, serverWrite } from '@/services/api/serverWrite';
import { isSet } from '@/utils/flags';
import { fixedPrice, productTypeText } from '@/utils/orders';
import { rmvStreamingFields } from '@/utils/symbols';
import {
  advanceOrderCancel,
  type CancelReply,
  cancelOrder,
  coverCancelOrder,
  gtcCancelOrder,
} from './orderBookCalls';
import type { OrderRecord } from './orderBookRecords';
import { isExit } from './orderRules';

interface Cancellation {
  write: ServerWrite<object, CancelReply>;
  data: object;
}

function by<Data extends object>(
  order: OrderRecord,
  call: ServerCall<Data, CancelReply>,
  data: NoInfer<Data>,
): Cancellation {
  // The row may be the sale that closes the position: that this was cancelled would be the opposite.
  const exit = isExit(order) && `Exit from ${order.symObj.symbol}`;
  const write = serverWrite<object, CancelReply>(call, {
    about: exit || ((_, name) => `Cancellation of ${name}`),
    doneText: ({ msg }) => msg || 'Your request has been received.',
    changes: ['orders', 'holdings', 'funds'],
    blocksBack: true,
    onlyEnds: true,
  });
  return { write, data };
}

/** Each kind of order has its own call for a cancellation. */
export function cancellationOf(order: OrderRecord): Cancellation {
  const { symObj, orderAction, orderType, validity, orderQty, discQty, exchOrdNo, gatewayOrdNo, orderTime } =
    order;
  const productType = productTypeText(order.productType);

  if (isSet(order.isBracketOrder)) {
    return by(order, advanceOrderCancel, {
      symObj: rmvStreamingFields(symObj),
      orderAction,
      orderType: orderType === 'RL' ? 'Limit' : 'Market',
      validity,
      productType,
      discQty,
      trigPrice: fixedPrice(order.trigPrice, symObj.precision),
      modifyOrderDetails: order.bracketOrderDetails?.modifyOrderDetails,
    });
  }
  if (isSet(order.isCoverOrder)) {
    const { slPrice, slTrigPrice } = order.coverOrderDetails?.modifyOrderDetails ?? {};
    return by(order, coverCancelOrder, {
      symObj,
      orderQty,
      orderAction,
      orderType,
      validity,
      productType,
      slPrice,
      slTrigPrice,
      orderTime,
      ClientOrdNo: order.clientOrdNo,
      exchOrdNo,
      gatewayOrdNo,
    });
  }

  const fixed = (price: string) => fixedPrice(price, symObj.precision) || price;
  const terms = {
    productType,
    orderQty,
    discQty,
    price: fixed(order.price),
    trigPrice: fixed(order.trigPrice),
  };
  return isSet(order.isGTDOrder)
    ? by(order, gtcCancelOrder, {
        exchOrdNo,
        gatewayOrdNo,
        orderTime,
        symObj,
        orderAction,
        orderType,
        ...terms,
        isAMO: order.isAMO,
      })
    : by(order, cancelOrder, {
        exchOrdNo,
        orderTime,
        gatewayOrdNo,
        symObj,
        orderAction,
        orderType,
        validity,
        ...terms,
      });
}
