import { CONSTANT_VALUES } from '@/constants/values';
import { removeComma } from '@/utils/numbers';
import {
  type ModifyOrderDetails,
  type OrderAction,
  type OrderType,
  type PlacedOrder,
  type ProductType,
  type ProductTypeEntry,
  productTypeText,
} from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import {
  type BracketOrderRanges,
  type CoverOrderRanges,
  type ExchangeDetails,
  ORDER_KINDS,
  type OrderKind,
  type OrderPadDetailsReply,
  type OrderTypeWord,
} from './orderRecords';

export const EMPTY_FIELDS = {
  quantity: '',
  price: '',
  /** Of a stop-loss order; the legs of bracket and cover orders have their own. */
  trigger: '',
  discQty: '',
  target: '',
  /** Never typed: it is taken from the server's range. */
  slPrice: '',
  bracketTrigger: '',
  coverTrigger: '',
  trailing: '',
  gtcTarget: '',
};

/** In the price field of a basket's item that has no price, or none yet. */
export const NO_PRICE = '0.00';

export type OrderField = keyof typeof EMPTY_FIELDS;

/** The server's ranges with the question that they answer. */
export interface LegRanges {
  key: string;
  bracket?: BracketOrderRanges;
  cover?: CoverOrderRanges;
}

/** An order being entered. Every event makes a new record of it, or hands back the same one. */
export interface OrderForm {
  /** A repeat is a new order that starts filled in. */
  mode: 'new' | 'modify' | 'squareOff';
  /** A new order that isn't placed but kept in a basket, where it is put first or replaces an item. */
  basketItem?: 'added' | 'changed';
  /** On the chosen exchange. */
  symbol: SymbolRecord;
  /** Stays that of the exchange on which the form was opened, except for a basket's item. */
  lot: Pick<SymbolRecord, 'lotSize' | 'dispLotSize'>;
  details?: OrderPadDetailsReply;
  /** The tab to open on, where the exchange offers it. */
  preferredTab: OrderKind;
  tab: OrderKind;
  side: OrderAction;
  /** Empty until the details have named the choices. */
  productType: ProductType;
  market: boolean;
  stopLoss: boolean;
  ioc: boolean;
  values: Record<OrderField, string>;
  errors: Partial<Record<OrderField, string>>;
  /** The next last price goes into the price field. */
  awaitsPrice: boolean;
  /** The last price that went there. */
  filledPrice?: string;
  /** What unticking "Market" brings back. For a basket's item it is never a typed price. */
  limitPrice: string;
  /** The last price when the good-till target was given. */
  gtcReference?: number;
  ranges?: LegRanges;
  /** The order being modified, and its legs. */
  placed?: PlacedOrder;
  placedLegs?: ModifyOrderDetails;
}

export function withValues(form: OrderForm, values: Partial<OrderForm['values']>): OrderForm {
  return { ...form, values: { ...form.values, ...values } };
}

export function withError(form: OrderForm, field: OrderField, message: string): OrderForm {
  return { ...form, errors: { ...form.errors, [field]: message } };
}

export function withoutErrors(form: OrderForm, ...fields: OrderField[]): OrderForm {
  const kept = Object.entries(form.errors).filter(([field]) => !fields.includes(field as OrderField));
  return { ...form, errors: Object.fromEntries(kept) };
}

export function exchangeOf({ details, symbol }: OrderForm): ExchangeDetails | undefined {
  return details?.exchProps[symbol.exch];
}

export function kindOfProduct(productType: ProductType | undefined, goodTill: boolean): OrderKind {
  const code = productType && productTypeText(productType);
  if (code === CONSTANT_VALUES.BRACKET_ORDER) return 'BRACKET';
  if (code === CONSTANT_VALUES.COVER_ORDER) return 'COVER';
  return goodTill ? 'GTC' : 'REGULAR';
}

/** Decides the checks and the call. A position is closed by a regular order, however it was opened. */
export function kindOf({ mode, productType, tab }: OrderForm): OrderKind {
  return mode === 'squareOff' ? 'REGULAR' : kindOfProduct(productType, tab === 'GTC');
}

export function hasLegs(form: OrderForm): boolean {
  return kindOf(form) === 'BRACKET' || kindOf(form) === 'COVER';
}

export function offeredTabs(form: OrderForm): OrderKind[] {
  const exchange = exchangeOf(form);
  if (!exchange) return [];
  if (form.mode !== 'new') return [form.tab];
  // An order that is repeated keeps its tab even when the exchange no longer offers it.
  return ORDER_KINDS.filter(
    (kind) => exchange.productType[kind]?.length || (kind === form.tab && form.productType),
  );
}

/** The form's own type is among its tab's choices, offered or not: last, so that leaving it moves no other. */
export function offeredProductTypes(form: OrderForm, tab: OrderKind): ProductTypeEntry[] {
  const { mode, productType } = form;
  const code = productTypeText(productType);
  const isOwn = (type: ProductTypeEntry) => type.productType === code;
  const lists = exchangeOf(form)?.productType ?? {};
  const offered = mode === 'new' ? (lists[tab] ?? []) : [];
  if (!code || tab !== form.tab || offered.some(isOwn)) return offered;
  const own = typeof productType === 'string' ? Object.values(lists).flat().find(isOwn) : productType;
  return [...offered, own ?? { productType: code, dispProductType: code }];
}

export function orderTypeOf({ stopLoss, market }: OrderForm): OrderType {
  if (stopLoss) return market ? 'SL MKT' : 'SL';
  return market ? 'RL MKT' : 'RL';
}

/** For each of the two switches: the position that the exchange holds it in, or undefined when it is free. */
export function forcedChoices(form: OrderForm): { market?: boolean; stopLoss?: boolean } {
  if (form.basketItem) return {};
  const key = form.tab === 'GTC' && form.mode === 'new' ? 'GTC' : productTypeText(form.productType);
  const words = exchangeOf(form)?.orderTypeProps?.[key] ?? [];
  const forced = (on: OrderTypeWord, off: OrderTypeWord) =>
    words.includes(on) === words.includes(off) ? undefined : words.includes(on);
  return {
    market: kindOf(form) === 'BRACKET' ? false : forced('Market', 'Limit'),
    // The requests of bracket and cover orders carry no trigger but that of their stop-loss leg.
    stopLoss: hasLegs(form) ? false : forced('StopLoss', 'Normal'),
  };
}

export function offersDiscQty(form: OrderForm): boolean {
  return form.tab === 'REGULAR' && exchangeOf(form)?.showDiscQty === 'true';
}

export function cautionOf(form: OrderForm): string | undefined {
  const exchange = exchangeOf(form);
  return exchange?.isCaution === 'true' ? (exchange.cautionMsg ?? '') : undefined;
}

/** Of a bracket or cover order that is partly executed, only some legs may still change. */
export function mayChange({ placedLegs: legs }: OrderForm, field: OrderField): boolean {
  if (!legs) return true;
  switch (field) {
    case 'target':
      return legs.isTargetOrderModifiable === 'true';
    case 'slPrice':
    case 'bracketTrigger':
    case 'coverTrigger':
      return legs.isSLOrderModifialble === 'true';
    case 'trailing':
      return (
        legs.isSLOrderModifialble === 'true' &&
        legs.isTrailingSLModifiable === 'true' &&
        removeComma(legs.trailingSl ?? '') > 0
      );
    default:
      return legs.isMainOrderModifiable === 'true';
  }
}

/** What the legs' ranges depend on. Undefined when there is nothing to ask. */
export function rangeKey(form: OrderForm): string | undefined {
  const price = removeComma(form.values.price);
  if (!form.details || !hasLegs(form) || !(price > 0 || form.market)) return undefined;
  return [form.symbol.symbolToken, kindOf(form), form.side, price].join();
}

/** Ranges for another product type, side or price are none. */
export function currentRanges(form: OrderForm): LegRanges | undefined {
  return form.ranges?.key === rangeKey(form) ? form.ranges : undefined;
}

/** How far the good-till target lies from the last price, in percent. */
export function targetPercentage({ values, gtcReference }: OrderForm): string {
  const percentage = gtcReference
    ? ((removeComma(values.gtcTarget) - gtcReference) / gtcReference) * 100
    : NaN;
  return Number.isFinite(percentage) ? percentage.toFixed(2) : '0';
}
