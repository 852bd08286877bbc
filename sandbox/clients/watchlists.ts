/*
 * Supplies the watchlists that a client sees: the client's own, created from samples on first use
 * and then kept in memory, and the broker's predefined ones, built anew on each call. Own lists
 * are handed out as the stored array, so pushing to it changes what later calls return. The flags
 * on a list say what may be done with it; nothing here enforces them.
 */
import type { Books } from '@sandbox/books/books';
import { holdingsOf } from '@sandbox/books/holdings';
import type { Broker } from '@sandbox/broker';
import type { Instrument, Market } from '@sandbox/market/market';
import type { Client } from './accounts';

/** A watchlist of a client, or a predefined one of the broker. */
export interface Watchlist {
  readonly id: string;
  name: string;
  readonly isDefault: boolean;
  readonly isModifiable: boolean;
  readonly isRenameAllwd: boolean;
  instruments: Instrument[];
}

export const MOST_SYMBOLS = 50;
export const MOST_WATCHLISTS = 10;

/** The clients' own lists, in the order in which they were created. */
const ownLists = new WeakMap<Client, Watchlist[]>();

export function watchlistsOf(client: Client, broker: Broker): Watchlist[] {
  let lists = ownLists.get(client);
  if (!lists) {
    lists = sampleLists(broker.booksOf(client));
    ownLists.set(client, lists);
  }
  return lists;
}

export function addWatchlist(lists: Watchlist[], name: string, instruments: Instrument[]): void {
  // One above the highest ID in use, so gaps aren't filled: 1, 2 and 5 lead to 6. The 0 makes the
  // first ID 1 when there are no lists.
  const id = Math.max(0, ...lists.map((list) => Number(list.id))) + 1;
  lists.push(clientList(String(id), name, instruments));
}

function fixedList(id: string, name: string, instruments: Instrument[]): Watchlist {
  return { id, name, instruments, isDefault: false, isModifiable: false, isRenameAllwd: false };
}

function clientList(id: string, name: string, instruments: Instrument[]): Watchlist {
  return { ...fixedList(id, name, instruments), isModifiable: true, isRenameAllwd: true };
}

function sampleLists(books: Books): Watchlist[] {
  const { market } = books;
  const shares = market.shares();
  const contracts = market.instruments
    .filter(({ kind, contract }) => kind === 'future' && contract?.month !== 3)
    .slice(0, 12);
  // The first list is the default: its contents may change, but not its name.
  return [
    { ...clientList('1', 'MY WATCHLIST', shares.slice(0, 18)), isDefault: true, isRenameAllwd: false },
    clientList('2', 'FUTURES', contracts),
    clientList('3', 'BROAD MARKET', shares.slice(0, MOST_SYMBOLS)),
    clientList('4', 'NEW IDEAS', []),
    {
      ...fixedList('5', 'MY HOLDINGS', []),
      // Replaces the empty array from the spread and is worked out at each read, so the list
      // follows the books. There is no setter, so assigning `instruments` on this list throws.
      get instruments() {
        return holdingsOf(books)
          .slice(0, MOST_SYMBOLS)
          .map(({ instrument }) => instrument);
      },
    },
  ];
}

/** The broker's predefined lists, which clients can't change. */
export function predefinedLists(market: Market): Watchlist[] {
  const all = market.instruments;
  const shares = market.shares();
  return [
    fixedList('101', 'Dhruva 50', shares.slice(0, 50)),
    fixedList(
      '102',
      'Banks and Insurance',
      shares
        .filter(({ underlying }) => /Bank|Finance|Insurance/.test(underlying.name))
        .slice(0, MOST_SYMBOLS),
    ),
    fixedList(
      '103',
      'Indices',
      all.filter(({ kind }) => kind === 'index'),
    ),
    fixedList(
      '104',
      'Commodities',
      all.filter(
        ({ underlying, kind, contract }) =>
          underlying.type === 'COM' && kind === 'future' && contract?.month === 1,
      ),
    ),
  ];
}
