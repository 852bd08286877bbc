/*
 * Tests `PriceTable` without a connection, on records that the real parser reads from text. The
 * timers are faked, and advancing them by 20 ms lets one frame of 16 ms pass.
 */
import { strToU8 } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { PriceTable } from './priceTable';
import { readRecords } from './records';

const KEY = '{"mktSegId":"1","token":"22"}';

/**
 * The divisor is 100, so 950 is read as 9.5.
 */
function record(items: string) {
  const text = `64=209|1=1|7=22|399=100|${items}`;
  const [only] = readRecords(strToU8(`\n${String(text.length).padStart(5, '0')}${text}`));
  if (!only) throw new Error('There is no record');
  return only;
}

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

test('tells of changes once a frame, keeps what a record leaves out, and knows when a side has no offer left', () => {
  const table = new PriceTable();
  const told: unknown[] = [];
  table.watch(KEY, () => {
    throw new Error('This listener is broken');
  });
  table.watch(KEY, () => told.push([table.values(KEY).VOLUME, table.values(KEY).BUY_PRICE]));
  // The third round has no record and calls nobody, hence three results for four rounds. The last
  // record has depth without offers, which clears the buy price but keeps the volume.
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

test('who begins to follow a symbol hears at once what is known, and never of what is forgotten', () => {
  const table = new PriceTable();
  const heard: unknown[] = [];
  const follow = () => table.follow(KEY, (live) => heard.push(live.LAST_TRADE_PRICE));
  const stop = follow();
  expect(heard).toEqual([]);
  table.collect(record('8=500'));
  vi.advanceTimersByTime(20);
  stop();
  follow();
  expect(heard).toEqual([5, 5]);
  // The listener is still called for the forgotten symbol, but `follow` passes nothing on while no
  // values are known.
  table.forget(KEY);
  vi.advanceTimersByTime(20);
  expect(heard).toEqual([5, 5]);
});
