import type { Instrument } from '@sandbox/market/market';
import type { Product, Side } from './records';

export interface Owned {
  readonly instrument: Instrument;
  readonly product: Product;
}

/** Those of regular and good-till orders, the usual one first. */
export function productsFor({ kind }: Instrument): Product[] {
  if (kind === 'index') return [];
  return kind === 'equity' ? ['DELIVERY', 'INTRADAY', 'MTF'] : ['CARRYFORWARD', 'INTRADAY'];
}

/** Sleepy shares and those that cost little. */
export const isUnderWatch = ({ kind, underlying }: Instrument): boolean =>
  kind === 'equity' && (underlying.activity === 1 || underlying.price < 100);

/** Whether bracket and cover orders are offered. */
export const takesLegs = (instrument: Instrument): boolean =>
  !isUnderWatch(instrument) && instrument.kind !== 'option' && instrument.exch !== 'BSE';

/** Shares bought this way become a holding, and only held ones can be sold this way. */
export function isHeld(product: Product): boolean {
  return product === 'DELIVERY' || product === 'MTF';
}

/** The whole value changes hands. Anything else blocks a margin, and is settled by its profit or loss. */
export function isPaidInFull({ instrument, product }: Owned): boolean {
  return product === 'DELIVERY' || instrument.kind === 'option';
}

/** Equal for what can close each other: a held share is the same share on both exchanges. */
export function stakeKey({ instrument, product }: Owned): string {
  return `${product} ${isHeld(product) ? instrument.underlying.symbol : `${instrument.exch} ${instrument.token}`}`;
}

export const opposite = (side: Side): Side => (side === 'BUY' ? 'SELL' : 'BUY');

export const sign = (side: Side): number => (side === 'BUY' ? 1 : -1);
