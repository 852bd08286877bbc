import { expect, test } from 'vitest';
import { flagText } from '@/services/api/serverCall';
import { contractRows, placeInRange, premiumText, sectionsOf } from './overviewRules';

const quote = (...set: string[]) => ({
  isFNO: flagText(set.includes('fno')),
  isCommodity: flagText(set.includes('commodity')),
  isCurrency: flagText(set.includes('currency')),
  applicableTabs: {
    showDetailQuote: flagText(set.includes('detail')),
    showOnlyOHLC: flagText(set.includes('ohlc')),
  },
});

test.each([
  [['detail'], 'bidAndAsk yearRange circuit'],
  [['fno', 'detail'], 'isContract spot bidAndAsk circuit derivative'],
  [['fno'], 'isContract spot bidAndAsk yearRange circuit derivative'],
  [['commodity', 'detail'], 'isContract spot bidAndAsk circuit derivative commodity'],
  [['commodity'], 'isContract bidAndAsk yearRange circuit'],
  [['currency', 'ohlc'], 'isContract derivative'],
])('a quote with %j has the sections: %s', (flags, sections) => {
  const shown = Object.entries(sectionsOf(quote(...flags))).filter(([, has]) => has);
  expect(shown.map(([name]) => name).join(' ')).toBe(sections);
});

/** Each says its name, but one is missing. */
const figures = new Proxy({ oiChg: '' }, { get: (given, name) => Reflect.get(given, name) ?? name });

test.each([
  [
    'fno',
    [
      'Oi oi|Oi Chg --.--|Oi Chg % oiPerChg|Roll Over% rollover',
      'Roll Over Cost rolloverCost|PCR pcr|Implied Volatility impVolatility',
    ],
  ],
  [
    'currency',
    ['Oi oi|Oi Chg --.--|Oi Chg % oiPerChg', 'Roll Over% rollover|Roll Over Cost rolloverCost|Lot Size 100'],
  ],
  [
    'commodity',
    [
      'Oi oi|Oi Chg --.--|Oi Chg % oiPerChg|Roll Over% rollover',
      'Roll Over Cost rolloverCost|Delivery Units delUnits|Lot Size 100',
      'Max.Order Size maxOrderSize|Tender Open tenderOpen|Tender Close tenderClose',
      'Contract Start contractStart|Contract End contractEnd',
    ],
  ],
])('the figures of a contract in %s', (segment, texts) => {
  const rows = contractRows(quote(segment, 'detail'), figures, '100');
  expect(rows.map((row) => row.map(({ label, value }) => `${label} ${value}`).join('|'))).toEqual(texts);
});

test.each([
  [105, 90, 110, 0.75],
  [111, 90, 110, 1],
  [80, 90, 110, 0],
  [110, 110, 110, 0],
  [105, undefined, undefined, 0],
])('%s between %s and %s stands at %s', (price, low, high, place) => {
  expect(placeInRange(price, low, high)).toBe(place);
});

test.each([
  [101.5, 100, 2, '1.50'],
  [101.5, 100.5, 2, '1.00'],
  [83.2575, 83.0025, 4, '0.3133'],
  [101.5, 0, 2, undefined],
  [undefined, 100, 2, undefined],
])('the premium of %s over a spot of %s', (price, spot, decimals, text) => {
  expect(premiumText(price, spot, decimals)).toBe(text);
});
