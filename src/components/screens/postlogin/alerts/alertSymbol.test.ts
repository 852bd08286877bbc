import { expect, test } from 'vitest';
import type { AlertRecord } from '@/utils/alerts';
import type { SymbolRecord } from '@/utils/symbols';
import { pricesOf, subjectOfSymbol } from './alertSymbol';
import { ALERTS } from './knownAlerts';

const sent = (symbolToken: string, mappingSymbolUniqDesc?: string) => {
  const symbol = {
    symbolToken,
    mappingSymbolUniqDesc,
    lotSize: '50',
    dispPriceTick: '0.05',
    streamInfo: { token: '7' },
  };
  return JSON.stringify(subjectOfSymbol(symbol as SymbolRecord).sym);
};

test('describes a share by its company, and a contract by its terms', () => {
  const described = (symDetails2: string) =>
    subjectOfSymbol({
      compName: 'Abc Bank',
      symDetails2,
      symbolToken: '7_2',
      streamInfo: { token: '7' },
    } as SymbolRecord).description;
  expect(described('Abc Bank')).toBe('Abc Bank');
  expect(described('28 Mar 48750 CE')).toBe('28 Mar 48750 CE');
});

test('a rule is checked against the price that it names, but not against an old one', () => {
  const day = { OPEN_PRICE: 1, CLOSE_PRICE: 2, LAST_TRADE_PRICE: 3 };
  expect(pricesOf({ ...day, receivedAt: Number.POSITIVE_INFINITY })).toEqual({ ltp: 3, open: 1, close: 2 });
  expect(pricesOf({ ...day, receivedAt: 0 })).toEqual({ ltp: 0, open: 1, close: 2 });
});

test('whoever changes an alert hears that another phone has changed its price', () => {
  const termsOf = (criteriaValue: string) =>
    ALERTS.seen({ criteriaType: 'gp', criteriaValue, symbol: {} } as AlertRecord).terms;
  expect(termsOf('1650')).not.toBe(termsOf('1700'));
});

test.each([
  [
    'a future',
    sent('7_2', 'FUTSTK_NFO_ABC_28MAR2024'),
    'NFO',
    '"instrument":"FUTSTK","id":"FUTSTK_NFO_ABC_28MAR2024","asset":"future","expiry":"28MAR2024"',
  ],
  [
    'a share with OPT in its name',
    sent('7_1', 'STK_NSE_OPTIKA_EQ'),
    'NSE',
    '"instrument":"STK","id":"STK_NSE_OPTIKA_EQ","asset":"equity"',
  ],
  ['a symbol without a description', sent('7_38'), 'BSECDS', '"asset":false'],
])('names %s to the alert service', (_, json, exc, kind) => {
  expect(json).toBe(
    `{"exc":"${exc}","lotSize":"50","multiplier":"1","streamSym":"7_${exc}",${kind},"excToken":"7","tickSize":"0.05"}`,
  );
});
