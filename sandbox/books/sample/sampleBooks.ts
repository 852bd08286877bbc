import { Books } from '@sandbox/books/books';
import type { Road } from '@sandbox/clients/accounts';
import type { Market } from '@sandbox/market/market';
import { addPastCash } from './pastCash';
import { addPastTrades } from './pastTrades';
import { addTodaysOrders } from './todaysOrders';

/** The books that a client starts with. The same day and market always give the same ones. */
export function sampleBooks(road: Road, market: Market): Books {
  const books = new Books(market, road !== 'noPOA');
  if (road === 'empty') return books;
  addPastTrades(books, road === 'large' ? { holdings: 500, trades: 5000 } : { holdings: 0, trades: 240 });
  addTodaysOrders(books);
  addPastCash(books);
  return books;
}
