import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { CONSTANT_VALUES } from '@/constants/values';
import { NotSent } from '@/services/api/serverWrite';
import type { OrderForm } from '@/services/orders/orderForm';
import type { ItemTerms } from '@/services/orders/startForm';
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

/** The text of the name field after a change. A name that is already too long can only get shorter. */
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

// Each change is applied to the newest list. Unchanged items are sent back exactly as they were received.

type Items = readonly BasketSymbol[];

/** An item has no ID, and its position may change, so its terms identify it. */
export const itemKey = ({ symObj, orderAction, orderType, productType, orderQty, price }: BasketSymbol) =>
  [symObj.symbolToken, orderAction, orderType, productType, orderQty, price].join('|');

export const isSameBasket = (one: Items, other: Items): boolean =>
  one.map(itemKey).join() === other.map(itemKey).join();

/** An item of the displayed list. `twins` is the number of equal items before it. */
export interface ChosenItem {
  item: BasketSymbol;
  twins: number;
}

const placesOf = (item: BasketSymbol, items: Items) =>
  items.flatMap((other, at) => (itemKey(other) === itemKey(item) ? at : []));

export const chosenItem = (items: Items, index: number): ChosenItem => {
  const item = items[index] as BasketSymbol;
  return { item, twins: placesOf(item, items).indexOf(index) };
};

function placeOf({ item, twins }: ChosenItem, items: Items): number {
  const places = placesOf(item, items);
  const place = places[twins] ?? places[0];
  if (place === undefined) throw new NotSent('changed');
  return place;
}

function roomier(items: Items): Items {
  const refusal = whyNoMoreItems(items);
  if (refusal) throw new NotSent('changed', refusal);
  return items;
}

export const withClone =
  (chosen: ChosenItem) =>
  (items: Items): Items => [items[placeOf(chosen, items)] as BasketSymbol, ...roomier(items)];

export const without =
  (chosen: ChosenItem) =>
  (items: Items): Items => {
    const place = placeOf(chosen, items);
    return items.filter((_, at) => at !== place);
  };

export const withAdded =
  (form: OrderForm) =>
  (items: Items): WrittenItem[] => [
    { symObj: { symbolToken: form.symbol.symbolToken }, ...termsOf(form) },
    ...roomier(items),
  ];

export const withReplaced =
  (chosen: ChosenItem, form: OrderForm) =>
  (items: Items): WrittenItem[] => {
    const place = placeOf(chosen, items);
    return items.map((other, at) =>
      at === place ? { ...other, symObj: form.symbol, ...termsOf(form) } : other,
    );
  };

function termsOf({ side, market, productType, values, symbol }: OrderForm): ItemTerms {
  return {
    orderAction: side,
    orderType: market ? 'Market' : 'Limit',
    productType: productTypeText(productType),
    orderQty: values.quantity,
    price: fixedPrice(market ? 0 : values.price, symbol.precision),
  };
}

/** The server only lists symbols. */
function isListedSale({ orderAction, symObj }: BasketSymbol, check: EdisValidationResponse | undefined) {
  const listed = Array.isArray(check?.symbolList) ? check.symbolList : [];
  return orderAction === 'SELL' && listed.some((sale) => sale.symObj?.symbolToken === symObj.symbolToken);
}

/** Only sales of holdings can be authorised. */
export function awaitsAuthorisation(item: BasketSymbol, check: EdisValidationResponse | undefined): boolean {
  return ['DELIVERY', 'delivery'].includes(item.productType) && isListedSale(item, check);
}

/** Also names sales that can't be authorised, and none if the broker names none. */
export function whyNotExecuted(items: Items, check: EdisValidationResponse): string {
  const names = items.filter((item) => isListedSale(item, check)).map(({ symObj }) => symObj.symbol);
  return names.length > 0
    ? `The sale of ${[...new Set(names)].join(', ')} is not authorized.`
    : "This basket's sales are not authorized.";
}

export function submittedText({ action, orderCount }: Partial<BasketOrderResult>): string {
  return action === CONSTANT_VALUES.OK_TXT && orderCount ? `${orderCount} items has been submitted` : '';
}
