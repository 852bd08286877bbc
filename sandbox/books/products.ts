import type { Instrument } from '@sandbox/market/market';
import type { Product, Side } from './records';

export interface Owned {
  readonly instrument: Instrument;
  readonly product: Product;
}

/** The product types of regular and good-till orders, the default one first. */
export function productsFor({ kind }: Instrument): Product[] {
  if (kind === 'index') return [];
  return kind === 'equity' ? ['DELIVERY', 'INTRADAY', 'MTF'] : ['CARRYFORWARD', 'INTRADAY'];
}

/** Shares that are rarely traded or very cheap. */
export const isUnderWatch = ({ kind, underlying }: Instrument): boolean =>
  kind === 'equity' && (underlying.activity === 1 || underlying.price < 100);

/** Whether bracket and cover orders are offered. */
export const takesLegs = (instrument: Instrument): boolean =>
  !isUnderWatch(instrument) && instrument.kind !== 'option' && instrument.exch !== 'BSE';

/** Whether shares bought with this product become a holding. */
export function isHeld(product: Product): boolean {
  return product === 'DELIVERY' || product === 'MTF';
}

/** Whether the whole value is paid. Otherwise a margin is blocked, and only profit or loss is paid. */
export function isPaidInFull({ instrument, product }: Owned): boolean {
  return product === 'DELIVERY' || instrument.kind === 'option';
}

/** Two trades with the same key can close each other. Held shares are the same on both exchanges. */
export function stakeKey({ instrument, product }: Owned): string {
  return `${product} ${isHeld(product) ? instrument.underlying.symbol : `${instrument.exch} ${instrument.token}`}`;
}

export const opposite = (side: Side): Side => (side === 'BUY' ? 'SELL' : 'BUY');

export const sign = (side: Side): number => (side === 'BUY' ? 1 : -1);
