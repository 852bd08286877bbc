import { strToU8 } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import type { SymbolRecord } from '@/utils/symbols';
import { liveFields } from './liveFields';
import { PriceTable, priceTable } from './priceTable';
import { readRecords } from './records';

const KEY = '{"mktSegId":"1","token":"22"}';

function record(items: string) {
  const text = `64=209|1=1|7=22|399=100|${items}`;
  const [only] = readRecords(strToU8(`\n${String(text.length).padStart(5, '0')}${text}`));
  if (!only) throw new Error('There is no record');
  return only;
}

const price = (ltp: number, change = 0) => record(`8=${ltp}|393=${change}|54=-1.2`);

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

test('paints the newest record of a burst once, with a flash that ends', () => {
  const table = new PriceTable();
  const painted: unknown[] = [];
  table.subscribe(KEY, () => painted.push([table.price(KEY)?.ltp, table.price(KEY)?.flash]));
  const nextFrame = () => vi.advanceTimersByTime(20);

  for (const ltp of [100, 300, 200]) table.collect(price(ltp));
  expect(painted).toEqual([]);
  nextFrame();
  expect(painted.splice(0)).toEqual([[2, undefined]]);

  table.collect(price(250));
  nextFrame();
  table.collect(price(250));
  nextFrame();
  expect(painted.splice(0)).toEqual([[2.5, 'up']]);

  // The next move within the flash's time turns it and lets it last anew.
  vi.advanceTimersByTime(300);
  table.collect(price(240));
  nextFrame();
  vi.advanceTimersByTime(400);
  expect(painted.splice(0)).toEqual([[2.4, 'down']]);
  vi.advanceTimersByTime(200);
  expect(painted).toEqual([[2.4, undefined]]);
});

test('a record without a price leaves the last one standing, also one that isn’t painted yet', () => {
  const table = new PriceTable();
  table.collect(price(100));
  table.collect(record('79=5'));
  vi.advanceTimersByTime(20);
  expect(table.price(KEY)).toMatchObject({ ltp: 1, changePercent: 1.2 });
});

test('gives a symbol its live texts, with the depth that once arrived', () => {
  const symbol = { streamInfo: { mktSegId: '1', token: '22' }, precision: '2' } as SymbolRecord;
  expect(liveFields(symbol)).toEqual({});
  priceTable.collect(record('64=128|8=12345678|393=-3.5|54=-1.204|11=1|12=100$14=950$37=3|380=9.1-10.9'));
  priceTable.collect(record('8=12345600|393=-4|54=-1.3|74=2024-03-11 090000'));
  vi.advanceTimersByTime(20);
  expect(liveFields(symbol)).toMatchObject({
    ltp: '1,23,456.00',
    change: '-4.00',
    changePercent: '1.30',
    stremingType: 'quote',
    lastUpdateTime: '11th Mar 2024, 09:00:00 AM',
    buyPrice: '9.50',
    BEST_BUY: '100',
    BEST_SELL: '0',
    UPPER_CIRCUIT: 10.9,
  });
});

test('tells of any value once a frame, and knows when a side has no offer left', () => {
  const table = new PriceTable();
  const told: unknown[] = [];
  table.watch(KEY, () => {
    throw new Error('This listener is broken');
  });
  table.watch(KEY, () => told.push([table.values(KEY).VOLUME, table.values(KEY).BUY_PRICE]));
  for (const items of [['79=4', '64=128|11=1|12=100$14=950'], ['79=5'], [], ['64=128']]) {
    for (const each of items) table.collect(record(each));
    vi.advanceTimersByTime(20);
  }
  expect(told).toEqual([
    [4, 9.5],
    [5, 9.5],
    [5, undefined],
  ]);
});
