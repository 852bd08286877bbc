import { expect, test } from 'vitest';
import { chartLine } from './chartLine';

test('draws the day from edge to edge, with the previous close inside', () => {
  expect(chartLine({ dataPoints: [100, 104, 102], prevClose: 110 }, 80, 60)).toEqual({
    path: 'M0 50L40 34L80 42',
    closeY: 10,
    risen: false,
  });
});

test.each([
  ['no points', [], undefined],
  ['a last price equal to the previous close', [101, 100], false],
  ['a last price above it', [99, 101], true],
  ['one point only', [100.5], true],
])('%s', (_, dataPoints, risen) => {
  const line = chartLine({ dataPoints, prevClose: 100 }, 80, 60);
  expect(line?.risen).toBe(risen);
  expect(line?.path ?? '').not.toMatch(/NaN|Infinity/);
});
