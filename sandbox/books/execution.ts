/*
 * Carries orders from draft to trade and keeps protective legs in step with their parent. An order
 * is first compared with the market when it is sent or amended; after that, price changes reach it
 * through one shared listener. Each trade or ending realigns the legs and then renews the set of
 * watched instruments. The state is the orders and trades in the books, which are changed in
 * place, so statuses and filled quantities must be updated before the legs are aligned.
 */
import type { Instrument } from '@sandbox/market/market';
import { chargesFor } from './charges';
import { netQuantity } from './lots';
import { sum, worth } from './money';
import { hasTrigger, isOpen, reachesLimit, reachesTrigger, termsOf, trail, unfilled } from './orders';
import { opposite, sign, stakeKey } from './products';
import type { Order, OrderRequest, OrderTerms, Protection, Trade } from './records';
import { coverFault } from './rejection';
import type { BookStore } from './store';

type Role = NonNullable<Order['leg']>['role'];

/**
 * Without a stop price, the stop leg is an SL MKT order with price 0, which makes follow trade it
 * at the last price.
 */
function legTerms(role: Role, { target = 0, stopTrigger, stopPrice = 0 }: Protection) {
  return role === 'target'
    ? { type: 'RL' as const, price: target }
    : { type: stopPrice ? ('SL' as const) : ('SL MKT' as const), price: stopPrice, trigger: stopTrigger };
}

/** Executes a client's orders: watches the prices, makes trades and adjusts the legs. */
export class Execution {
  /**
   * Maps each watched instrument to the function that ends its watch.
   */
  private readonly watched = new Map<Instrument, () => void>();
  /**
   * Undefined while no order is pending, so that watch adds one listener at most.
   */
  private stopListening: (() => void) | undefined;

  constructor(private readonly books: BookStore) {}

  /** Creates an order with a number, but doesn't add it to the books. */
  draft(request: OrderRequest, at = this.books.market.clock()): Order {
    return {
      ...request,
      ...termsOf(request),
      id: this.books.nextID(),
      kind: request.kind ?? 'regular',
      status: request.afterMarket && request.kind !== 'goodTill' ? 'queued' : 'pending',
      reason: '',
      filled: 0,
      placedAt: at,
      changedAt: at,
    };
  }

  /**
   * A queued order gets its legs here too, but meetMarket leaves it alone because it isn't
   * pending.
   */
  send(order: Order): void {
    this.rest(order);
    this.meetMarket(order);
  }

  /** Lets an order wait for its price. */
  rest(order: Order): void {
    const { protection } = order;
    if (protection) {
      const roles: Role[] = order.kind === 'bracket' ? ['target', 'stopLoss'] : ['stopLoss'];
      // Waiting legs are ignored by follow until alignLegs makes them pending, which happens once
      // the parent has traded something.
      for (const role of roles) this.addLeg(order, role, legTerms(role, protection)).status = 'waiting';
    }
    this.watch();
  }

  amend(order: Order, terms: OrderTerms): void {
    const changedAt = this.books.market.clock();
    // An order that was already triggered stays so only if its trigger is unchanged; a new trigger
    // has to be reached afresh.
    const triggered = order.triggered && terms.trigger === order.trigger;
    Object.assign(order, terms, { changedAt, triggered });
    for (const leg of this.books.legsOf(order).filter(isOpen)) {
      if (!leg.leg || !terms.protection) continue;
      // New protection starts the stop leg over: it is untriggered, and trailing has no earlier
      // starting point.
      Object.assign(leg, legTerms(leg.leg.role, terms.protection), {
        changedAt,
        triggered: false,
        trailedFrom: undefined,
      });
    }
    this.alignLegs(order, changedAt);
    this.meetMarket(order);
  }

  end(order: Order, status: 'cancelled' | 'rejected', reason: string, at = this.books.market.clock()): void {
    Object.assign(order, { status, reason, changedAt: at });
    // Must follow the change of status. If 40 of 100 were filled before the cancellation, the legs
    // now guard 40; if nothing was filled, they are cancelled.
    this.alignLegs(order, at);
    this.watch();
  }

  /**
   * Closes the quantity through an extra leg that is traded at once. As its filled quantity counts
   * against the parent's, alignLegs then shrinks or cancels the other legs.
   */
  squareOff(parent: Order, quantity: number): void {
    const leg = this.addLeg(parent, 'squareOff', { type: 'RL MKT', quantity }, this.books.market.clock());
    this.trade(leg, quantity, this.books.market.quote(parent.instrument).lastPrice);
  }

  trade(order: Order, quantity: number, price: number, at = this.books.market.clock()): void {
    const { books } = this;
    // A good-till order hasn't blocked any funds so far.
    const fault = order.kind === 'goodTill' && coverFault(books, order, order);
    if (fault) {
      this.end(order, 'rejected', fault, at);
      return;
    }
    const { instrument, side, product } = order;
    this.record({ orderID: order.id, at, instrument, side, product, quantity, price });
    order.filled += quantity;
    order.changedAt = at;
    order.status = unfilled(order) > 0 ? 'pending' : 'executed';
    // A leg's trade realigns its siblings through the parent. When the target closes 40 of 100,
    // the stop leg drops to 60.
    this.alignLegs(order.leg ? books.order(order.leg.parentID) : order, at);
    // Legs copy their parent's kind, so the trades of bracket and cover legs don't come here.
    if (order.kind === 'regular') this.releaseLegs(order, at);
    this.watch();
  }

  record(details: Omit<Trade, 'id' | 'value' | 'charges'>): void {
    // The value comes first because the charges are calculated from it.
    const priced = { ...details, value: worth(details.quantity, details.price) };
    this.books.trades.push({ id: this.books.nextID(), ...priced, charges: chargesFor(priced) });
  }

  private addLeg(
    parent: Order,
    role: Role,
    terms: Partial<OrderTerms> & Pick<OrderTerms, 'type'>,
    at = parent.placedAt,
  ): Order {
    const { instrument, product, kind, quantity, side } = parent;
    const leg = this.draft({ instrument, product, kind, quantity, side: opposite(side), ...terms }, at);
    leg.leg = { parentID: parent.id, role };
    this.books.orders.push(leg);
    return leg;
  }

  /** The quantity of the legs is what their parent has traded and they haven't closed yet. */
  private alignLegs(parent: Order, at: number): void {
    const legs = this.books.legsOf(parent);
    const guarded = parent.filled - sum(legs, ({ filled }) => filled);
    // A leg that has closed a first part must be opened again when the parent trades more.
    const standing = legs.filter(
      (leg) => isOpen(leg) || (leg.status === 'executed' && leg.leg?.role !== 'squareOff'),
    );
    // Say a parent of 100 has traded 40 and its target leg has closed them. Nothing is guarded, so
    // the target waits with 100 (40 + 60) and the stop leg with 60. When the other 60 are traded,
    // both become pending with these quantities.
    for (const leg of standing) {
      if (guarded > 0) Object.assign(leg, { status: 'pending', quantity: leg.filled + guarded });
      else if (isOpen(parent))
        Object.assign(leg, { status: 'waiting', quantity: leg.filled + unfilled(parent) });
      else if (isOpen(leg))
        Object.assign(leg, { status: 'cancelled', reason: 'No longer needed.', changedAt: at });
    }
  }

  /**
   * If a regular order closes the position of a bracket or cover order, its legs must be cancelled, or they would open
   * a new position.
   */
  private releaseLegs(closer: Order, at: number): void {
    const { books } = this;
    const key = stakeKey(closer);
    const parents = books.orders.filter(
      (order) =>
        order.protection &&
        order.side !== closer.side &&
        stakeKey(order) === key &&
        books.exposure(order) > 0,
    );
    if (parents.length === 0) return;
    // What remains of the position after the closing trade, which is already recorded, counted as
    // positive in the parents' direction.
    let left = -sign(closer.side) * netQuantity(books.trades.filter((trade) => stakeKey(trade) === key));
    // Earlier parents keep their legs as long as the remainder covers them. If two brackets bought
    // 50 each and a regular order sells 50, the first uses up the remaining 50 and the second
    // loses its legs.
    for (const parent of parents) {
      const guarded = books.exposure(parent);
      if (guarded <= left) left -= guarded;
      else
        for (const leg of books.legsOf(parent).filter(isOpen))
          this.end(leg, 'cancelled', 'The position was squared off.', at);
    }
  }

  /** Executes a new or changed order at the market price, if that is possible at once. */
  private meetMarket(order: Order): void {
    const { lastPrice } = this.books.market.quote(order.instrument);
    if (order.status !== 'pending') return;
    if (this.isDue(order, lastPrice)) this.trade(order, unfilled(order), lastPrice);
    else if (order.validity === 'IOC') this.end(order, 'cancelled', 'It could not be filled at once.');
  }

  /** A waiting order is executed at its own price, and one that was just triggered at the market price. */
  private follow(instrument: Instrument): void {
    const { books } = this;
    const { lastPrice } = books.market.quote(instrument);
    // Statuses are read one by one because a trade changes other orders: once the target leg has
    // closed everything, the stop leg after it is already cancelled and gets skipped.
    for (const order of books.orders) {
      if (order.instrument !== instrument || order.status !== 'pending') continue;
      const step = order.leg?.role === 'stopLoss' && books.order(order.leg.parentID).protection?.trail;
      if (step && !order.triggered) trail(order, step, lastPrice);
      // Must be read before isDue, which may set the trigger flag. Otherwise an order triggered by
      // this very price would be traded at its own price.
      const waited = !hasTrigger(order.type) || order.triggered;
      if (this.isDue(order, lastPrice))
        this.trade(order, unfilled(order), (waited && order.price) || lastPrice);
    }
  }

  private isDue(order: Order, lastPrice: number): boolean {
    if (hasTrigger(order.type)) {
      // The flag is kept even if the price turns back, so an order whose limit isn't reached yet
      // stays triggered and later needs only its limit.
      order.triggered ||= reachesTrigger(order, lastPrice);
      if (!order.triggered) return false;
    }
    return reachesLimit(order, lastPrice);
  }

  /** Only the instruments of pending orders are watched. */
  private watch(): void {
    // Compares the wanted instruments with the watched ones, so repeated calls change nothing. It
    // has to run after any change of status that starts or ends the need for prices.
    const { market, orders } = this.books;
    const wanted = new Set(
      orders.filter(({ status }) => status === 'pending').map(({ instrument }) => instrument),
    );
    for (const [instrument, leave] of this.watched) {
      if (wanted.has(instrument)) continue;
      leave();
      this.watched.delete(instrument);
    }
    for (const instrument of wanted) {
      if (!this.watched.has(instrument)) this.watched.set(instrument, market.watch(instrument));
    }
    if (wanted.size === 0) {
      this.stopListening?.();
      this.stopListening = undefined;
      return;
    }
    this.stopListening ??= market.onPrices((changed) => {
      // Checked for each instrument, because a trade made earlier in this loop may have ended its
      // watch.
      for (const instrument of changed) if (this.watched.has(instrument)) this.follow(instrument);
    });
  }
}
