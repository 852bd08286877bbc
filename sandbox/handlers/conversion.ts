/*
 * Converts a bracket order or a position to another product in the client's books and confirms it
 * in words.
 */
import { answer } from '@sandbox/answer';
import type { Product } from '@sandbox/books/records';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { convertSymbol } from '@/services/orders/conversionCalls';
import { orderNamed } from './orders/orderTerms';

export const conversionAnswers = [
  answer(convertSymbol).by((data, { broker, client }) => {
    const books = broker.booksOf(client);
    const to = data.convertTo as Product;
    // A bracket order is converted by its ID. A position has none, so symbol, present product and
    // quantity describe it.
    if (data.isBracketOrder === 'true') {
      books.convertOrder(orderNamed(books, data, 'bracket').id, to);
    } else {
      const { mktSegId, token } = data.symObj.streamInfo;
      const instrument =
        broker.market.find(mktSegId, token) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such symbol.');
      const from = data.existingProductType as Product;
      books.convert({ instrument, from, to, quantity: Number(data.orderQty) });
    }
    // Reached only when nothing above has thrown a refusal.
    return { msg: `${data.orderQty} of ${data.symObj.symbol} converted to ${to}.` };
  }),
];
