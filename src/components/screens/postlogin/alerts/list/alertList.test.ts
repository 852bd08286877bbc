import { expect, test } from 'vitest';
import type { AlertRecord } from '@/utils/alerts';
import { groupAlerts, lastActionText, ruleText, withRecord } from './alertList';

const alert = (
  alertID: string,
  sym: string,
  actionDate: string,
  more: Partial<AlertRecord> = {},
  exc = 'NSE',
) =>
  ({
    alertID,
    sym,
    symbol: { dispSym: sym, sym: { exc } },
    lastAction: 'created',
    actionDate,
    ...more,
  }) as AlertRecord;

const ALERTS = [
  alert('1 AM', 'ABC', '5 Mar 2024 1:00 AM'),
  alert('noon', 'XYZ Mar Fut', '5 Mar 2024 12:00 PM'),
  alert('past midnight', 'ABC', '5 Mar 2024 12:30 AM'),
  alert('unreadable', 'ABC', 'yesterday'),
  alert('triggered', 'DEF', '1 Jan 2024 9:00 AM', {
    lastAction: 'triggered',
    triggeredAt: '05 Mar 2024 11:59:59 AM',
  }),
  alert('1 AM too', 'ABC', '5 Mar 2024 1:00:00 AM'),
];
const shown = (text: string) => groupAlerts(ALERTS, text).map((group) => group.map(({ alertID }) => alertID));

test('the latest activity leads; equal times stand in reverse', () => {
  expect(shown('')).toEqual([['noon'], ['triggered'], ['1 AM too', '1 AM', 'past midnight', 'unreadable']]);
});

test('the search ignores case on both sides', () => {
  expect(shown('z mar FUT')).toEqual([['noon']]);
  expect(shown('nothing')).toEqual([]);
});

test('the record of an answer takes the place of its alert, unless it is useless or of another one', () => {
  const record = alert('noon', 'XYZ Mar Fut', '5 Mar 2024 1:00 PM', { lastAction: 'disable' });
  expect(withRecord(ALERTS, record)).toEqual(ALERTS.map((old) => (old.alertID === 'noon' ? record : old)));
  for (const odd of [undefined, null, 'noon', { alertID: 'noon' }, { ...record, alertID: 'other' }])
    expect(withRecord(ALERTS, odd)).toEqual(ALERTS);
});

test.each([
  ['CDS', 'ogp', '82.1275', 'LTP is Greater Than 82.1275'],
  ['BSECDS', 'ogp', 82.1275, 'LTP is Greater Than 82.13'],
  ['NSE', 'what', undefined, ' --'],
])('a rule on %s', (exc, criteriaType, criteriaValue, text) => {
  expect(ruleText(alert('', '', '', { criteriaType, criteriaValue }, exc))).toBe(text);
});

test.each([
  ['', 'Created  :  first'],
  ['enable', 'Created  :  last'],
  ['disable', 'Disabled  :  last'],
  ['triggered', 'Triggered  :  met'],
  ['other', ''],
])('the last action "%s"', (lastAction, text) => {
  const record = alert('', '', 'last', { lastAction, createdAt: 'first', triggeredAt: 'met' });
  expect(lastActionText(record, 'actionDate')).toBe(text);
});
