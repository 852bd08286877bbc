import { Books } from '@sandbox/books/books';
import type { ClientKind } from '@sandbox/clients/accounts';
import type { Market } from '@sandbox/market/market';
import { addPastCash } from './pastCash';
import { addPastTrades } from './pastTrades';
import { addTodaysOrders } from './todaysOrders';

/** The initial books of a client. Always the same for the same day and market. */
export function sampleBooks(kind: ClientKind, market: Market): Books {
  const books = new Books(market, kind !== 'noPOA');
  if (kind === 'empty') return books;
  addPastTrades(books, kind === 'large' ? { holdings: 500, trades: 5000 } : { holdings: 0, trades: 240 });
  addTodaysOrders(books);
  addPastCash(books);
  return books;
}
