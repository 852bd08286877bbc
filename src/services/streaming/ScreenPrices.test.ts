/*
 * Puts records into the shared price table and checks what a screen makes of them: the table's
 * values while it has them, then the ones this screen showed last. The same values are also
 * written into symbols as texts, where a reply and a record compete by order of arrival. All tests
 * use one table, so it is emptied after each.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { SymbolRecord } from '@/utils/symbols';
import { priceStamp } from './liveFields';
import { priceTable } from './priceTable';
import type { StreamingData } from './recordFields';
import { keyOf, ScreenPrices } from './ScreenPrices';

const symbol = {
  streamInfo: { mktSegId: '1', token: '22' },
  precision: '2',
  ltp: '1,000.00',
} as SymbolRecord;
const OFFER = { PRICE: 1639, QUANTITY: 1, NO_OF_ORDERS: 1 };

function arrive(data: Partial<StreamingData>): void {
  priceTable.collect({ streaming_type: 'quote2', sym: keyOf(symbol), getData: () => data as StreamingData });
}

const record = { LAST_TRADE_PRICE: 123456, CHANGE: -4, CHANGE_PERCENTAGE: -1.304, UPPER_CIRCUIT: 200000 };

afterEach(() => priceTable.forgetAll());

test('a screen keeps its last price for itself; offers go with the feed’s word, and limits when the feed is stopped', () => {
  const [screen, next] = [new ScreenPrices(), new ScreenPrices()];
  arrive({ ...record, BEST_FIVE_BUY: [OFFER] });
  // This read is needed for the next steps, since a screen remembers only values it was asked for.
  // `next` hasn't asked yet and so has nothing to fall back on.
  expect(screen.of(symbol)).toMatchObject({ ...record, BEST_FIVE_BUY: [OFFER] });

  // Dropping one symbol removes the offers but leaves its limits current. Only `forgetAll` below
  // ends the limits too, while the last price survives both.
  priceTable.forget(keyOf(symbol));
  expect(screen.of(symbol)).toMatchObject({ ...record, BEST_FIVE_BUY: undefined });
  expect(next.of(symbol)).toEqual({});

  priceTable.forgetAll();
  expect(screen.of(symbol)).toMatchObject({ ...record, UPPER_CIRCUIT: undefined });
});

test('hands a symbol on with its texts, and with limits that stand until the feed is stopped', () => {
  const screen = new ScreenPrices();
  // Without a live price the very same object comes back, not a copy.
  expect(screen.withPrices(symbol)).toBe(symbol);
  arrive(record);
  const passedOn = screen.withPrices(symbol);
  // With precision 2, 123456 becomes '1,23,456.00' in Indian grouping. The change keeps its sign,
  // but -1.304 percent becomes '1.30' without one.
  expect(passedOn).toMatchObject({
    ltp: '1,23,456.00',
    change: '-4.00',
    changePercent: '1.30',
    UPPER_CIRCUIT: 200000,
  });
  expect(priceTable.isCurrent(passedOn)).toBe(true);
  priceTable.forgetAll();
  expect(priceTable.isCurrent(passedOn)).toBe(false);
  expect(screen.withPrices(passedOn).UPPER_CIRCUIT).toBeUndefined();
});

test('a reply beats the records from before its question, and no later one, whatever the phone’s clock does', () => {
  const screen = new ScreenPrices();
  arrive(record);
  // Taken after the first record and before the second, so a reply with this stamp beats 123456
  // but loses to the price 2.
  const stamp = priceStamp();
  expect(screen.withPrices(stamp(symbol)).ltp).toBe('1,000.00');
  // Sets the clock back to zero before the second record, which must still count as the later one.
  vi.spyOn(Date, 'now').mockReturnValue(0);
  arrive({ ...record, LAST_TRADE_PRICE: 2 });
  expect(screen.withPrices(stamp(symbol)).ltp).toBe('2.00');
  vi.restoreAllMocks();
});

test('what a record leaves out stays as it was last known, and a record without a price makes none newer', () => {
  const screen = new ScreenPrices();
  const replied = { ...symbol, change: '5.00', changePercent: '0.50' };
  arrive({ LAST_TRADE_PRICE: 1010 });
  expect(screen.withPrices(replied)).toMatchObject({
    ltp: '1,010.00',
    change: '5.00',
    changePercent: '0.50',
  });
  const stamp = priceStamp();
  // This record is later than the stamp but has no price, so 1010 still counts as older than the
  // reply and '1,000.00' stays.
  arrive({ VOLUME: 7 });
  expect(screen.withPrices(stamp(replied)).ltp).toBe('1,000.00');
});
