/*
 * Builds the texts of logon replies and prices, and packs them into the compressed frames that go
 * to clients. A record is a row of `tag=value` items, each closed by a bar. `frames` takes the
 * finished records and keeps their order.
 */
import { deflateSync } from 'node:zlib';
import { INDIA_AHEAD } from '@sandbox/market/calendar';
import type { Instrument, Quote } from '@sandbox/market/market';
import type { BookLevel } from '@sandbox/market/orderBook';

export const LOGON_STATUS = { accepted: 0, refused: 1 } as const;

const RECORD_CODES = { 1: 209, 2: 128 } as const;
const RECORDS_A_FRAME = 20;
const DAYS_TO_EXPIRE = 30;

/**
 * Shifts the moment so that the UTC text shows Indian time: 06:30:05 in UTC becomes `120005`,
 * without milliseconds.
 */
export function feedTime(moment: number): string {
  const [date, time = ''] = new Date(moment + INDIA_AHEAD).toISOString().split('T');
  return `${date} ${time.slice(0, 8).replaceAll(':', '')}`;
}

export function logonRecord(status: number): string {
  return `64=102|70=${status}|97=${DAYS_TO_EXPIRE}|`;
}

/** Prices are sent as integers with a divisor, but changes and limits as decimals. */
export function priceRecord(instrument: Instrument, quote: Quote, level: 1 | 2): string {
  const { mktSegId, token, precision, contract } = instrument;
  const divisor = 10 ** precision;
  // Rounds because the product may be off by a fraction: 0.29 * 100 gives 28.999999999999996,
  // which must be sent as 29.
  const whole = (price: number) => Math.round(price * divisor);
  // A side without orders has no first level. Its quantity and price are then sent as 0.
  const [bid] = quote.bids;
  const [offer] = quote.offers;
  const items = [
    `64=${RECORD_CODES[level]}`,
    `1=${mktSegId}`,
    `7=${token}`,
    `399=${divisor}`,
    `8=${whole(quote.lastPrice)}`,
    `9=${quote.lastQuantity}`,
    `73=${feedTime(quote.lastTradeTime)}`,
    `74=${feedTime(quote.lastTradeTime)}`,
    `393=${quote.change.toFixed(precision)}`,
    `54=${quote.changePercent.toFixed(2)}`,
    `75=${whole(quote.open)}`,
    `77=${whole(quote.high)}`,
    `78=${whole(quote.low)}`,
    `76=${whole(quote.previousClose)}`,
    `79=${quote.volume}`,
    `80=${whole(quote.averagePrice)}`,
    `2=${bid?.quantity ?? 0}`,
    `3=${whole(bid?.price ?? 0)}`,
    `5=${offer?.quantity ?? 0}`,
    `6=${whole(offer?.price ?? 0)}`,
    `81=${quote.totalBuyQuantity}`,
    `82=${quote.totalSellQuantity}`,
    `93=${whole(quote.yearHigh)}`,
    `94=${whole(quote.yearLow)}`,
  ];
  if (contract) items.push(`88=${quote.openInterest}`);
  // An upper limit of 0 leaves the item out.
  if (quote.upperCircuit) {
    items.push(`380=${quote.lowerCircuit.toFixed(precision)}-${quote.upperCircuit.toFixed(precision)}`);
  }
  if (level === 2) {
    // The parts of a level are joined by `$`, so that each level remains one item.
    const side = (flag: 1 | 2, levels: BookLevel[]) => [
      `11=${flag}`,
      ...levels.map(({ quantity, price, orders }) => `12=${quantity}$14=${whole(price)}$37=${orders}`),
    ];
    items.push(...side(1, quote.bids), ...side(2, quote.offers));
  }
  return `${items.join('|')}|`;
}

/** One byte, then each record behind its length in five digits, with one character between two. */
function frame(records: string[]): Buffer {
  // A logon reply of 18 characters becomes `00018` and then the text.
  const texts = records.map((record) => String(record.length).padStart(5, '0') + record);
  const payload = deflateSync(`\n${texts.join('\n')}`);
  return Buffer.concat([Buffer.from(`\x05${String(payload.length).padStart(5, '0')}`, 'latin1'), payload]);
}

export function frames(records: string[]): Buffer[] {
  // 45 records make frames of 20, 20 and 5. An empty list makes none.
  const count = Math.ceil(records.length / RECORDS_A_FRAME);
  return Array.from({ length: count }, (_, row) =>
    frame(records.slice(row * RECORDS_A_FRAME, (row + 1) * RECORDS_A_FRAME)),
  );
}
