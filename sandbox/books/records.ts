import type { Instrument } from '@sandbox/market/market';
import type { Paise } from './money';

/**
 * What the books store. Amounts are whole paise; prices are rupees on the instrument's tick grid; quantities are
 * units, never lots; moments are milliseconds.
 */

export type Side = 'BUY' | 'SELL';

export type Product = 'DELIVERY' | 'INTRADAY' | 'MTF' | 'CARRYFORWARD' | 'BRACKET ORDER' | 'COVER ORDER';

/** Limit, market, stop-loss limit, stop-loss market. */
export type OrderType = 'RL' | 'RL MKT' | 'SL' | 'SL MKT';

/** What closes the position of a bracket or cover order. A cover order has only the stop-loss. */
export interface Protection {
  stopTrigger: number;
  /** Without one the stop-loss goes to the market. */
  stopPrice?: number;
  target?: number;
  /** The stop-loss follows a favourable price in steps of this size. */
  trail?: number;
}

export interface OrderTerms {
  type: OrderType;
  /** All of it, the filled part too. */
  quantity: number;
  /** The limit; 0 for the market types. */
  price: number;
  /** 0 but for the stop-loss types. */
  trigger: number;
  disclosed: number;
  validity: 'DAY' | 'IOC';
  protection?: Protection;
}

export interface OrderRequest extends Partial<OrderTerms> {
  instrument: Instrument;
  side: Side;
  product: Product;
  type: OrderType;
  quantity: number;
  kind?: 'regular' | 'bracket' | 'cover' | 'goodTill';
  afterMarket?: boolean;
  source?: 'basket' | 'sip';
}

/** `queued` is an after-market order, `waiting` a leg whose parent has bought or sold nothing yet. */
export type OrderStatus = 'queued' | 'waiting' | 'pending' | 'executed' | 'cancelled' | 'rejected';

export interface Order extends OrderTerms, Omit<OrderRequest, keyof OrderTerms> {
  /** Digits; serves as every kind of order number. */
  readonly id: string;
  readonly placedAt: number;
  kind: NonNullable<OrderRequest['kind']>;
  status: OrderStatus;
  /** Why it was cancelled or rejected. */
  reason: string;
  filled: number;
  changedAt: number;
  /** A stop-loss order whose trigger the price has reached. */
  triggered?: boolean;
  /** On the legs of a bracket or cover order. */
  leg?: { parentID: string; role: 'target' | 'stopLoss' | 'squareOff' };
  /** The price from which a trailing stop-loss counts its next step. */
  trailedFrom?: number;
}

export interface Charges {
  brokerage: Paise;
  transactionTax: Paise;
  exchangeFee: Paise;
  stampDuty: Paise;
  gst: Paise;
  total: Paise;
}

export interface Trade {
  readonly id: string;
  /** The books keep only today's orders. */
  readonly orderID: string;
  readonly at: number;
  readonly instrument: Instrument;
  readonly side: Side;
  readonly product: Product;
  readonly quantity: number;
  readonly price: number;
  readonly value: Paise;
  readonly charges: Charges;
}

/** Commodities have a ledger of their own; margin is drawn from both. */
export type Account = 'equity' | 'commodity';

export interface CashEntry {
  readonly id: string;
  readonly at: number;
  /** A settlement is idle money that the broker returned unasked. */
  readonly kind: 'payIn' | 'withdrawal' | 'settlement' | 'fee';
  /** Above 0; only a pay-in adds to the balance. */
  readonly amount: Paise;
  readonly account: Account;
  /** How the money went, such as "UPI", or what the fee is for. */
  readonly note: string;
  /** The payment gateway's own number. */
  readonly reference?: string;
  status: 'done' | 'pending' | 'cancelled' | 'failed';
}

export interface DeclaredPurchase {
  readonly reference: string;
  readonly at: number;
  readonly quantity: number;
  readonly price: number;
}

/** Shares that came from another broker: a discrepancy until the client has declared what they cost. */
export interface Transfer {
  readonly instrument: Instrument;
  readonly at: number;
  readonly quantity: number;
  /** The closing price of that day, which stands in for an undeclared cost. */
  readonly price: number;
  declared: DeclaredPurchase[];
}
