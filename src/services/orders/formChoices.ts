import { removeComma } from '@/utils/numbers';
import { fixedPrice, type OrderAction, productTypeText } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { typeInto } from './formFields';
import { checkPrice, type PriceBand } from './orderChecks';
import {
  exchangeOf,
  exchangeTypes,
  forcedChoices,
  hasLegs,
  mayChange,
  NO_PRICE,
  type OrderForm,
  offeredTabs,
  offersDiscQty,
  priceField,
  withoutErrors,
  withValues,
} from './orderForm';
import type { OrderKind, OrderPadDetailsReply } from './orderRecords';
import { wholeText } from './startForm';

/** The live prices of the form's symbol. */
export interface Quote extends PriceBand {
  lastPrice?: number;
}

const LEG_FIELDS = ['target', 'slPrice', 'bracketTrigger', 'coverTrigger', 'trailing'] as const;

/** The details may be loaded more than once. They don't overwrite what the client has entered. */
export function applyDetails(form: OrderForm, details: OrderPadDetailsReply, quote: Quote): OrderForm {
  const next = { ...form, details };
  if (form.mode !== 'new') return keepToOffer(next);
  if (form.basketItem) return form.details ? next : withItemDetails(next);
  // A choice by the client, or of an order that is repeated, stays: the server checks it.
  return form.productType ? keepToOffer(next) : openPreferred(next, quote);
}

/** `quote` is that of the other exchange. */
export function switchExchange(form: OrderForm, exch: string, quote: Quote): OrderForm {
  const symbol = form.details?.exchProps[exch]?.symObj;
  if (!symbol || exch === form.symbol.exch) return form;
  // A market order's price is sent without being shown, so it must not be that of the old exchange.
  const next = withSymbol({ ...form, errors: {}, awaitsPrice: form.awaitsPrice || form.market }, symbol);
  if (form.basketItem) return itemOnOtherExchange(next);
  return form.mode === 'new' ? openPreferred(next, quote) : keepToOffer(next);
}

function withSymbol(form: OrderForm, symbol: SymbolRecord): OrderForm {
  const next = { ...form, symbol };
  return form.followsLot ? withValues(next, { quantity: wholeText(symbol.dispLotSize) }) : next;
}

/** The client's choice if the tab offers it, or else the tab's first product type. */
function offeredType(form: OrderForm, tab: OrderKind): string {
  const codes = exchangeTypes(form, tab).map(({ productType }) => productType);
  return codes.includes(form.preferredType) ? form.preferredType : (codes[0] ?? '');
}

/** The type of a saved item stays: the server checks it. */
function withItemDetails(form: OrderForm): OrderForm {
  const exchange = exchangeOf(form);
  if (!exchange) return form;
  const productType = form.productType || offeredType(form, 'REGULAR');
  return withSymbol({ ...form, productType }, exchange.symObj);
}

/** Keeps a price that the client has typed. One from the old exchange is replaced by the new exchange's next price. */
function itemOnOtherExchange(form: OrderForm): OrderForm {
  const next = { ...form, productType: offeredType(form, 'REGULAR') };
  const added = form.basketItem === 'added';
  if (!form.market && !(added && form.values.price === form.limitPrice)) return next;
  return withValues(
    { ...next, awaitsPrice: true, limitPrice: added ? '' : form.limitPrice },
    { price: NO_PRICE },
  );
}

/** Changes nothing but the exchange if that offers the open tab and its product type. */
function openPreferred(form: OrderForm, quote: Quote): OrderForm {
  const tabs = offeredTabs({ ...form, productType: '' });
  const tab = tabs.includes(form.preferredTab) ? form.preferredTab : tabs[0];
  if (!tab) return { ...form, productType: '' };
  const productType = offeredType(form, tab);
  if (tab === form.tab && productType === productTypeText(form.productType)) return keepToOffer(form);
  return withProductType({ ...form, tab }, productType, quote);
}

export function chooseTab(form: OrderForm, tab: OrderKind, quote: Quote): OrderForm {
  const productType = offeredType(form, tab);
  if (form.mode !== 'new' || !productType) return form;
  return withProductType({ ...form, tab, preferredTab: tab }, productType, quote);
}

export function chooseProductType(form: OrderForm, productType: string, quote: Quote): OrderForm {
  return withProductType({ ...form, preferredType: productType }, productType, quote);
}

function withProductType(form: OrderForm, productType: string, quote: Quote): OrderForm {
  const next = keepToOffer(
    withoutErrors({ ...form, productType, ioc: false, ranges: undefined }, ...LEG_FIELDS),
  );
  return hasLegs(next) ? atLastPrice(next, quote) : next;
}

/** Resets choices that the tab or the exchange doesn't offer, so that they aren't sent. */
function keepToOffer(form: OrderForm): OrderForm {
  const forced = forcedChoices(form);
  const fresh = form.mode === 'new';
  const stopLoss = forced.stopLoss ?? (form.stopLoss && (!fresh || form.tab === 'REGULAR'));
  const market = forced.market ?? (form.market && (!fresh || form.tab !== 'GTC'));
  let next = { ...form, stopLoss, market };
  if (!stopLoss && (fresh || form.stopLoss))
    next = withoutErrors(withValues(next, { trigger: '' }), 'trigger');
  if (fresh && !offersDiscQty(form)) next = withoutErrors(withValues(next, { discQty: '' }), 'discQty');
  return next;
}

function atLastPrice(form: OrderForm, { lastPrice }: Quote): OrderForm {
  const price = fixedPrice(lastPrice, form.symbol.precision);
  const next = { ...form, awaitsPrice: price === '', filledPrice: price };
  return withoutErrors(withValues(next, { price: price || (form.market ? '0' : '') }), 'price');
}

/** Unless the client has changed it, the last price in the form is replaced by the next one. */
export function forgetLastPrice(form: OrderForm): OrderForm {
  // The limit price of an item that is changed is its own, not the last one.
  const next = form.basketItem === 'added' ? { ...form, limitPrice: '' } : form;
  return next.values.price === next.filledPrice ? atLastPrice(next, {}) : next;
}

/** Called for every tick. Returns the same form unless a field waits for a price. */
export function applyLastPrice(form: OrderForm, quote: Quote): OrderForm {
  if (!quote.lastPrice) return form;
  const next = form.awaitsPrice ? atLastPrice(form, quote) : form;
  if (next.basketItem && !next.limitPrice)
    return { ...next, limitPrice: fixedPrice(quote.lastPrice, next.symbol.precision) };
  return next.values.gtcTarget && !next.gtcReference ? { ...next, gtcReference: quote.lastPrice } : next;
}

export function chooseMarket(form: OrderForm, market: boolean, quote: Quote): OrderForm {
  if (market) {
    const limitPrice = form.basketItem ? form.limitPrice : form.values.price;
    return atLastPrice({ ...form, market, limitPrice }, quote);
  }
  if (form.basketItem)
    return withoutErrors(
      withValues({ ...form, market, awaitsPrice: !form.limitPrice }, { price: form.limitPrice }),
      'price',
    );
  const next = { ...form, market, limitPrice: '', awaitsPrice: false };
  return form.mode === 'new' ? atLastPrice(next, quote) : withValues(next, { price: form.limitPrice });
}

/** What depends on a market order's price must be asked for the newest one. */
export function renewMarketPrice(form: OrderForm, quote: Quote): OrderForm {
  return form.market && quote.lastPrice && mayChange(form, 'price') ? atLastPrice(form, quote) : form;
}

export function chooseStopLoss(form: OrderForm, stopLoss: boolean, band: PriceBand): OrderForm {
  const next = stopLoss
    ? { ...form, stopLoss, ioc: false }
    : withoutErrors(withValues({ ...form, stopLoss }, { trigger: '' }), 'trigger');
  return removeComma(next.values.price) ? checkPrice(withoutErrors(next, 'price'), band) : next;
}

export function chooseIoc(form: OrderForm, ioc: boolean): OrderForm {
  return { ...form, ioc };
}

/** The side can't change when an order is modified or a position is closed. */
export function chooseSide(form: OrderForm, side: OrderAction): OrderForm {
  return form.mode === 'new' ? withValues({ ...form, side, errors: {} }, { discQty: '', trigger: '' }) : form;
}

/** For a tap on a row of the depth: a bid gives a buy order at its price, an ask a sell order. */
export function applyDepthRow(form: OrderForm, price: number, side: OrderAction, quote: Quote): OrderForm {
  const text = fixedPrice(price, form.symbol.precision);
  const next = chooseSide(form.basketItem ? { ...form, limitPrice: text } : form, side);
  const field = priceField(next);
  const isBlank = field === 'price' && next.market;
  return isBlank || next.side !== side || !mayChange(next, field)
    ? next
    : typeInto(next, field, text, quote.lastPrice);
}
