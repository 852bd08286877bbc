/*
 * Holds the order baskets of each client in memory. The first request for a client's baskets
 * creates them, from samples unless the client is of the empty kind. Later requests get the same
 * array, so a change made to it lasts as long as the client object does. New baskets take their
 * IDs from one counter that the clients share.
 */
import type { Product } from '@sandbox/books/records';
import type { Broker } from '@sandbox/broker';
import { DAY } from '@sandbox/market/calendar';
import type { Instrument } from '@sandbox/market/market';
import type { OrderAction } from '@/utils/orders';
import type { Client } from './accounts';

export interface PreparedOrder {
  instrument: Instrument;
  side: OrderAction;
  product: Product;
  quantity: number;
  /** Undefined for a market order. */
  limit?: number;
}

export interface Basket {
  readonly id: string;
  name: string;
  readonly createdAt: number;
  orders: PreparedOrder[];
}

const ownBaskets = new WeakMap<Client, Basket[]>();
/**
 * Raised before it is used, so the first basket gets ID 1.
 */
let lastID = 0;

export const newBasket = (name: string, createdAt: number, orders: PreparedOrder[] = []): Basket => ({
  id: String(++lastID),
  name,
  createdAt,
  orders,
});

/** The newest first. */
export function basketsOf(client: Client, broker: Broker): Basket[] {
  let baskets = ownBaskets.get(client);
  if (!baskets) {
    baskets = client.kind === 'empty' ? [] : sampleBaskets(broker);
    ownBaskets.set(client, baskets);
  }
  return baskets;
}

function sampleBaskets({ market }: Broker): Basket[] {
  const order = (side: OrderAction, quantity: number, symbol: string): PreparedOrder => {
    const instrument = market.shares().find(({ underlying }) => underlying.symbol === symbol);
    if (!instrument) throw new Error(`${symbol} isn't listed`);
    return { instrument, side, quantity, product: 'DELIVERY' };
  };
  const onADip = order('BUY', 5, 'TEJASVAR');
  // Takes the price of the last bid listed. Without bids it stays undefined, which makes this a
  // market order.
  onADip.limit = market.quote(onADip.instrument).bids.at(-1)?.price;
  return [
    newBasket('Rebalance', market.today - 6 * DAY, [order('SELL', 10, 'ARUNVI'), order('BUY', 4, 'BHAVYOM')]),
    newBasket('Long term', market.today - 45 * DAY, [
      order('BUY', 2, 'ARUNVI'),
      order('BUY', 10, 'GIRIVANT'),
      onADip,
    ]),
  ];
}
