import { expect, test } from 'vitest';
import type { EsipOrderpadParams, EsipOrderRecord } from '@/utils/sips';
import type { SymbolRecord } from '@/utils/symbols';
import type { EsipFrequency } from '../sipRecords';
import { everyText, isValidQuantity, missingChoice, sipRequest, startForm } from './sipForm';

const symObj = { symbol: 'ARUNVI' } as SymbolRecord;
const frequencies: EsipFrequency[] = [
  { name: 'Monthly', allowedOn: [1, 5, 22], maxInstallment: 120 },
  { name: 'Weekly', allowedOn: ['Monday', 'Friday'], maxInstallment: '520' },
  { name: 'Fortnightly', allowedOn: ['1 & 16', '5 & 20', 1, 15], maxInstallment: 240 },
  { name: 'Daily', maxInstallment: 999 },
];
const details = { frequencies, lotSize: 1 };
const TODAY = new Date(2025, 8, 7);

function opened(orderMode: 'MODIFY' | 'RESTART', sip: Partial<EsipOrderRecord>): EsipOrderpadParams {
  const usual = {
    sipID: 7,
    orderAction: 'SELL',
    investedValue: '10',
    startDate: '05-12-2024',
    frequencyName: 'Daily',
  };
  return { symObj, orderMode, orderData: { ...usual, ...sip } as EsipOrderRecord };
}

function requestOf(params: EsipOrderpadParams) {
  const { frequency, ...form } = startForm(params, details);
  if (!frequency) throw new Error('No frequency');
  return sipRequest(params, { ...form, frequency }, TODAY);
}

test('a new SIP buys one lot on the first day of the first frequency, from today', () => {
  const shown = { ...symObj, ltp: '1,646.80', receivedAt: 1 };
  expect(Object.entries(requestOf({ symObj: shown, orderMode: 'NEW' }))).toEqual([
    ['symObj', symObj],
    ['transactionType', 'buy'],
    ['investmentType', 'quantity'],
    ['quantityOrValue', 1],
    ['capPrice', '0'],
    ['frequency', 'Monthly'],
    ['prefWeek', ''],
    ['prefDay', ''],
    ['startDate', '07-09-2025'],
    ['installments', 120],
    ['specificDate', '1'],
  ]);
});

test('a modification keeps side, start and identifier; a restart keeps none of them', () => {
  const kept = { transactionType: 'sell', startDate: '05-12-2024', sipId: 7, quantityOrValue: '10' };
  expect(requestOf(opened('MODIFY', {}))).toMatchObject(kept);
  expect(requestOf(opened('MODIFY', { startDate: '' })).startDate).toBe('07-09-2025');

  const restarted = requestOf(opened('RESTART', {}));
  expect(restarted).toMatchObject({ transactionType: 'buy', startDate: '07-09-2025', quantityOrValue: '10' });
  expect(restarted).not.toHaveProperty('sipId');
});

test.each([
  ['Daily', 'Every day', '', '', ''],
  ['Weekly', 'Every Friday', 'Friday', '', 'Every Friday'],
  ['Monthly', '05th of every Month', '', '5', '5th of every Month'],
  ['Monthly', '22nd of every Month', '', '22', '22nd of every Month'],
  ['Fortnightly', '5th and 20th of every Month', '', '5 & 20', '5 & 20'],
  ['Fortnightly', '1st & 16th of every Month', '', '1 & 16', '1 & 16'],
  ['Fortnightly', 'From the 15th', '', '15', '15'],
])('a %s SIP on "%s" stays on its day', (frequencyName, frequencyDetais, prefDay, specificDate, shown) => {
  const request = requestOf(opened('MODIFY', { frequencyName, frequencyDetais }));
  expect(request).toMatchObject({ prefDay, specificDate });
  expect(everyText(request)).toBe(shown);
});

test.each([
  ['Daily', undefined, undefined],
  ['Quarterly', '1st of every Quarter', 'Select a SIP frequency'],
  ['Monthly', 'Last day', 'Select a SIP date'],
  ['Weekly', undefined, 'Select a SIP date'],
  ['Fortnightly', '11th & 26th of every Month', 'Select a SIP date'],
  ['Fortnightly', '1st or 15th', 'Select a SIP date'],
])('a %s SIP on "%s" leaves to the client: %s', (frequencyName, frequencyDetais, missing) => {
  expect(missingChoice(startForm(opened('MODIFY', { frequencyName, frequencyDetais }), details))).toBe(
    missing,
  );
});

test.each([
  ['', false],
  ['00', false],
  ['007', true],
  [1, true],
])('the quantity %j is valid: %s', (investedValue, valid) => {
  expect(isValidQuantity(startForm(opened('MODIFY', { investedValue })))).toBe(valid);
});
