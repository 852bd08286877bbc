import type { ModifyOrderDetails, OrderAction, PlacedLegs, PlacedOrder } from '@/utils/orders';

/** The server sends figures as display texts. Its flags are set only when they are exactly "true". */

export type OrderStatusText = 'All Orders' | 'Pending' | 'Executed' | 'Cancelled' | 'GTC';

export interface OrderCounts {
  pendingCount?: string;
  executedCount?: string;
  cancelledCount?: string;
  gtcCount?: string;
}

export interface OrderBookReply extends OrderCounts {
  orders: OrderRecord[];
}

export interface OrderRecord extends PlacedOrder {
  /** "Pending", "Executed" or "Cancelled". With any other, no action is possible. */
  status: string;
  tradeQty: string;
  avgPrice: string;
  tradedValue: string;
  orderValue: string;
  changePercent: string;
  orderID: string;
  clientOrdNo: string;
  dispOrderTime?: string;
  exchOrderTime: string;
  exchOrderDate: string;
  dispOrderType: string;
  isBracketProfitOrder?: string;
  isBracketStopLossOrder?: string;
  isBasketOrder?: string;
  isModifiable?: string;
  isCancellable?: string;
  isBuyMore?: string;
  isSellMore?: string;
  isRepeatOrder?: string;
  /** The cancellation closes a position: see `isExit`. */
  exitOption?: string;
  convertOption?: string;
  /** Why it was cancelled or rejected. */
  reason?: string;
  tradeSummary?: TradeSummaryEntry[];
  bracketOrderDetails?: BracketCoverDetails;
  coverOrderDetails?: BracketCoverDetails;
}

export interface BracketCoverDetails extends PlacedLegs {
  isLegOrderCancelled?: string;
  legOrderDetails?: OrderLeg[];
  cancelledOrderDetails?: OrderLeg[];
  modifyOrderDetails: ModifyOrderDetails & { convertProductTypes?: string[] };
}

export interface OrderLeg {
  /** "MAIN ORDER", "TARGET ORDER", "STOPLOSS ORDER" or "SQUARE OFF ORDER"; no other is shown. */
  legOrderType: string;
  dispLegOrderType?: string;
  dispStatus?: string;
  orderAction: OrderAction;
  avgPrice?: string;
  tradedValue?: string;
  orderValue?: string;
  orderID?: string;
  dispOrderTime?: string;
  exchOrderTime?: string;
  profitPrice?: string;
  slPrice?: string;
  slTrigPrice?: string;
  trailingSl?: string;
}

export interface TradeSummaryEntry {
  orderTime: string;
  detail: string;
  showID?: string;
  tradeOrdID?: string;
}
