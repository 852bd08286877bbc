import { expect, test } from 'vitest';
import { holdingBars } from './holdingBars';

const holding = (texts: string) => {
  const [promoters, fii, totalDii, others] = texts.split(' ');
  return { promoters, fii, totalDii, others };
};

test.each([
  ['60.9 25.1 9.1 4.9', [57.5, 22.5, 10, 10]],
  ['72 18 6 3', [66, 14, 10, 10]],
  ['50 30 15 5', [48.33, 28.33, 13.33, 10]],
  ['40.4 29.8 19.6 10.2', [40, 29, 19, 10]],
  ['85 9 4 2', [70, 10, 10, 10]],
  ['50 50 50 50', [25, 25, 25, 25]],
  ['60 25 NA 5', []],
  ['60 25 9', []],
])('the holdings %s are drawn %j high', (texts, heights) => {
  const [bar] = holdingBars({ period: ['Mar'], diagram: { Mar: holding(texts) } });
  expect(bar?.segments.map(({ height }) => Number(height.toFixed(2)))).toEqual(heights);
});

test('a period without figures keeps its column empty, and the fourth has taller promoters', () => {
  const same = holding('40.25 30 20 9.75');
  const bars = holdingBars({ period: ['a', 'b', 'c', 'd'], diagram: { a: same, c: same, d: same } });
  expect(bars.map(({ segments }) => segments[0]?.height)).toEqual([40, undefined, 40, 40.5]);
  expect(bars[0]?.segments.map(({ text }) => text)).toEqual(['40.25%', '30%', '20%', '9.75%']);
});
