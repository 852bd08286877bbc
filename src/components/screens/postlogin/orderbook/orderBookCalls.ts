import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import type { LimitOrMarket, ModifyOrderDetails, OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import type { OrderBookReply, OrderStatusText } from './orderBookRecords';

export const getOrderBook = serverCall<{ status: OrderStatusText }, OrderBookReply>(URL_PATHS.ORDER_BOOK, {
  encrypted: true,
  needs: { orders: [{ symObj: {} }] },
});

export interface CancelReply {
  msg?: string;
}

interface Cancelled {
  symObj: SymbolRecord;
  orderAction: OrderAction;
  productType: string;
}

/** Identifies all orders except bracket orders, which have `modifyOrderDetails` for that. */
interface Numbered extends Cancelled {
  orderType: string;
  exchOrdNo: string;
  gatewayOrdNo: string;
  orderTime: string;
  orderQty: string;
}

interface Priced extends Numbered {
  discQty: string;
  price: string;
  trigPrice: string;
}

export const cancelOrder = serverCall<Priced & { validity: string }, CancelReply>(URL_PATHS.CANCEL_ORDER, {
  encrypted: true,
});

export const gtcCancelOrder = serverCall<Priced & { isAMO: string }, CancelReply>(URL_PATHS.GTC_CANCEL_ORDER);

export const coverCancelOrder = serverCall<
  Numbered & { validity: string; slPrice?: string; slTrigPrice?: string; ClientOrdNo: string },
  CancelReply
>(URL_PATHS.CANCEL_COVER_ORDER);

export const advanceOrderCancel = serverCall<
  Cancelled & {
    orderType: LimitOrMarket;
    validity: string;
    discQty: string;
    trigPrice: string;
    modifyOrderDetails?: ModifyOrderDetails;
  },
  CancelReply
>(URL_PATHS.BRACKET_CANCEL_ORDER);
