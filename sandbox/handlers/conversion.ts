import { answer, refuse } from '@sandbox/answer';
import type { Product } from '@sandbox/books/records';
import { ERROR_INFOID } from '@/constants/codes';
import { convertSymbol } from '@/services/orders/conversionCalls';

export const conversionAnswers = [
  answer(convertSymbol).by((data, { broker, client }) => {
    const books = broker.booksOf(client);
    const to = data.convertTo as Product;
    if (data.isBracketOrder === 'true') {
      // The request names no order: the order book has put its number into the details, which come back whole.
      const { gatewayOrdNo = '' } = data.modifyOrderDetails as { gatewayOrdNo?: string };
      books.convertOrder(gatewayOrdNo, to);
    } else {
      const { mktSegId, token } = data.symObj.streamInfo;
      const instrument =
        broker.market.find(mktSegId, token) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such symbol.');
      const from = data.existingProductType as Product;
      books.convert({ instrument, from, to, quantity: Number(data.orderQty) });
    }
    return { msg: `${data.orderQty} of ${data.symObj.symbol} converted to ${to}.` };
  }),
];
