/*
 * Serves the order book and the cancelling of its orders. The list comes from the client's books,
 * newest first, with a count for each class beside it. The four cancel calls share one handler and
 * differ just in the kind of order they name.
 */
import { answer, type ClientContext } from '@sandbox/answer';
import { isOpen, isWorking } from '@sandbox/books/orders';
import type { Order } from '@sandbox/books/records';
import { type NamingOrder, orderNamed } from '@sandbox/handlers/orders/orderTerms';
import { refuseWith } from '@sandbox/refusal';
import {
  advanceOrderCancel,
  cancelOrder,
  coverCancelOrder,
  getOrderBook,
  gtcCancelOrder,
} from '@/components/screens/postlogin/orderbook/orderBookCalls';
import type { OrderStatusText } from '@/components/screens/postlogin/orderbook/orderBookRecords';
import { ERROR_INFOID } from '@/constants/codes';
import { orderRecord, STATUS_WORDS } from './orderRows';

/** A leg has a row of its own while it stands at the exchange, and once it has traded. */
const hasRow = (order: Order) => !order.leg || isWorking(order) || order.filled > 0;

/**
 * An open good-till order is listed under 'GTC' instead of 'Pending', so no order is counted in
 * two classes. Once closed it goes by its status.
 */
const listOf = (order: Order) =>
  order.kind === 'goodTill' && isOpen(order) ? 'GTC' : STATUS_WORDS[order.status].status;

const cancelling =
  (kind: Order['kind']) =>
  (data: NamingOrder, { broker, client }: ClientContext) => {
    // Cancelling can also close a position, which shows as new trades in the books. The number of
    // trades must therefore be read before `cancel` and compared afterwards.
    const books = broker.booksOf(client);
    const named = orderNamed(books, data, kind);
    const trades = books.trades.length;
    const { id } = books.cancel(named.id);
    return {
      msg:
        books.trades.length > trades
          ? `Order ${id} has been squared off.`
          : `Order ${id} has been cancelled.`,
    };
  };

export const orderBookAnswers = [
  answer(getOrderBook).by(({ status }, { broker, client }) => {
    const books = broker.booksOf(client);
    // `filter` has made a new array, so reversing it leaves the books in their own order.
    const all = books.orders.filter(hasRow).reverse();
    const listed = (list: OrderStatusText) =>
      all.filter((order) => list === 'All Orders' || listOf(order) === list);
    // Counted over all rows and not just the class asked for.
    const counts = {
      pendingCount: String(listed('Pending').length),
      executedCount: String(listed('Executed').length),
      cancelledCount: String(listed('Cancelled').length),
      gtcCount: String(listed('GTC').length),
    };
    const orders = listed(status).map((order) => orderRecord(books, order));
    // The refusal takes the counts along, so an empty class still tells how many orders the others
    // hold.
    if (orders.length === 0) refuseWith(counts, ERROR_INFOID.NO_DATA, 'No data available');
    return { orders, ...counts };
  }),

  answer(cancelOrder).by(cancelling('regular')),
  answer(gtcCancelOrder).by(cancelling('goodTill')),
  answer(coverCancelOrder).by(cancelling('cover')),
  answer(advanceOrderCancel).by(cancelling('bracket')),
];
