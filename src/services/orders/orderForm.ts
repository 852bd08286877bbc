import { CONSTANT_VALUES } from '@/constants/values';
import { removeComma } from '@/utils/numbers';
import {
  isTrailing,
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
  /** Not typed, but taken from the server's range. */
  slPrice: '',
  bracketTrigger: '',
  coverTrigger: '',
  trailing: '',
  gtcTarget: '',
};

/** Shown in the price field of a basket item without a price. */
export const NO_PRICE = '0.00';

export type OrderField = keyof typeof EMPTY_FIELDS;

/** The server's ranges for the legs. `key` is the `rangeKey` for which they were loaded. */
export interface LegRanges {
  key: string;
  bracket?: BracketOrderRanges;
  cover?: CoverOrderRanges;
}

/** An order that is being entered. Immutable: every event returns a new form, or the same one if nothing changes. */
export interface OrderForm {
  /** Repeating an order counts as `new`. */
  mode: 'new' | 'modify' | 'squareOff';
  /** Set if the order isn't placed but saved in a basket: as a new item or in place of an old one. */
  basketItem?: 'added' | 'changed';
  /** On the chosen exchange. */
  symbol: SymbolRecord;
  details?: OrderPadDetailsReply;
  /** The client's latest choices. They are opened again wherever they are offered. */
  preferredTab: OrderKind;
  preferredType: string;
  tab: OrderKind;
  side: OrderAction;
  /** Empty until the details have loaded. */
  productType: ProductType;
  market: boolean;
  stopLoss: boolean;
  ioc: boolean;
  values: Record<OrderField, string>;
  errors: Partial<Record<OrderField, string>>;
  /** The quantity is one lot of the chosen exchange, until the client enters another. */
  followsLot: boolean;
  /** The next last traded price is put into the price field. */
  awaitsPrice: boolean;
  /** The last price that was put there. */
  filledPrice?: string;
  /** Restored when "Market" is unticked. For a basket item it is never a typed price. */
  limitPrice: string;
  /** The last price when the good-till target was entered. */
  gtcReference?: number;
  ranges?: LegRanges;
  /** The order that is modified, and its legs. */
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

export function isInLots(form: OrderForm): boolean {
  const showLot = exchangeOf(form)?.showLot;
  return Boolean(showLot) && showLot !== 'false';
}

export function kindOfProduct(productType: ProductType | undefined, goodTill: boolean): OrderKind {
  const code = productTypeText(productType);
  if (code === CONSTANT_VALUES.BRACKET_ORDER) return 'BRACKET';
  if (code === CONSTANT_VALUES.COVER_ORDER) return 'COVER';
  return goodTill ? 'GTC' : 'REGULAR';
}

/** Determines the checks and the call. A position is always closed by a regular order. */
export function kindOf({ mode, productType, tab }: OrderForm): OrderKind {
  return mode === 'squareOff' ? 'REGULAR' : kindOfProduct(productType, tab === 'GTC');
}

/** The field with the price at which the client orders. */
export const priceField = (form: OrderForm) => (kindOf(form) === 'GTC' ? 'gtcTarget' : 'price');

export function hasLegs(form: OrderForm): boolean {
  return kindOf(form) === 'BRACKET' || kindOf(form) === 'COVER';
}

/** The product types of a tab on the chosen exchange. One without its code can't be ordered. */
export function exchangeTypes(form: OrderForm, tab: OrderKind): ProductTypeEntry[] {
  return exchangeOf(form)?.productType[tab]?.filter(({ productType }) => productType) ?? [];
}

export function offeredTabs(form: OrderForm): OrderKind[] {
  if (!exchangeOf(form)) return [];
  if (form.mode !== 'new') return [form.tab];
  // A repeated order keeps its tab even if the exchange no longer offers it.
  return ORDER_KINDS.filter(
    (kind) => exchangeTypes(form, kind).length > 0 || (kind === form.tab && form.productType),
  );
}

/** The tab's product types. The form's own type is always included: at the end, so that the others don't move. */
export function offeredProductTypes(form: OrderForm, tab: OrderKind): ProductTypeEntry[] {
  const { mode, productType } = form;
  const code = productTypeText(productType);
  const isOwn = (type: ProductTypeEntry) => type.productType === code;
  const lists = exchangeOf(form)?.productType ?? {};
  const offered = mode === 'new' ? exchangeTypes(form, tab) : [];
  if (!code || tab !== form.tab || offered.some(isOwn)) return offered;
  const own = typeof productType === 'string' ? Object.values(lists).flat().find(isOwn) : productType;
  return [...offered, own ?? { productType: code, dispProductType: code }];
}

export function orderTypeOf({ stopLoss, market }: OrderForm): OrderType {
  if (stopLoss) return market ? 'SL MKT' : 'SL';
  return market ? 'RL MKT' : 'RL';
}

/** The value that the exchange prescribes for each of the two switches, or undefined if the client can choose. */
export function forcedChoices(form: OrderForm): { market?: boolean; stopLoss?: boolean } {
  if (form.basketItem) return {};
  const key = form.tab === 'GTC' && form.mode === 'new' ? 'GTC' : productTypeText(form.productType);
  const words = exchangeOf(form)?.orderTypeProps?.[key] ?? [];
  const forced = (on: OrderTypeWord, off: OrderTypeWord) =>
    words.includes(on) === words.includes(off) ? undefined : words.includes(on);
  return {
    market: kindOf(form) === 'BRACKET' ? false : forced('Market', 'Limit'),
    // In bracket and cover orders only the stop-loss leg has a trigger.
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

/** In a partly executed bracket or cover order, only some legs can still change. */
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
        legs.isSLOrderModifialble === 'true' && legs.isTrailingSLModifiable === 'true' && isTrailing(legs)
      );
    default:
      return legs.isMainOrderModifiable === 'true';
  }
}

/** Identifies what the legs' ranges depend on. Undefined if the order has none. */
export function rangeKey(form: OrderForm): string | undefined {
  const price = removeComma(form.values.price);
  // An executed main order may have been a market order, without a price.
  const isPriced = price > 0 || form.market || !mayChange(form, 'price');
  if (!form.details || !hasLegs(form) || !isPriced) return undefined;
  return [form.symbol.symbolToken, kindOf(form), form.side, price].join();
}

/** The ranges, unless they were loaded for another product type, side or price. */
export function currentRanges(form: OrderForm): LegRanges | undefined {
  return form.ranges?.key === rangeKey(form) ? form.ranges : undefined;
}

/** Whether these ranges, and the price that is sent with them, belong to the client's limit. */
export function isForPrice({ firstLegPrice }: CoverOrderRanges, { market, values }: OrderForm): boolean {
  return market || removeComma(firstLegPrice) === removeComma(values.price);
}

/** How far the good-till target lies from the last price, in percent. */
export function targetPercentage({ values, gtcReference }: OrderForm): string {
  const percentage = gtcReference
    ? ((removeComma(values.gtcTarget) - gtcReference) / gtcReference) * 100
    : NaN;
  return Number.isFinite(percentage) ? percentage.toFixed(2) : '0';
}
