import type { LiveValues } from '@/services/streaming/priceTable';

const MESSAGES = ['startStream', 'sessionTimeout', 'orderBook', 'orderPad'] as const;

export type ChartPageMessage = (typeof MESSAGES)[number];

/** Reads a message of the page. Undefined for unknown ones. */
export function readChartMessage(text: string): ChartPageMessage | undefined {
  try {
    const { id } = JSON.parse(text);
    return MESSAGES.find((known) => known === id);
  } catch {
    return undefined;
  }
}

/** A tick in the page's format. Undefined while a price is unknown, which the page would draw as zero. */
export function chartTick(live: LiveValues): string | undefined {
  const tick = {
    open: live.OPEN_PRICE,
    high: live.HIGH_PRICE,
    low: live.LOW_PRICE,
    close: live.CLOSE_PRICE,
    // An index has none.
    volume: live.VOLUME ?? 0,
    ltp: live.LAST_TRADE_PRICE,
  };
  if (Object.values(tick).includes(undefined)) return undefined;
  return JSON.stringify(tick, (_member, value) => (typeof value === 'number' ? String(value) : value));
}
