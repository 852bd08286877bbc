import { expect, test } from 'vitest';
import { chartTick, readChartMessage } from './chartProtocol';

test.each([
  ['{"id":"startStream"}', 'startStream'],
  ['{"id":"orderPad","side":"BUY"}', 'orderPad'],
  ['{"id":"logOut"}', undefined],
  ['"orderPad"', undefined],
  ['null', undefined],
  ['orderPad', undefined],
])('the message %s means %s', (text, message) => {
  expect(readChartMessage(text)).toBe(message);
});

const live = { OPEN_PRICE: 1200, HIGH_PRICE: 1234.5, LOW_PRICE: 1190.05, CLOSE_PRICE: 1199, VOLUME: 150000 };

test('a tick is six plain texts in a fixed order', () => {
  expect(chartTick({ ...live, LAST_TRADE_PRICE: 1210.1 })).toBe(
    '{"open":"1200","high":"1234.5","low":"1190.05","close":"1199","volume":"150000","ltp":"1210.1"}',
  );
});

test('a record without a price gives no tick', () => {
  expect(chartTick(live)).toBeUndefined();
});
