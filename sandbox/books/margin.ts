import { type Movement, movementsOf } from './ledger';
import { type Lot, lotsOf } from './lots';
import { type Paise, sum, worth } from './money';
import { isWorking, unfilled } from './orders';
import { isPaidInFull, type Owned, sign, stakeKey } from './products';
import type { Order, OrderRequest, Product, Side } from './records';
import type { BookStore } from './store';

export interface Funds {
  /** The balance when the day began. */
  opening: Paise;
  /** This and the next three are today's. */
  paidIn: Paise;
  paidOut: Paise;
  /** Sales and profits minus purchases and losses. */
  traded: Paise;
  charges: Paise;
  /** Of both ledgers together. */
  balance: Paise;
  usedByPositions: Paise;
  usedByOrders: Paise;
  used: Paise;
  /** Requested, but not paid yet. */
  withdrawing: Paise;
  available: Paise;
  /** Without the proceeds of today's trades, which can only be withdrawn tomorrow. */
  withdrawable: Paise;
}

/** Shares of the value that are blocked. */
const SHARE_RATES: Partial<Record<Product, number>> = { DELIVERY: 1, MTF: 0.25, INTRADAY: 0.2 };
const PROTECTED_SHARE_RATE = 0.1;
const CONTRACT_RATES = { STK: 0.16, IDX: 0.11, CUR: 0.025, COM: 0.1 };

/** The margin for opening a position. */
function marginFor(
  { instrument, product, side }: Owned & { side: Side },
  quantity: number,
  price: number,
): Paise {
  const { kind, underlying } = instrument;
  if (kind === 'option' && side === 'BUY') return worth(quantity, price);
  if (kind === 'equity')
    return Math.round(worth(quantity, price) * (SHARE_RATES[product] ?? PROTECTED_SHARE_RATE));
  const rate = CONTRACT_RATES[underlying.type] * (product === 'CARRYFORWARD' ? 1 : 0.5);
  return Math.round(worth(quantity, kind === 'option' ? underlying.price : price) * rate);
}

function marginOfLots(lots: readonly Lot[]): Paise {
  return sum(lots, (lot) =>
    isPaidInFull(lot) && lot.side === 'BUY' ? 0 : marginFor(lot, lot.quantity, lot.price),
  );
}

/** Orders that close a position need no margin, up to its quantity. */
function marginOfOrders(books: BookStore, lots: readonly Lot[], orders: readonly OrderRequest[]): Paise {
  const closable = new Map<string, number>();
  for (const lot of lots) {
    const key = `${stakeKey(lot)} ${-sign(lot.side)}`;
    closable.set(key, (closable.get(key) ?? 0) + lot.quantity);
  }
  return sum(orders, (order) => {
    const key = `${stakeKey(order)} ${sign(order.side)}`;
    const closing = Math.min(order.quantity, closable.get(key) ?? 0);
    closable.set(key, (closable.get(key) ?? 0) - closing);
    if (closing === order.quantity) return 0;
    const price = order.price || order.trigger || books.market.quote(order.instrument).lastPrice;
    return marginFor(order, order.quantity - closing, price);
  });
}

/** The open quantities of the orders that block margin. Legs don't, and good-till orders only when they are due. */
function blocking(books: BookStore, except?: Order): OrderRequest[] {
  return books.orders
    .filter((order) => isWorking(order) && !order.leg && order.kind !== 'goodTill' && order !== except)
    .map((order) => ({ ...order, quantity: unfilled(order) }));
}

/** The margin that an order needs, or for a modification, the additional margin. */
export function marginNeeded(books: BookStore, request: OrderRequest, replaced?: Order): Paise {
  const { open } = lotsOf(books);
  const rest = { ...request, quantity: Math.max(0, request.quantity - (replaced?.filled ?? 0)) };
  const after = marginOfOrders(books, open, [...blocking(books, replaced), rest]);
  return Math.max(0, after - marginOfOrders(books, open, blocking(books)));
}

export function fundsOf(books: BookStore): Funds {
  const { open, closed } = lotsOf(books);
  const movements = movementsOf(books, closed);
  const today = movements.filter(({ at }) => at >= books.market.today);
  const total = (...kinds: Movement['kind'][]) =>
    sum(today, ({ kind, amount }) => (kinds.includes(kind) ? amount : 0));

  const balance = sum(movements, ({ amount }) => amount);
  const traded = total('bill');
  const usedByPositions = marginOfLots(open);
  const usedByOrders = marginOfOrders(books, open, blocking(books));
  const used = usedByPositions + usedByOrders;
  const withdrawing = sum(books.cash, ({ kind, status, amount }) =>
    kind === 'withdrawal' && status === 'pending' ? amount : 0,
  );
  const available = balance - used - withdrawing;
  return {
    opening: balance - sum(today, ({ amount }) => amount),
    paidIn: total('payIn'),
    paidOut: Math.abs(total('withdrawal', 'settlement')),
    traded,
    charges: Math.abs(total('charges', 'fee')),
    balance,
    usedByPositions,
    usedByOrders,
    used,
    withdrawing,
    available,
    withdrawable: Math.max(0, available - Math.max(0, traded)),
  };
}
