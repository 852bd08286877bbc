import type { Listing } from '@sandbox/market/listings';
import type { Market } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { sum } from './money';
import { isOpen } from './orders';
import type { CashEntry, Order, Trade, Transfer } from './records';

/**
 * A client's orders, trades and cash. Everything else is calculated from these: see positions, holdings, lots, margin
 * and ledger.
 */
export class BookStore {
  /** Today's, oldest first, legs after their parents. */
  readonly orders: Order[] = [];
  /** Oldest first. */
  trades: Trade[] = [];
  readonly cash: CashEntry[] = [];
  readonly transfers: Transfer[] = [];
  /** The authorised quantities of today. */
  readonly approvals = new Map<Listing, number>();
  private serial = 26_000_000;

  constructor(
    readonly market: Market,
    /** Without a power of attorney, the client must authorise each sale. */
    readonly hasPOA = true,
  ) {}

  nextID(): string {
    this.serial += 1;
    return String(this.serial);
  }

  order(id: string): Order {
    return (
      this.orders.find((order) => order.id === id) ??
      refuse(ERROR_INFOID.ERROR_MSG, 'There is no such order.')
    );
  }

  legsOf({ id }: Order): Order[] {
    return this.orders.filter(({ leg }) => leg?.parentID === id);
  }

  tradesOf({ id }: Order): Trade[] {
    return this.trades.filter(({ orderID }) => orderID === id);
  }

  /** The open position of a bracket or cover order. */
  exposure(order: Order): number {
    const legs = this.legsOf(order);
    return legs.some(isOpen) ? order.filled - sum(legs, ({ filled }) => filled) : 0;
  }
}
