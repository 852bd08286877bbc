import type { Books } from '@sandbox/books/books';
import type { Order } from '@sandbox/books/records';
import type { Instrument, Market } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { removeComma } from '@/utils/numbers';

export function instrumentOf(market: Market, { symbolToken }: { symbolToken: string }): Instrument {
  const [token = '', segment = ''] = symbolToken.split('_');
  return market.find(segment, token) ?? refuse(ERROR_INFOID.ERROR_MSG, 'There is no such instrument.');
}

/** The order's number stands in the request, or for an order with legs in the details that came with them. */
export interface NamingOrder {
  gatewayOrdNo?: string;
  modifyOrderDetails?: object;
}

export function orderNamed(books: Books, data: NamingOrder, kind: Order['kind']): Order {
  const { gatewayOrdNo = '' } = { ...data, ...data.modifyOrderDetails };
  const order = books.order(gatewayOrdNo);
  return order.kind === kind ? order : refuse(ERROR_INFOID.ERROR_MSG, 'This is another kind of order.');
}

/** 0 for a field that was left empty. */
export const amountOf = (text: string | undefined): number => removeComma(text) || 0;
