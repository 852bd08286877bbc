/*
 * Converts between prices in rupees and whole paise, and does the sums, averages and percentages
 * that the books share.
 */
import type { Instrument } from '@sandbox/market/market';
import { inrFormat } from '@/utils/numbers';

/** An integer, so that sums are exact. */
export type Paise = number;

export function toPaise(rupees: number): Paise {
  return Math.round(rupees * 100);
}

export function worth(quantity: number, price: number): Paise {
  // Rounds once, after multiplying: 3 units at 10.25 rupees are 3075 paise.
  return toPaise(quantity * price);
}

/** In rupees; 0 for no quantity. */
export function averagePrice(value: Paise, quantity: number): number {
  return quantity ? Math.abs(value / quantity) / 100 : 0;
}

export function sum<Item>(items: readonly Item[], amountOf: (item: Item) => number): number {
  return items.reduce((total, item) => total + amountOf(item), 0);
}

/** 0 of nothing. */
export function percentOf(part: number, whole: number): number {
  // Dividing by the absolute value keeps the sign of the part: a loss of 50 on -200 is -25.
  return whole ? (100 * part) / Math.abs(whole) : 0;
}

export function moneyText(amount: Paise): string {
  return inrFormat(amount / 100);
}

export function priceText(price: number, { precision }: Instrument): string {
  return inrFormat(price, precision);
}
