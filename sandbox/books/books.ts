import type { Instrument } from '@sandbox/market/market';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import { needsApproval } from './approval';
import { type Conversion, converted } from './conversion';
import { Execution } from './execution';
import { sellable } from './holdings';
import { fundsOf } from './margin';
import { moneyText, type Paise, sum } from './money';
import { isOpen, isWorking, termsOf, unfilled } from './orders';
import { positionsOf } from './positions';
import { isHeld, productsFor } from './products';
import type { CashEntry, DeclaredPurchase, Order, OrderRequest, OrderTerms, Product, Side } from './records';
import { rejectionOf } from './rejection';
import { BookStore } from './store';

function decline(message: string): never {
  refuse(ERROR_INFOID.ERROR_MSG, message);
}

/** A client's books, with the client's actions. Impossible ones are refused. */
export class Books extends BookStore {
  /** Executes orders without any checks. For sample data, not for handlers. */
  readonly execution = new Execution(this);

  /** Places an order. An invalid one is recorded as rejected. */
  place(request: OrderRequest): Order {
    const order = this.execution.draft(request);
    const rejection = rejectionOf(this, order);
    this.orders.push(order);
    if (rejection) this.execution.end(order, 'rejected', rejection);
    else this.execution.send(order);
    return order;
  }

  /** After a bracket or cover order is executed, only its protection can be changed. */
  modify(id: string, changes: Partial<OrderTerms>): Order {
    const order = this.openOrder(id);
    const given = Object.entries(isOpen(order) ? changes : { protection: changes.protection });
    const asked = { ...order, ...Object.fromEntries(given.filter(([, value]) => value !== undefined)) };
    const terms = termsOf(asked);
    if (isOpen(order) && terms.quantity <= order.filled) decline(`${order.filled} have been traded already.`);
    const rejection = rejectionOf(this, { ...order, ...terms }, order);
    if (rejection) decline(rejection);
    this.execution.amend(order, terms);
    return order;
  }

  /**
   * The executed part of a bracket or cover order keeps its legs. If nothing is left to cancel, the order is exited.
   */
  cancel(id: string): Order {
    const order = this.openOrder(id);
    if (!isOpen(order)) return this.exit(id);
    this.execution.end(order, 'cancelled', 'Cancelled by you.');
    return order;
  }

  /** Cancels an order and its legs, and closes their position at the market price. */
  exit(id: string): Order {
    const order = this.openOrder(id);
    if (isOpen(order)) this.execution.end(order, 'cancelled', 'Cancelled by you.');
    if (this.exposure(order) > 0) this.execution.squareOff(order, this.exposure(order));
    return order;
  }

  /** Executes an open order, or a part of it, at its own price. */
  fill(id: string, quantity?: number): Order {
    const order = this.order(id);
    if (!isWorking(order)) decline(`This order is ${order.status}.`);
    const part = quantity ?? unfilled(order);
    if (!(part > 0 && part <= unfilled(order)) || part % order.instrument.lotSize !== 0) {
      decline(`Whole lots of ${order.instrument.lotSize} can be filled, ${unfilled(order)} at most.`);
    }
    const price = order.price || order.trigger || this.market.quote(order.instrument).lastPrice;
    this.execution.trade(order, part, price);
    return order;
  }

  convert(conversion: Conversion): void {
    const { instrument, from, to, quantity } = conversion;
    const position = positionsOf(this).find(
      (each) => each.instrument === instrument && each.product === from,
    );
    if (!position?.convertibleTo.includes(to)) decline(`This position cannot be converted to ${to}.`);
    const side = position.quantity > 0 ? 'BUY' : 'SELL';
    const most = Math.abs(position.quantity);
    if (!(quantity > 0 && quantity <= most) || quantity % instrument.lotSize !== 0) {
      decline(`Whole lots of ${instrument.lotSize} can be converted, ${most} at most.`);
    }
    if (side === 'BUY' && isHeld(from) && quantity > sellable(this, position)) {
      decline('An open order is about to sell these shares.');
    }
    this.move(conversion, side);
  }

  /** Converts the position of a bracket or cover order to a normal one without legs. */
  convertOrder(id: string, to: Product): Order {
    const order = this.openOrder(id);
    const { instrument, product, side } = order;
    const quantity = this.exposure(order);
    if (quantity === 0 || !productsFor(instrument).includes(to))
      decline(`This order cannot be converted to ${to}.`);
    this.move({ instrument, from: product, to, quantity }, side);
    for (const each of [...this.legsOf(order), order].filter(isOpen)) {
      this.execution.end(each, 'cancelled', `Converted to ${to}.`);
    }
    return order;
  }

  approve({ underlying }: Instrument, quantity: number): void {
    this.approvals.set(underlying, (this.approvals.get(underlying) ?? 0) + quantity);
  }

  /** Replaces the purchases that the client has declared for transferred shares. A new one has no reference yet. */
  declare(
    { underlying }: Instrument,
    purchases: (Omit<DeclaredPurchase, 'reference'> & { reference?: string })[],
  ): void {
    const transfer = this.transfers.find(({ instrument }) => instrument.underlying === underlying);
    if (!transfer) decline('This holding has no discrepancy.');
    const isSound = ({ at, quantity, price }: (typeof purchases)[number]) =>
      Number.isInteger(quantity) && quantity > 0 && price > 0 && at <= this.market.clock();
    if (!purchases.every(isSound))
      decline('Each trade needs a quantity, a price and a date that has passed.');
    if (sum(purchases, ({ quantity }) => quantity) > transfer.quantity) {
      decline(`The trades add up to more than ${transfer.quantity} shares.`);
    }
    // Shares that were transferred must have been bought before today, whatever date the client gives.
    transfer.declared = purchases.map((each) => ({
      ...each,
      at: Math.min(each.at, this.market.today - 1),
      reference: each.reference || this.nextID(),
    }));
  }

  /** A payment that is reported twice is credited once. */
  payIn(amount: Paise, note: string, reference?: string, status: 'done' | 'failed' = 'done'): CashEntry {
    const known =
      reference && this.cash.find((entry) => entry.reference === reference && entry.status === status);
    return known || this.enter({ kind: 'payIn', status, amount, note, reference });
  }

  withdraw(amount: Paise): CashEntry {
    const { withdrawable } = fundsOf(this);
    if (amount > withdrawable) decline(`You can withdraw ${moneyText(withdrawable)} at most.`);
    return this.enter({ kind: 'withdrawal', status: 'pending', amount, note: 'NEFT' });
  }

  cancelWithdrawal(id: string): CashEntry {
    const entry = this.cash.find((each) => each.id === id && each.kind === 'withdrawal');
    if (entry?.status !== 'pending') decline('There is no such pending withdrawal.');
    entry.status = 'cancelled';
    return entry;
  }

  private enter(details: Omit<CashEntry, 'id' | 'at' | 'account'>): CashEntry {
    if (!Number.isSafeInteger(details.amount) || details.amount <= 0)
      decline('The amount must be more than 0.');
    const entry: CashEntry = { id: this.nextID(), at: this.market.clock(), account: 'equity', ...details };
    this.cash.push(entry);
    return entry;
  }

  /** Finds an open order by its own number or that of a leg. */
  private openOrder(id: string): Order {
    const asked = this.order(id);
    const order = asked.leg ? this.order(asked.leg.parentID) : asked;
    if (![order, ...this.legsOf(order)].some(isOpen)) decline(`This order is already ${order.status}.`);
    return order;
  }

  private move(conversion: Conversion, side: Side): void {
    const { instrument, to, quantity } = conversion;
    if (side === 'SELL' && isHeld(to)) {
      if (quantity > sellable(this, { instrument, product: to })) decline('You do not hold enough shares.');
      if (needsApproval(this, instrument, to, quantity))
        decline('The sale has not been authorised with a T-PIN.');
    }
    const { trades } = this;
    const before = fundsOf(this).available;
    this.trades = converted(trades, conversion, side, () => this.nextID());
    const after = fundsOf(this).available;
    if (after >= Math.min(0, before)) return;
    this.trades = trades;
    decline(`Insufficient margin: ${moneyText(before - after)} needed, ${moneyText(before)} available.`);
  }
}
