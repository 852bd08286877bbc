import { removeComma } from './numbers';
import type { SeenRow } from './seenRow';
import type { SymbolRecord } from './symbols';

export type OrderAction = 'BUY' | 'SELL';

/** Such as "BUY 5 ARUNVI". */
export function tradeName(order: object): string {
  const { orderAction, orderQty, symObj } = order as Partial<
    Pick<PlacedOrder, 'orderAction' | 'orderQty' | 'symObj'>
  >;
  return [orderAction, orderQty, symObj?.symbol].filter(Boolean).join(' ');
}

/** Limit, market, stop-loss limit, stop-loss market. */
export type OrderType = 'RL' | 'RL MKT' | 'SL' | 'SL MKT';

/** How the calls for bracket orders and baskets spell the order type. */
export type LimitOrMarket = 'Limit' | 'Market';

export type Validity = 'DAY' | 'IOC';

export interface ProductTypeEntry {
  productType: string;
  dispProductType: string;
}

/** Rows carry either the code alone or the code with its display text. */
export type ProductType = string | ProductTypeEntry;

/** Empty if the row has none. */
export function productTypeText(type: ProductType | undefined): string {
  return (typeof type === 'string' ? type : type?.productType) ?? '';
}

/** A price as it is sent: without separators, with the symbol's decimals. Empty if it is no number. */
export function fixedPrice(price: string | number | undefined, precision: string): string {
  const amount = typeof price === 'string' ? removeComma(price) : price;
  return amount !== undefined && Number.isFinite(amount) ? amount.toFixed(Number(precision)) : '';
}

/** The exit legs of a bracket order; a cover order has the first two. */
export interface LegPrices {
  slPrice: string;
  slTrigPrice: string;
  profitPrice?: string;
  trailingSl?: string;
}

/** Whether the exchange moves the stop-loss after the price. */
export const isTrailing = (legs: LegPrices | undefined): boolean => removeComma(legs?.trailingSl) > 0;

/** The current legs, and which can change. Sent back whole, with any other members that the server has added. */
export interface ModifyOrderDetails extends LegPrices {
  price: string;
  isMainOrderModifiable: string;
  isSLOrderModifialble: string;
  isTargetOrderModifiable?: string;
  isTrailingSLModifiable?: string;
}

export interface PlacedLegs {
  modifyOrderDetails: ModifyOrderDetails;
  legOrderShortDesc: LegPrices;
}

/** What the order pad reads of a row of the order book: display texts, and flags that are set when "true". */
export interface PlacedOrder {
  symObj: SymbolRecord;
  orderAction: OrderAction;
  orderType: string;
  validity: string;
  productType: ProductType;
  orderQty: string;
  pendingQty: string;
  discQty: string;
  price: string;
  trigPrice: string;
  ltp: string;
  exchOrdNo: string;
  gatewayOrdNo: string;
  orderTime: string;
  isAMO: string;
  isGTDOrder: string;
  isBracketOrder: string;
  isCoverOrder: string;
  dispStatus?: string;
  isModifiable?: string;
  /** The main order's side, where the row shows one of its legs. */
  bracketOrderAction?: OrderAction;
  coverOrderAction?: OrderAction;
  bracketOrderDetails?: PlacedLegs;
  coverOrderDetails?: PlacedLegs;
}

interface NewOrderDraft {
  mode: 'new';
  symbolObj: SymbolRecord;
  orderAction: OrderAction;
  /** Of a tapped depth row. Default: the last traded price. */
  price?: string | number;
  /** These two determine the tab that is opened, and the product type if the tab offers it. */
  productType?: ProductType;
  isGtcOrder?: boolean;
}

type Quantity = string | number;

/** What the order pad reads of a position or holding: its side and quantities. Some are bought with borrowed money. */
export interface ClosableRow {
  /** The side of the order that closes it. */
  toConvertAction: OrderAction;
  Qty: Quantity;
  nrmlQty?: Quantity;
  mtfQty?: Quantity;
}

export interface SquareOffDraft {
  mode: 'squareOff';
  symbolObj: SymbolRecord;
  /** The side that closes the position. */
  orderAction: OrderAction;
  orderType: string;
  validity: string;
  productType: ProductType;
  /** Set when only the financed part of a holding is sold. */
  mtfProductType?: ProductType;
  /** The quantity to close, and which of the row's it is. */
  pendingQty: string;
  closes: 'Qty' | 'nrmlQty' | 'mtfQty';
  on: SeenRow;
}

/** What the order pad is opened with. `on` is the order or position that the client acts on. */
export type OrderDraft =
  | NewOrderDraft
  | SquareOffDraft
  | { mode: 'modify'; order: PlacedOrder; on: SeenRow }
  | { mode: 'repeat'; order: PlacedOrder };
