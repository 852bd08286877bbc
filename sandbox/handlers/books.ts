/*
 * Opens a client's books to the desk: a route describes them as plain data, and a switch fills an
 * open order by hand. Both find the books by login ID and share one lookup.
 */
import type { Books } from '@sandbox/books/books';
import { fundsOf } from '@sandbox/books/margin';
import { isWorking } from '@sandbox/books/orders';
import type { Broker } from '@sandbox/broker';
import type { Feature } from '@sandbox/feature';
import type { Instrument } from '@sandbox/market/market';
import { contractText } from '@sandbox/market/symbolRecord';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';

/**
 * Swaps the instrument object for its symbol, exchange and contract text and keeps the other
 * fields. Without a contract, `details` is empty.
 */
function named<Item extends { instrument: Instrument }>({ instrument, ...item }: Item) {
  const { underlying, exch, contract } = instrument;
  return { ...item, symbol: underlying.symbol, exch, details: contract ? contractText(contract) : '' };
}

/** The books as plain data, for a test or the desk. */
export function describeBooks(books: Books) {
  return {
    orders: books.orders.map(named),
    trades: books.trades.map(named),
    cash: books.cash,
    funds: fundsOf(books),
  };
}

/**
 * Gives undefined for an unknown login, so that the route can answer with 404 and the switch with
 * a refusal.
 */
function booksByLogin(broker: Broker, loginID = ''): Books | undefined {
  const client = broker.clients.find(loginID);
  return client && broker.booksOf(client);
}

export const booksDesk: Feature = {
  routes(server, broker) {
    server.get<{ Params: { loginID: string } }>('/desk/books/:loginID', ({ params }, reply) => {
      const books = booksByLogin(broker, params.loginID);
      return books ? describeBooks(books) : reply.code(404).send({ message: 'There is no such client.' });
    });
  },

  switches: {
    fill: {
      title: 'Fill an open order',
      button: 'Fill',
      fields: {
        loginID: { label: 'Client' },
        orderID: { label: 'Order', optional: true, hint: 'The newest' },
        quantity: { label: 'Quantity', optional: true, hint: 'All that is open' },
      },
      turn({ loginID, orderID, quantity }, broker) {
        const books =
          booksByLogin(broker, loginID) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such client.');
        // A given order ID is passed on as it is. Without one, the last order in the list that is
        // still working is taken.
        const id =
          orderID ??
          books.orders.findLast(isWorking)?.id ??
          refuse(ERROR_INFOID.ERROR_MSG, 'No order is open.');
        // An undefined quantity must stay undefined to mean all that is open, as `Number` would
        // turn it into NaN.
        const order = books.fill(id, quantity === undefined ? undefined : Number(quantity));
        // A reason on the order is shown in place of the count, which reads like `40 of 100`.
        return (
          order.reason ||
          `${order.filled} of ${order.quantity} ${order.instrument.underlying.symbol} are filled.`
        );
      },
    },
  },
};
