/*
 * Gathers the order pad's answers into one feature: details, leg ranges and placement come from
 * neighbouring modules, while margin and charges are worked out here. The charges answer returns a
 * link whose query string carries the amounts, and the route below turns that query back into a
 * table. The switch changes a client's membership of afterHours, the same set that padDetails
 * reads when it answers the pad.
 */
import { answer } from '@sandbox/answer';
import { chargesFor } from '@sandbox/books/charges';
import { marginNeeded } from '@sandbox/books/margin';
import { moneyText, worth } from '@sandbox/books/money';
import { isOpen } from '@sandbox/books/orders';
import type { Charges, Product } from '@sandbox/books/records';
import type { Feature } from '@sandbox/feature';
import { onEveryPhone, pageHtml } from '@sandbox/pages';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import {
  brokerageInfo,
  getOrderMarginRequest,
  orderpadDetails,
  orderpadExchDetails,
} from '@/services/orders/orderCalls';
import { legRangeAnswers } from './legRanges';
import { amountOf, instrumentOf } from './orderTerms';
import { afterHours, padDetails } from './padDetails';
import { placementAnswers } from './placement';

/**
 * The order of these keys is the order of the table's rows. The keys must match the names in the
 * link's query, which brokerageInfo takes from the charges themselves.
 */
const CHARGE_NAMES: Record<keyof Charges, string> = {
  brokerage: 'Brokerage',
  transactionTax: 'Securities transaction tax',
  exchangeFee: 'Exchange fee',
  stampDuty: 'Stamp duty',
  gst: 'GST',
  total: '<b>Total</b>',
};

/**
 * An amount that is absent from the query is shown as zero, because amountOf turns undefined into
 * 0.
 */
function chargesPage(amounts: Record<string, string | undefined>): string {
  const rows = Object.entries(CHARGE_NAMES).map(
    ([key, name]) => `<tr><td>${name}</td><td>₹ ${moneyText(amountOf(amounts[key]))}</td></tr>`,
  );
  const body = `<table>${rows.join('')}</table>
    <p>Worked out at the last traded price; your contract note has the final amounts.</p>`;
  return pageHtml({ title: 'Applicable charges', body });
}

export const orderPadFeature: Feature = {
  answers: [
    answer(orderpadDetails).by(padDetails),
    answer(orderpadExchDetails).by(padDetails),
    ...legRangeAnswers,
    ...placementAnswers,

    answer(getOrderMarginRequest).by((data, { broker, client }) => {
      const books = broker.booksOf(client);
      const instrument = instrumentOf(broker.market, data.symObj);
      // The request carries no order number, so the order being changed is recognised by
      // instrument, old price and open quantity. With 100 ordered and 40 filled, an old quantity
      // of 60 matches. Without a match the request counts as a new order.
      const replaced = books.orders.find(
        (order) =>
          isOpen(order) &&
          order.instrument === instrument &&
          order.price === amountOf(data.oldPrice) &&
          order.quantity - order.filled === amountOf(data.oldQuantity),
      );
      // The quantity sent is the open part, so what is already filled is added back: 80 sent with
      // 40 filled makes 120.
      const request = {
        instrument,
        side: data.orderAction,
        product: data.productType as Product,
        type: 'RL' as const,
        quantity: amountOf(data.orderQty) + (replaced?.filled ?? 0),
        price: data.orderType.endsWith('LMT') ? amountOf(data.price) : 0,
      };
      return { requiredMargin: moneyText(marginNeeded(books, request, replaced)) };
    }),

    answer(brokerageInfo).by((data, { broker, base }) => {
      const charges = chargesFor({
        instrument: instrumentOf(broker.market, data.symObj),
        side: data.orderAction,
        product: data.productType as Product,
        value: worth(amountOf(data.Qty), amountOf(data.price)),
      });
      const query = Object.entries(charges).map(([key, amount]) => `${key}=${amount}`);
      return { url: `${base}/pages/charges?${query.join('&')}` };
    }),
  ],

  routes(server) {
    for (const path of onEveryPhone('/pages/charges'))
      server.get<{ Querystring: Record<string, string> }>(path, ({ query }, reply) =>
        reply.type('text/html').send(chargesPage(query)),
      );
  },

  switches: {
    afterHours: {
      title: 'After-market orders',
      button: 'Close or open the market',
      fields: { loginID: { label: 'Client' } },
      turn({ loginID = '' }, broker) {
        const client =
          broker.clients.find(loginID) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such client.');
        // delete returns true just when the client was in the set, so one button both opens and
        // closes.
        if (afterHours.delete(client)) return `The market is open for ${loginID}.`;
        afterHours.add(client);
        return `The market is closed for ${loginID}.`;
      },
    },
  },
};
