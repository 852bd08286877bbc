import { expect, test } from 'vitest';
import { barLength, fiiDiiCharts } from './fiiDiiCharts';

test.each([
  ['120.00', 240, 32.5],
  ['-240.00', 240, -65],
  ['-1,20,000.00', 240000, -32.5],
  ['900', 240, 65],
  ['-900', 240, -65],
  ['0.00', 0, 0],
  ['12', 0, 0],
  ['n/a', 240, 0],
  [undefined, 240, 0],
])('%s on a scale of %d is a bar of %d', (value, max, length) => {
  expect(barLength(value, max)).toBe(length);
});

test('one category is scaled by its largest magnitude', () => {
  const records = ['120.50', '-1,02,240.00', '--'].map((value, day) => ({ date: `Day ${day}`, value }));
  expect(fiiDiiCharts(records, 'FII CASH')).toMatchObject([{ max: 102240, figures: { length: 3 } }]);
  expect(fiiDiiCharts([], 'FII CASH')).toEqual([]);
});

test('all categories give four bars for each date, on the scale that the server names', () => {
  const figures = { fiiOption: '4', fiiFuture: '3', diiCash: '2', fiiCash: '1' };
  const record = { date: 'Mar 2024', recordDate: '28 Mar 2024', maxValue: '-1,500.00', ...figures };
  expect(fiiDiiCharts([record], 'ALL')).toEqual([
    {
      date: 'Mar 2024',
      recordDate: '28 Mar 2024',
      max: 1500,
      figures: [
        { label: 'FII CASH', value: '1' },
        { label: 'DII CASH', value: '2' },
        { label: 'FII FUTURE', value: '3' },
        { label: 'FII OPTION', value: '4' },
      ],
    },
  ]);
});
