/*
 * Works out the brokerage, taxes and fees of one trade from its value. The instrument and product
 * select a row of rates, and the side decides which tax applies. Each amount is rounded on its own
 * before the sum, so the parts add up to the total exactly.
 */
import { segmentOf } from '@sandbox/market/instruments';
import { isHeld } from './products';
import type { Charges, Trade } from './records';

type Charged = Pick<Trade, 'instrument' | 'side' | 'product' | 'value'>;

const MOST_BROKERAGE = 2000;
const GST = 18;

/** Percent of the value. Stamp duty is the buyer's. */
const RATES = {
  delivery: { brokerage: 0.1, buyTax: 0.1, sellTax: 0.1, exchange: 0.003, stamp: 0.015 },
  intraday: { brokerage: 0.03, buyTax: 0, sellTax: 0.025, exchange: 0.003, stamp: 0.003 },
  future: { brokerage: 0.03, buyTax: 0, sellTax: 0.02, exchange: 0.002, stamp: 0.002 },
  option: { brokerage: 2.5, buyTax: 0, sellTax: 0.1, exchange: 0.035, stamp: 0.003 },
  currency: { brokerage: 0.03, buyTax: 0, sellTax: 0, exchange: 0.001, stamp: 0.0001 },
};

function ratesFor({ instrument, product }: Charged) {
  // Tested before the kind, so that a future or option in the currency segment gets the currency
  // rates.
  if (segmentOf(instrument) === 'currency') return RATES.currency;
  if (instrument.kind === 'future' || instrument.kind === 'option') return RATES[instrument.kind];
  return isHeld(product) ? RATES.delivery : RATES.intraday;
}

export function chargesFor(trade: Charged): Charges {
  const rates = ratesFor(trade);
  const percent = (rate: number, of = trade.value) => Math.round((of * rate) / 100);
  const buys = trade.side === 'BUY';
  const brokerage = Math.min(percent(rates.brokerage), MOST_BROKERAGE);
  const transactionTax = percent(buys ? rates.buyTax : rates.sellTax);
  const exchangeFee = percent(rates.exchange);
  const stampDuty = buys ? percent(rates.stamp) : 0;
  // Uses the capped brokerage. A delivery purchase worth 1,000,000 pays 1000 brokerage, 1000 tax,
  // 30 exchange fee, 150 stamp duty and 185 here: 2365 in all.
  const gst = percent(GST, brokerage + exchangeFee);
  const total = brokerage + transactionTax + exchangeFee + stampDuty + gst;
  return { brokerage, transactionTax, exchangeFee, stampDuty, gst, total };
}
