import { URL_PATHS } from '@/constants/urlPaths';
import { type Empty, type FlagText, serverCall } from '@/services/api/serverCall';
import type { LimitOrMarket, ModifyOrderDetails, OrderAction, OrderType, Validity } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import type {
  BracketOrderRanges,
  CoverOrderRanges,
  CoverTerms,
  OrderPadDetailsReply,
  OrderResult,
} from './orderRecords';

export interface NewOrderQuery {
  symObj: SymbolRecord;
  isBasketOrder: FlagText;
}

interface ChangeQuery {
  symObj: SymbolRecord;
  forModifyOrder: boolean;
  forSquareOffOrder: boolean;
  orderInfo: { orderType: string; orderAction: OrderAction; productType: string; isAMO: string };
}

export type DetailsQuery = NewOrderQuery | ChangeQuery;

export const orderpadDetails = serverCall<DetailsQuery, OrderPadDetailsReply>(
  URL_PATHS.ORDERPAD_EXCH_DETAILS,
);

/** For an item of a basket. */
export const orderpadExchDetails = serverCall<NewOrderQuery, OrderPadDetailsReply>(
  URL_PATHS.ORDERPAD_EXCH_DETAILS_V3,
);

interface TradedSymbol {
  symObj: SymbolRecord;
  productType: string;
  orderAction: OrderAction;
}

export interface RangePrices {
  price: string;
  slPrice: string;
  slTrigPrice: string;
}

const RANGE = { low: 'text', high: 'text' } as const;

export const advanceOrderPadDetails = serverCall<
  TradedSymbol & { bracketOrderDetails: RangePrices },
  BracketOrderRanges
>(URL_PATHS.GET_ADVANCE_ORDERPAD, { needs: { slPrice: RANGE, slTrigPrice: RANGE, profitPrice: RANGE } });

/** Checks whether a cover order is allowed. */
export const coverOrderDetails = serverCall<TradedSymbol & { price: string }, Empty>(
  URL_PATHS.GET_COVER_ORDER_DETAILS,
);

export const coverOrderRanges = serverCall<
  TradedSymbol & { coverOrderDetails: RangePrices },
  CoverOrderRanges
>(URL_PATHS.GET_COVER_ORDER_RANGES, { needs: { slPrice: RANGE, slTrigPrice: RANGE, firstLegPrice: 'text' } });

interface Costing {
  symObj: Pick<SymbolRecord, 'symbolToken'>;
  orderAction: OrderAction;
  price: string;
  productType: string;
}

export interface MarginQuery extends Costing {
  /** Unlike an order, this call spells out "LMT". */
  orderType: `${'RL' | 'SL'} ${'LMT' | 'MKT'}`;
  orderQty: string;
  /** Of the order that is modified, or else empty. */
  oldPrice: string;
  oldQuantity: string;
}

export const getOrderMarginRequest = serverCall<MarginQuery, { requiredMargin?: string }>(
  URL_PATHS.ORDER_MARGIN_INFO,
);

/** Returns the address of a page with the charges, in the dark or the light theme. */
export const brokerageInfo = serverCall<
  Costing & { orderType: OrderType; Qty: string; theme: 'D' | 'L' },
  { url?: string }
>(URL_PATHS.BROKERAGE_INFO);

export interface OrderTerms extends TradedSymbol {
  orderQty: string;
}

/** Identifies the order that is modified. */
export interface OrderIds {
  exchOrdNo: string;
  orderTime: string;
  gatewayOrdNo: string;
}

export interface RegularTerms extends OrderTerms {
  orderType: OrderType;
  validity: Validity;
  discQty: string;
  price: string;
  trigPrice: string;
}

export interface BracketTerms extends OrderTerms, RangePrices {
  orderType: LimitOrMarket;
  validity: Validity;
  profitPrice: string;
  trailingSl: string;
}

export interface CoverOrderTerms extends OrderTerms, CoverTerms {
  orderType: OrderType;
  validity: Validity;
  slPrice: string;
  slTrigPrice: string;
}

export interface GtcTerms extends OrderTerms {
  orderType: OrderType;
  isAMO: FlagText;
  /** The target. */
  price: string;
}

interface Legs {
  modifyOrderDetails: ModifyOrderDetails | undefined;
}

const placement = <Data>(path: string, encrypted = false) =>
  serverCall<Data, OrderResult>(path, { encrypted, needs: { action: 'text' } });

export const newOrder = placement<RegularTerms & { isAMO: FlagText }>(URL_PATHS.NEW_ORDER, true);
export const modifyOrder = placement<OrderIds & RegularTerms>(URL_PATHS.MODIFY_ORDER, true);
export const advanceNewOrder = placement<BracketTerms>(URL_PATHS.BRACKET_NEW_ORDER);
export const advanceModifyOrder = placement<BracketTerms & Legs>(URL_PATHS.BRACKET_MODIFY_ORDER);
export const newCoverOrder = placement<CoverOrderTerms>(URL_PATHS.NEW_COVER_ORDER);
export const coverModifyOrder = placement<CoverOrderTerms & Legs>(URL_PATHS.MODIFY_COVER_ORDER);
export const gtcNewOrder = placement<GtcTerms>(URL_PATHS.GTC_NEW_ORDER);
export const gtcModifyOrder = placement<OrderIds & GtcTerms & { discQty: string }>(
  URL_PATHS.GTC_MODIFY_ORDER,
);
