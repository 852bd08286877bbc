import { expect, test } from 'vitest';
import type { NameValue } from '../fundamentalsRecords';
import { comparePeriods, hasNoRows, type Period, periodsOf } from './comparePeriods';

const period = (label: string, ...sections: string[][]): Period => ({
  label,
  sections: sections.map((values, place) => ({
    type: `${label} ${place}`,
    nameValues: values.map((val) => ({ name: `row ${val}`, val })),
  })),
});

const PERIODS = [
  period('2026', ['1', '2'], ['3']),
  period('2025', ['4', '5'], ['6']),
  period('2024', ['7']),
  period('2025', ['8', '9'], ['0']),
];

test.each([
  ['the second period until one is picked', PERIODS, undefined, ['4', '5', '6']],
  ['empty cells where the picked period is shorter', PERIODS, '2024', ['7', undefined, undefined]],
  ['the first of two periods with one label', PERIODS, '2025', ['4', '5', '6']],
  ['nothing beside a single period', PERIODS.slice(0, 1), undefined, [undefined, undefined, undefined]],
])('the right column shows %s', (_, periods, picked, ends) => {
  const { sections } = comparePeriods(periods, picked);
  expect(sections.map(({ name }) => name)).toEqual(['2026 0', '2026 1']);
  expect(sections.flatMap(({ rows }) => rows)).toEqual(
    ['1', '2', '3'].map((start, row) => ({ type: `row ${start}`, highlight: false, start, end: ends[row] })),
  );
});

test('every later label is offered once, and none without a second period', () => {
  expect(comparePeriods(PERIODS).laterLabels).toEqual(['2025', '2024']);
  expect(comparePeriods([])).toEqual({ firstLabel: undefined, laterLabels: [], sections: [] });
});

test('a list of rows becomes one section without a name, in which only the text "true" emphasises', () => {
  const nameValues = ['true', 'false', true].map((highlight) => ({ name: 'Tax', highlight }) as NameValue);
  const periods = periodsOf([{ period: '2026', plData: { nameValues } }], (each) => each.plData);
  expect(comparePeriods(periods).sections).toMatchObject([
    { name: undefined, rows: [{ highlight: true }, { highlight: false }, { highlight: false }] },
  ]);
  expect([periods, [], periodsOf([{ period: '2026' }], () => undefined)].map(hasNoRows)).toEqual([
    false,
    true,
    true,
  ]);
});
