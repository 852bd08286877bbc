import { isSet } from '@/utils/flags';
import { removeComma } from '@/utils/numbers';
import {
  type ClosableRow,
  fixedPrice,
  type LegPrices,
  type LimitOrMarket,
  type OrderAction,
  type OrderDraft,
  type PlacedLegs,
  type PlacedOrder,
  type ProductType,
  productTypeText,
  type SquareOffDraft,
} from '@/utils/orders';
import { rmvStreamingFields, type SymbolRecord } from '@/utils/symbols';
import type { DetailsQuery } from './orderCalls';
import { EMPTY_FIELDS, kindOfProduct, NO_PRICE, type OrderForm, withValues } from './orderForm';
import type { OrderKind } from './orderRecords';

/** The form before the server's details have loaded. */
export function startForm(draft: OrderDraft): OrderForm {
  switch (draft.mode) {
    case 'new': {
      const { symbolObj, orderAction, productType, isGtcOrder = false } = draft;
      const tab = isGtcOrder ? 'GTC' : kindOfProduct(productType, false);
      const price = fixedPrice(draft.price, symbolObj.precision);
      const form = blankForm(symbolObj, orderAction, tab, productType);
      return withValues({ ...form, awaitsPrice: price === '' }, { price });
    }
    case 'squareOff': {
      const form: OrderForm = {
        ...blankForm(draft.symbolObj, draft.orderAction, 'REGULAR'),
        ...switchesOf(draft),
        mode: 'squareOff',
        followsLot: false,
        productType: draft.mtfProductType ?? draft.productType,
      };
      return withValues(form, { quantity: wholeText(draft.pendingQty) });
    }
    case 'repeat': {
      const { order } = draft;
      const form = filledForm(order, order.orderAction, legsOf(order)?.legOrderShortDesc);
      // Any other order type is repeated with its price.
      const market = order.orderType === 'RL MKT' || order.orderType === 'SL MKT';
      const price = market ? fixedPrice(order.ltp, order.symObj.precision) : form.values.price;
      return withValues({ ...form, market }, { quantity: wholeText(order.orderQty), price });
    }
    case 'modify': {
      const { order } = draft;
      const placedLegs = legsOf(order)?.modifyOrderDetails;
      const form = filledForm(order, mainSide(order), placedLegs);
      return withValues(
        { ...form, mode: 'modify', placed: order, placedLegs },
        // The legs depend on the main order's price, even if that is a market order.
        { quantity: modifiableQty(order), price: form.market && !placedLegs ? '' : placedPrice(order) },
      );
    }
  }
}

/** An order as saved in a basket. */
export interface ItemTerms {
  orderAction: OrderAction;
  /** The app writes "Market" and "Limit", and gets them back in capitals. */
  orderType: LimitOrMarket | Uppercase<LimitOrMarket>;
  productType: string;
  orderQty: string;
  price: string;
}

/** For a basket: a new item with this side, or an existing one. */
export function startItemForm(symbol: SymbolRecord, from: OrderAction | ItemTerms): OrderForm {
  const blank = (side: OrderAction, productType?: string) =>
    blankForm(rmvStreamingFields(symbol), side, 'REGULAR', productType);
  if (typeof from === 'string')
    return withValues({ ...blank(from), basketItem: 'added' }, { quantity: '1', price: NO_PRICE });
  const market = from.orderType.toUpperCase() !== 'LIMIT';
  const price = String(removeComma(String(from.price)) || NO_PRICE);
  return withValues(
    {
      // A reply may lack the side.
      ...blank(from.orderAction || 'BUY', from.productType),
      basketItem: 'changed',
      followsLot: false,
      productType: from.productType,
      market,
      awaitsPrice: market,
      limitPrice: fixedPrice(from.price, symbol.precision),
    },
    { quantity: wholeText(from.orderQty), price },
  );
}

/** The query for the details that the form needs. */
export function detailsQuery(draft: OrderDraft): DetailsQuery {
  const { symbol, side: orderAction } = startForm(draft);
  if (draft.mode === 'new' || draft.mode === 'repeat')
    return { symObj: rmvStreamingFields(symbol), isBasketOrder: 'false' };
  const modify = draft.mode === 'modify';
  const { orderType, productType } = modify ? draft.order : draft;
  return {
    symObj: symbol,
    forModifyOrder: modify,
    forSquareOffOrder: !modify,
    orderInfo: {
      orderType,
      orderAction,
      productType: productTypeText(productType),
      isAMO: modify ? draft.order.isAMO : 'false',
    },
  };
}

/** An executed bracket or cover order has no pending quantity, but its legs can still be modified. */
export function modifiableQty(order: PlacedOrder): string {
  return wholeText(order.pendingQty) || (legsOf(order)?.modifyOrderDetails ? wholeText(order.orderQty) : '');
}

/** A quantity as orders have it, without the minus of a short position. */
export const closingQty = (row: ClosableRow, closes: SquareOffDraft['closes']): string =>
  String(row[closes] ?? '').replace(/^-|,/g, '');

/** The main order's price: the row of a bracket or cover order may show one of its legs. */
export function placedPrice(order: PlacedOrder): string {
  return fixedPrice((legsOf(order)?.modifyOrderDetails ?? order).price, order.symObj.precision);
}

function blankForm(
  symbol: SymbolRecord,
  side: OrderAction,
  tab: OrderKind,
  productType?: ProductType,
): OrderForm {
  return {
    mode: 'new',
    symbol,
    preferredTab: tab,
    preferredType: productTypeText(productType),
    tab,
    side,
    productType: '',
    market: false,
    stopLoss: false,
    ioc: false,
    values: { ...EMPTY_FIELDS, quantity: wholeText(symbol.dispLotSize) },
    errors: {},
    followsLot: true,
    awaitsPrice: true,
    limitPrice: '',
  };
}

function filledForm(order: PlacedOrder, side: OrderAction, legs: LegPrices | undefined): OrderForm {
  const { symObj, productType } = order;
  const tab = kindOfProduct(productType, isSet(order.isGTDOrder));
  const fixed = (price: string | undefined) => fixedPrice(price, symObj.precision);
  return withValues(
    {
      ...blankForm(symObj, side, tab, productType),
      ...switchesOf(order),
      productType,
      followsLot: false,
      awaitsPrice: false,
    },
    {
      price: fixed(order.price),
      trigger: removeComma(fixed(order.trigPrice)) > 0 ? fixed(order.trigPrice) : '',
      discQty: wholeText(order.discQty),
      gtcTarget: tab === 'GTC' ? fixed(order.price) : '',
      target: fixed(legs?.profitPrice),
      slPrice: fixed(legs?.slPrice),
      [tab === 'COVER' ? 'coverTrigger' : 'bracketTrigger']: fixed(legs?.slTrigPrice),
      trailing: fixed(legs?.trailingSl),
    },
  );
}

function switchesOf({ orderType, validity }: { orderType: string; validity: string }) {
  return {
    market: Boolean(orderType) && orderType !== 'RL' && orderType !== 'SL',
    stopLoss: orderType === 'SL' || orderType === 'SL MKT',
    ioc: validity === 'IOC',
  };
}

function legsOf(order: PlacedOrder): PlacedLegs | undefined {
  if (isSet(order.isBracketOrder)) return order.bracketOrderDetails;
  return isSet(order.isCoverOrder) ? order.coverOrderDetails : undefined;
}

function mainSide(order: PlacedOrder): OrderAction {
  if (isSet(order.isBracketOrder)) return order.bracketOrderAction ?? order.orderAction;
  return (isSet(order.isCoverOrder) && order.coverOrderAction) || order.orderAction;
}

/** A quantity as text for its field: only digits, and empty for none. */
export function wholeText(quantity: string | undefined): string {
  const count = Math.abs(Math.trunc(removeComma(String(quantity))));
  return count > 0 ? String(count) : '';
}
