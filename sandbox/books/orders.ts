import { onGrid } from '@sandbox/market/orderBook';
import { sign } from './products';
import type { Order, OrderRequest, OrderTerms, OrderType } from './records';

/** It can still be executed. */
export function isOpen({ status }: Order): boolean {
  return status === 'pending' || status === 'queued' || status === 'waiting';
}

/** It is at the exchange, or will be. */
export function isWorking({ status }: Order): boolean {
  return status === 'pending' || status === 'queued';
}

export function unfilled({ quantity, filled }: Order): number {
  return quantity - filled;
}

export const hasLimit = (type: OrderType): boolean => type === 'RL' || type === 'SL';
export const hasTrigger = (type: OrderType): boolean => type === 'SL' || type === 'SL MKT';

/** The app also sends hidden fields. Only takes those that the order's type and kind have. */
export function termsOf(request: OrderRequest): OrderTerms {
  const { type, quantity, price = 0, trigger = 0, disclosed = 0, validity = 'DAY', kind } = request;
  return {
    type,
    quantity,
    price: hasLimit(type) ? price : 0,
    trigger: hasTrigger(type) ? trigger : 0,
    disclosed,
    validity,
    protection: kind === 'bracket' || kind === 'cover' ? request.protection : undefined,
  };
}

export function reachesTrigger({ side, trigger }: Order, lastPrice: number): boolean {
  return sign(side) * (lastPrice - trigger) >= 0;
}

export function reachesLimit({ side, type, price }: Order, lastPrice: number): boolean {
  return !hasLimit(type) || sign(side) * (price - lastPrice) >= 0;
}

/** Moves a trailing stop-loss with the price, in whole steps and never back. */
export function trail(leg: Order, step: number, lastPrice: number): void {
  leg.trailedFrom ??= lastPrice;
  const direction = -sign(leg.side);
  const steps = Math.floor((direction * (lastPrice - leg.trailedFrom)) / step + 1e-6);
  if (steps < 1) return;
  const moved = (price: number) => onGrid(price + direction * steps * step, leg.instrument);
  leg.trailedFrom = moved(leg.trailedFrom);
  leg.trigger = moved(leg.trigger);
  if (leg.price) leg.price = moved(leg.price);
}
