/*
 * Answers the app's calls for baskets of orders, from creating and filling one to placing its
 * orders. Baskets are changed in place, in the list that `basketsOf` gives for the client. Items
 * from the app become prepared orders, which are what a basket stores, and turn back into items
 * with current prices when listed. The approval check and the placing work on the orders in the
 * request, not on a stored basket.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { needsApproval } from '@sandbox/books/approval';
import { priceText } from '@sandbox/books/money';
import type { Product } from '@sandbox/books/records';
import { type Basket, basketsOf, newBasket, type PreparedOrder } from '@sandbox/clients/baskets';
import { dayText } from '@sandbox/market/calendar';
import { type Market, symbolRecord } from '@sandbox/market/market';
import { refuse, refuseWith } from '@sandbox/refusal';
import {
  createBasket,
  deleteBasket,
  listBasketSymbols,
  listBaskets,
  placeBasketOrder,
  renameBasket,
  updateBasketSymbol,
  validateEdis,
} from '@/components/screens/postlogin/basket/basketCalls';
import type { BasketSymbol, WrittenItem } from '@/components/screens/postlogin/basket/basketRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { pricesOf } from './markets/rows';
import { amountOf, instrumentOf } from './orders/orderTerms';
import { afterHours } from './orders/padDetails';

const { ERROR_MSG, NO_DATA } = ERROR_INFOID;

/** Not refused with `ERROR_MSG`, which would pass for an empty basket. */
function basketOf(basketId: string, { client, broker }: ClientContext): Basket {
  return (
    basketsOf(client, broker).find(({ id }) => id === basketId) ?? refuse(NO_DATA, 'There is no such basket.')
  );
}

/**
 * Returns the name as typed, or refuses it. Case does not count in the comparison: `Growth` is
 * refused when `growth` exists.
 */
function freeName(wanted: string, { client, broker }: ClientContext): string {
  if (!wanted.trim()) refuse(ERROR_MSG, 'A basket needs a name.');
  const taken = basketsOf(client, broker).some(({ name }) => name.toLowerCase() === wanted.toLowerCase());
  return taken ? refuse(ERROR_MSG, 'Basket name already exists.') : wanted;
}

/**
 * An undefined `limit` is what marks a market order from here on. A price that the app sends with
 * such an order is dropped.
 */
function preparedOrder(market: Market, item: WrittenItem): PreparedOrder {
  return {
    instrument: instrumentOf(market, item.symObj),
    side: item.orderAction,
    product: item.productType as Product,
    quantity: amountOf(item.orderQty),
    limit: item.orderType.toUpperCase() === 'LIMIT' ? amountOf(item.price) : undefined,
  };
}

function listedItem(
  market: Market,
  { instrument, side, product, quantity, limit }: PreparedOrder,
): BasketSymbol {
  // `changePercent` has to follow the spread of `pricesOf`, so that the text set here is the one
  // that stays. A market order has no limit and is listed with the price text of 0.
  return {
    symObj: { ...symbolRecord(instrument), dispName: instrument.underlying.symbol },
    orderAction: side,
    orderType: limit === undefined ? 'MARKET' : 'LIMIT',
    productType: product,
    orderQty: String(quantity),
    price: priceText(limit ?? 0, instrument),
    ...pricesOf(market, instrument),
    // Shown without the change, so it needs a sign of its own.
    changePercent: market.quote(instrument).changePercent.toFixed(2),
    dispOrderTime: '',
  };
}

const sellsHoldings = ({ side, product }: PreparedOrder) => side === 'SELL' && product === 'DELIVERY';

/** Sales of one share need their approval together, on whichever exchange. */
function unapprovedItems(items: readonly BasketSymbol[], { client, broker }: ClientContext): BasketSymbol[] {
  // The app's own item travels beside its parsed order, so that the answer can return the items
  // just as they came.
  const sales = items.map((item) => ({ item, ...preparedOrder(broker.market, item) })).filter(sellsHoldings);
  return sales
    .filter(({ instrument, product }) => {
      // Sales are matched by the underlying object itself, not by the listing. A sale of 30 on one
      // exchange and 20 on another are both checked with a total of 50. Checked singly, each would
      // fit within an approval of 40 that cannot cover both.
      const alike = sales.filter((sale) => sale.instrument.underlying === instrument.underlying);
      const total = alike.reduce((sum, { quantity }) => sum + quantity, 0);
      return needsApproval(broker.booksOf(client), instrument, product, total);
    })
    .map(({ item }) => item);
}

export const basketAnswers = [
  answer(listBaskets).by((_, { client, broker }) => {
    const baskets = basketsOf(client, broker).map(({ id, name, createdAt, orders }) => ({
      basketId: id,
      basketName: name,
      basketCreatedAt: dayText(createdAt),
      noOfItems: String(orders.length),
    }));
    // Having no baskets is answered by a refusal, not by an empty list.
    return baskets.length > 0 ? { baskets } : refuse(ERROR_MSG, 'No baskets found.');
  }),

  answer(createBasket).by(({ basketName }, context) => {
    // The name is checked before the basket is made, so a refused name leaves the list unchanged.
    const basket = newBasket(freeName(basketName, context), context.broker.market.clock());
    // Added at the front, so the latest basket is listed first.
    basketsOf(context.client, context.broker).unshift(basket);
    return { basketId: basket.id, basketCreatedAt: dayText(basket.createdAt) };
  }),

  answer(renameBasket).by(({ basketId, newBasketName }, context) => {
    // The basket is looked up before the name is checked, and the assignment takes place only if
    // neither step refuses.
    basketOf(basketId, context).name = freeName(newBasketName, context);
    return {};
  }),

  answer(deleteBasket).by(({ basketIdList }, context) => {
    const baskets = basketsOf(context.client, context.broker);
    // `basketOf` refuses an unknown ID. Without that, `indexOf` would give -1 and `splice` would
    // remove the last basket.
    for (const id of basketIdList) baskets.splice(baskets.indexOf(basketOf(id, context)), 1);
    return {};
  }),

  answer(listBasketSymbols).by(({ basketId }, context) => {
    const { client, broker } = context;
    const { name: basketName, orders } = basketOf(basketId, context);
    // The refusal carries the basket's name too, as the normal reply would. The code below counts
    // on at least one order.
    if (orders.length === 0) refuseWith({ basketName }, ERROR_MSG, 'The basket is empty.');
    return {
      basketName,
      basketSymbols: orders.map((order) => listedItem(broker.market, order)),
      isPOAUser: broker.booksOf(client).hasPOA,
    };
  }),

  answer(updateBasketSymbol).by(({ basketId, symbols }, context) => {
    // The new list replaces the old one whole, so an item that is not sent is gone. All items are
    // parsed before the assignment, so an error in one keeps the old orders.
    basketOf(basketId, context).orders = symbols.map((item) => preparedOrder(context.broker.market, item));
    return {};
  }),

  answer(validateEdis).by(({ orders }, context) => {
    const symbolList = unapprovedItems(orders, context);
    if (symbolList.length > 0)
      refuseWith({ isEdisAuthorized: false, symbolList }, ERROR_MSG, 'Some sales need your authorisation.');
    return { isEdisAuthorized: true };
  }),

  // Each order is checked separately. A rejected one is in the order book, with its reason.
  answer(placeBasketOrder).by(({ orders }, { client, broker }) => {
    // `limit` is split off because `place` takes it as `price`. The whole list is parsed before
    // the first order is placed, so an item that fails to parse stops them all.
    for (const { limit, ...order } of orders.map((item) => preparedOrder(broker.market, item)))
      broker.booksOf(client).place({
        ...order,
        type: limit === undefined ? 'RL MKT' : 'RL',
        price: limit,
        afterMarket: afterHours.has(client),
        source: 'basket',
      });
    // Counts the orders sent, including those that were rejected.
    return { action: 'OK', status: 'Basket Order Placed', orderCount: String(orders.length) };
  }),
];
