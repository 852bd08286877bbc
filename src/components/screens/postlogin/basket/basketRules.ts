import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { CONSTANT_VALUES } from '@/constants/values';
import type { OrderForm } from '@/services/orders/orderForm';
import { isNameText } from '@/services/watchlists/watchlistRules';
import { configNumber } from '@/utils/appConfig';
import { fixedPrice, productTypeText } from '@/utils/orders';
import type {
  BasketOrderResult,
  BasketRecord,
  BasketSymbol,
  EdisValidationResponse,
  WrittenItem,
} from './basketRecords';

export const LONGEST_NEW_NAME = 20;
export const LONGEST_EDITED_NAME = 15;

/** What a name field holds after a change. A name that is too long already can still be shortened. */
export function typedName(held: string, typed: string, longest: number): string {
  return isNameText(typed) && (typed.length <= longest || typed.length < held.length) ? typed : held;
}

export function isNameTaken(name: string, baskets: readonly BasketRecord[]): boolean {
  return baskets.some(({ basketName }) => basketName.toLowerCase() === name.trim().toLowerCase());
}

export const mostItems = () => configNumber(CONFIG_MESSAGES_KEY.MAX_BASKET_SYMBOL_COUNT, undefined);

function whyFull(count: number, most: number | undefined, things: string): string | undefined {
  if (most === undefined || count < most) return undefined;
  return `Maximum ${most} ${things} can be allowed to add in a group`;
}

export const whyNoMoreItems = (items: readonly unknown[]) => whyFull(items.length, mostItems(), 'symbols');

export const whyNoMoreBaskets = (baskets: readonly unknown[]) =>
  whyFull(baskets.length, configNumber(CONFIG_MESSAGES_KEY.MAX_BASKET_COUNT, undefined), 'baskets');

// The lists that changes send. Whatever isn't changed goes back exactly as it came.

type Items = readonly BasketSymbol[];

export const withClone = (items: Items, item: BasketSymbol): Items => [item, ...items];

export const without = (items: Items, index: number): Items => items.filter((_, at) => at !== index);

export function withAdded(items: Items, form: OrderForm): WrittenItem[] {
  return [{ symObj: { symbolToken: form.symbol.symbolToken }, ...termsOf(form) }, ...items];
}

export function withReplaced(items: Items, index: number, form: OrderForm): WrittenItem[] {
  return items.map((item, at) => (at === index ? { ...item, symObj: form.symbol, ...termsOf(form) } : item));
}

function termsOf({ side, market, productType, values, symbol }: OrderForm) {
  return {
    orderAction: side,
    orderType: market ? CONSTANT_VALUES.MARKET_TXT : CONSTANT_VALUES.LIMIT_TXT,
    productType: productTypeText(productType),
    orderQty: values.quantity,
    price: fixedPrice(market ? 0 : values.price, symbol.precision),
  };
}

/** The service names only symbols; of their items it is the sales of holdings that need the depository. */
export function awaitsAuthorisation(item: BasketSymbol, check: EdisValidationResponse | undefined): boolean {
  return (
    item.orderAction === 'SELL' &&
    ['DELIVERY', 'delivery'].includes(item.productType) &&
    Array.isArray(check?.symbolList) &&
    check.symbolList.some(({ symObj }) => symObj?.symbolToken === item.symObj.symbolToken)
  );
}

export function submittedText({ action, orderCount }: Partial<BasketOrderResult>): string {
  return action === CONSTANT_VALUES.OK_TXT && orderCount ? `${orderCount} items has been submitted` : '';
}
