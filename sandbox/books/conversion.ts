/*
 * Rewrites a list of trades so that part of a position moves to another product. The given array
 * and its trades stay unchanged, which lets Books.move put them back if the margin falls short.
 */
import type { Instrument } from '@sandbox/market/market';
import { chargesFor } from './charges';
import { worth } from './money';
import { stakeKey } from './products';
import type { Product, Side, Trade } from './records';

export interface Conversion {
  instrument: Instrument;
  from: Product;
  to: Product;
  quantity: number;
}

/** The trades after a conversion: the newest ones of that side get the other product and its charges. */
export function converted(
  trades: readonly Trade[],
  conversion: Conversion,
  side: Side,
  nextID: () => string,
): Trade[] {
  const key = stakeKey({ instrument: conversion.instrument, product: conversion.from });
  let left = conversion.quantity;
  return trades
    .toReversed()
    .flatMap((trade) => {
      if (left === 0 || trade.side !== side || stakeKey(trade) !== key) return [trade];
      // To convert 70 when the newest matching trade has 50 and the one before it 100, the 50
      // moves whole and the 100 is split into 20 and 80.
      const quantity = Math.min(left, trade.quantity);
      left -= quantity;
      if (quantity === trade.quantity) return [charged({ ...trade, product: conversion.to })];
      const value = worth(quantity, trade.price);
      // The remainder keeps the old id and takes the difference in value, so no rounding is lost.
      return [
        charged({ ...trade, id: nextID(), product: conversion.to, quantity, value }),
        charged({ ...trade, quantity: trade.quantity - quantity, value: trade.value - value }),
      ];
    })
    .reverse();
}

function charged(trade: Trade): Trade {
  return { ...trade, charges: chargesFor(trade) };
}
