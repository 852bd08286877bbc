import type { Instrument } from '@sandbox/market/market';
import type { Paise } from './money';

/**
 * The records in the books. Amounts are in paise, prices in rupees, quantities in units (not lots), and times in
 * milliseconds.
 */

export type Side = 'BUY' | 'SELL';

export type Product = 'DELIVERY' | 'INTRADAY' | 'MTF' | 'CARRYFORWARD' | 'BRACKET ORDER' | 'COVER ORDER';

/** Limit, market, stop-loss limit, stop-loss market. */
export type OrderType = 'RL' | 'RL MKT' | 'SL' | 'SL MKT';

/** The legs of a bracket or cover order. A cover order has only the stop-loss. */
export interface Protection {
  stopTrigger: number;
  /** Without it, the stop-loss is a market order. */
  stopPrice?: number;
  target?: number;
  /** The step of a trailing stop-loss. */
  trail?: number;
}

export interface OrderTerms {
  type: OrderType;
  /** The total quantity, including the executed part. */
  quantity: number;
  /** The limit; 0 for the market types. */
  price: number;
  /** 0 except for stop-loss types. */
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

/** `queued`: an after-market order. `waiting`: a leg whose parent isn't executed yet. */
export type OrderStatus = 'queued' | 'waiting' | 'pending' | 'executed' | 'cancelled' | 'rejected';

export interface Order extends OrderTerms, Omit<OrderRequest, keyof OrderTerms> {
  /** Digits. Used for all kinds of order numbers. */
  readonly id: string;
  readonly placedAt: number;
  kind: NonNullable<OrderRequest['kind']>;
  status: OrderStatus;
  /** Why it was cancelled or rejected. */
  reason: string;
  filled: number;
  changedAt: number;
  /** The price has reached the trigger of this stop-loss order. */
  triggered?: boolean;
  /** On the legs of a bracket or cover order. */
  leg?: { parentID: string; role: 'target' | 'stopLoss' | 'squareOff' };
  /** The price at the last step of a trailing stop-loss. */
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
  /** `settlement`: the broker has returned unused money automatically. */
  readonly kind: 'payIn' | 'withdrawal' | 'settlement' | 'fee';
  /** Always positive, though only a pay-in adds to the balance. */
  readonly amount: Paise;
  readonly account: Account;
  /** The payment mode, such as "UPI", or the reason for a fee. */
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

/** Shares that were transferred from another broker. A discrepancy until the client has declared their cost. */
export interface Transfer {
  readonly instrument: Instrument;
  readonly at: number;
  readonly quantity: number;
  /** The closing price of that day, which stands in for an undeclared cost. */
  readonly price: number;
  declared: DeclaredPurchase[];
}
