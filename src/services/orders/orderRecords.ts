import type { FlagText } from '@/services/api/serverCall';
import type { ProductTypeEntry } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

/** In the order of the pad's tabs. */
export const ORDER_KINDS = ['REGULAR', 'COVER', 'BRACKET', 'GTC'] as const;
export type OrderKind = (typeof ORDER_KINDS)[number];

export type OrderTypeWord = 'Normal' | 'StopLoss' | 'Market' | 'Limit';

/** What an exchange allows for a symbol. */
export interface ExchangeDetails {
  symObj: SymbolRecord;
  productType: Partial<Record<OrderKind, ProductTypeEntry[]>>;
  /** By product type, and under "GTC" for good-till orders. */
  orderTypeProps?: Record<string, OrderTypeWord[]>;
  showDiscQty?: FlagText;
  /** The minimum share of an order that must be disclosed, in percent. */
  discPer?: string;
  /** Any text but "false" means that quantities are in lots. */
  showLot?: string;
  isCaution?: FlagText;
  cautionMsg?: string;
}

export interface OrderPadDetailsReply {
  orderAllowed: FlagText;
  reason?: string;
  showOrderMargin: FlagText;
  isEquity: FlagText;
  associateExch?: string[];
  exchProps: Record<string, ExchangeDetails>;
  isAMO: FlagText;
  /** Whether prices must lie between the circuit limits. */
  validateDPR?: Partial<Record<OrderKind, FlagText>>;
  /** "True", with a capital, if the client has given a power of attorney. */
  isPOAUser: string;
}

/** Display texts. */
export interface PriceRange {
  low: string;
  high: string;
}

interface StopLossRanges {
  slPrice: PriceRange;
  slTrigPrice: PriceRange;
  productType: string;
}

export interface BracketOrderRanges extends StopLossRanges {
  profitPrice: PriceRange;
}

/** Sent by the server with a cover order's ranges, and sent back with the order. `firstLegPrice` is the only price. */
export interface CoverTerms {
  expiryDate: string;
  strikePriceValue: string;
  basePrice: string;
  firstLegPrice: string;
}

export interface CoverOrderRanges extends StopLossRanges, CoverTerms {}

export interface OrderResult {
  action: 'OK' | 'REJECTED' | 'IN_QUEUE';
  /** The title. */
  status: string;
  orderDetails?: string;
}

/** For a client who doesn't see the result page. */
export const resultText = ({ status, orderDetails }: OrderResult): string =>
  [status, orderDetails].filter(Boolean).join('. ');
