import { describe, expect, test as it, test } from 'vitest';
import type { SymbolRecord } from '@/utils/symbols';
import { cancellationOf } from './cancellation';
import { ORDERS } from './knownOrders';
import { shownLegs } from './legRules';
import type { BracketCoverDetails, OrderLeg, OrderRecord } from './orderBookRecords';
import { actionsOf, countsAfter, isExit, tagsOf, whyNotCancelled } from './orderRules';

const symObj = { symbol: 'ARUNVI', exch: 'NSE', precision: '2' } as SymbolRecord;
const modifyOrderDetails = { slPrice: '1,200.0', slTrigPrice: '1,201.0', serversOwn: 'x' };
const details = { modifyOrderDetails } as unknown as BracketCoverDetails;
const BRACKET = { isBracketOrder: 'true', bracketOrderDetails: details };

const numbers = { exchOrdNo: 'e', gatewayOrdNo: 'g', orderTime: 't', orderQty: '5' };
const terms = { symObj, orderAction: 'BUY', orderType: 'RL', productType: 'DELIVERY' };

const order = (changes: Partial<OrderRecord>) =>
  ({
    ...numbers,
    ...terms,
    productType: { productType: 'DELIVERY', dispProductType: 'Delivery' },
    validity: 'DAY',
    discQty: '0',
    price: '1,250.5',
    trigPrice: '0',
    clientOrdNo: 'c',
    isAMO: 'false',
    dispOrderType: 'LMT',
    ...changes,
  }) as OrderRecord;

describe('a cancellation', () => {
  const prices = { discQty: '0', price: '1250.50', trigPrice: '0.00' };
  it.each([
    ['regular', {}, '/Order/CancelOrder/1.0.0', { ...numbers, ...terms, ...prices, validity: 'DAY' }],
    [
      'good-till',
      { isGTDOrder: 'true' },
      '/Order/GTCancelOrder/1.0.0',
      { ...numbers, ...terms, ...prices, isAMO: 'false' },
    ],
    [
      'cover',
      { isGTDOrder: 'true', isCoverOrder: 'true', coverOrderDetails: details },
      '/Order/CoverCancelOrder/1.0.0',
      { ...numbers, ...terms, validity: 'DAY', slPrice: '1,200.0', slTrigPrice: '1,201.0', ClientOrdNo: 'c' },
    ],
    [
      'bracket',
      { ...BRACKET, isCoverOrder: 'true' },
      '/Order/BracketCancelOrder/1.0.1',
      { ...terms, orderType: 'Limit', validity: 'DAY', discQty: '0', trigPrice: '0.00', modifyOrderDetails },
    ],
  ])('of a %s order has its own path and body', (kind, changes, path, body) => {
    const { write, data } = cancellationOf(order(changes));
    expect(write.call).toMatchObject({ path, encrypted: kind === 'regular' });
    expect(data).toEqual(body);
  });

  it.each([
    [{ symObj: { ...symObj, precision: '4' } }, { price: '1250.5000' }],
    [{ productType: undefined }, { productType: '' }],
    [
      { price: 'MKT', trigPrice: '--' },
      { price: 'MKT', trigPrice: '--' },
    ],
    [
      { ...BRACKET, orderType: 'SL', trigPrice: '--' },
      { orderType: 'Market', trigPrice: '' },
    ],
    [{ ...BRACKET, isBracketOrder: true as never }, { modifyOrderDetails }],
  ])('of %o sends %o', (changes, sent) => {
    expect(cancellationOf(order(changes)).data).toMatchObject(sent);
  });
});

test('whoever changes an order hears of what another phone has changed, also in another leg', () => {
  const stop = { modifyOrderDetails: { ...modifyOrderDetails, slTrigPrice: '1,190.0' } };
  const bracketOrderDetails = stop as unknown as BracketCoverDetails;
  const changes = [{ discQty: '5' }, { price: '1' }, BRACKET, { ...BRACKET, bracketOrderDetails }];
  const seen = [{}, ...changes].map((change) => ORDERS.seen(order(change)).terms);
  expect(new Set(seen).size).toBe(seen.length);
});

test('orders without the number of the gateway are told apart by another', () => {
  const idOf = (others: Partial<OrderRecord>) => ORDERS.idOf(order({ gatewayOrdNo: undefined, ...others }));
  expect(idOf({ orderID: '1' })).not.toBe(idOf({ orderID: '2' }));
  expect(idOf({ orderTime: '9:15' })).not.toBe(idOf({ orderTime: '9:16' }));
  // It gets this number only at the exchange.
  expect(idOf({ orderID: '1', exchOrdNo: '' })).toBe(idOf({ orderID: '1', exchOrdNo: '11' }));
});

const OPEN = { isModifiable: 'true', isCancellable: 'true' };

test.each([
  ['a pending order', { status: 'Pending', ...OPEN, isBuyMore: 'true' }, [['modify', 'cancel']]],
  ['one that can only be cancelled', { status: 'Pending', ...OPEN, isModifiable: 'TRUE' }, [['cancel']]],
  [
    'an executed one',
    { status: 'Executed', ...OPEN, isSellMore: 'true', isRepeatOrder: 'true' },
    [['repeat'], ['more']],
  ],
  ['one of an unknown status', { status: 'Frozen', ...OPEN, isBuyMore: 'true' }, []],
  [
    'an executed bracket order',
    { ...BRACKET, ...OPEN, status: 'Executed', isBuyMore: 'true', exitOption: 'true', convertOption: 'true' },
    [
      ['more', 'convert'],
      ['modify', 'cancel'],
    ],
  ],
  ['a bracket order that can be repeated', { ...BRACKET, ...OPEN, isRepeatOrder: 'true' }, [['repeat']]],
  ['a bracket order without its details', { isBracketOrder: 'true', status: 'Pending', ...OPEN }, []],
])('the buttons of %s', (_, changes, rows) => {
  expect(actionsOf(order(changes))).toEqual(rows);
});

const coverOf = (main: Partial<OrderLeg>, ...stops: string[]) => ({
  isCoverOrder: 'true',
  coverOrderDetails: {
    ...details,
    legOrderDetails: [
      { legOrderType: 'MAIN ORDER', ...main } as OrderLeg,
      ...stops.map((dispStatus) => ({ legOrderType: 'STOPLOSS ORDER', dispStatus }) as OrderLeg),
    ],
  },
});

test.each([
  [true, 'an order that the server says so of', { exitOption: 'true' }],
  [true, 'a filled cover order', coverOf({ dispStatus: 'EXECUTED' })],
  [
    true,
    'a filled bracket order',
    { isBracketOrder: 'true', bracketOrderDetails: coverOf({ dispStatus: 'EXECUTED' }).coverOrderDetails },
  ],
  [true, 'one whose stop-loss was rejected', coverOf({ dispStatus: 'EXECUTED' }, 'REJECTED')],
  [
    true,
    'one that a stop-loss has closed in part',
    coverOf({ dispStatus: 'EXECUTED' }, 'EXECUTED', 'PENDING'),
  ],
  [false, 'one that its stop-loss has closed', coverOf({ dispStatus: 'EXECUTED' }, 'EXECUTED')],
  [true, 'one that was filled in part', coverOf({ dispStatus: 'CANCELLED', tradedValue: '1,581.00' })],
  [false, 'one that is being filled', coverOf({ dispStatus: 'PENDING', tradedValue: '1,581.00' })],
  [false, 'one that was never filled', coverOf({ dispStatus: 'CANCELLED', tradedValue: '0.00' })],
  [false, 'a cover order without legs', { isCoverOrder: 'true', coverOrderDetails: details }],
  [false, 'a pending bracket order', BRACKET],
])('whether a cancellation closes a position: %s for %s', (exits, _, changes) => {
  const subject = order(changes);
  expect(isExit(subject)).toBe(exits);
  // Told later, by its own name.
  expect(cancellationOf(subject).write.about === 'Exit from ARUNVI').toBe(exits);
});

test.each([
  [undefined, 'can be cancelled', { ...OPEN, dispStatus: 'PENDING' }],
  ['already been filled', 'would be sold', { ...OPEN, exitOption: 'true', dispStatus: 'EXECUTED' }],
  ['already been filled', 'has been closed by its legs', { dispStatus: 'EXECUTED' }],
  ['already been cancelled', 'was cancelled elsewhere', { dispStatus: 'CANCELLED' }],
  ['already been rejected', 'was rejected', { dispStatus: 'REJECTED' }],
  ['changed since you opened it', 'is on its way', { dispStatus: 'InTransit' }],
])('it has %s: an order with legs that %s', (words, _, changes) => {
  const why = whyNotCancelled(order({ ...BRACKET, ...changes }));
  expect(why).toEqual(words && expect.stringContaining(`${words}, so nothing was sent`));
});

test.each([
  [{ isAMO: 'true', isGTDOrder: 'true', isBasketOrder: 'true' }, 'NSE AMO DELIVERY LMT GTC BASKET'],
  [{ productType: 'CARRYFORWARD', isBracketProfitOrder: 'true' }, 'NSE C.FWD LMT'],
  [{ ...BRACKET, isBracketProfitOrder: 'true', isBracketStopLossOrder: 'true' }, 'NSE DELIVERY TARGET'],
  [{ ...BRACKET, isBracketStopLossOrder: 'true' }, 'NSE DELIVERY SL'],
])('the tags of %o', (changes, tags) => {
  expect(tagsOf(order(changes)).join(' ')).toBe(tags);
});

test.each([
  [
    '"no data" zeroes its own',
    { infoID: 'EGN004', resp: { data: {} } },
    { pendingCount: '0', gtcCount: '2' },
  ],
  [
    'carried counts replace all',
    { infoID: 'EGN002', resp: { data: { pendingCount: '7' } } },
    { pendingCount: '7' },
  ],
  ['any other changes none', { infoID: 'EGN002' }, { pendingCount: '3', gtcCount: '2' }],
])('counts after a refusal: %s', (_, refusal, counts) => {
  const known = { pendingCount: '3', gtcCount: '2' };
  expect(countsAfter({ kind: 'refused', ...refusal }, known, 'pendingCount')).toEqual(counts);
});

test('legs are shown by kind, the cancelled ones apart, but the main order always among the live', () => {
  const leg = (legOrderType: string, dispStatus?: string): OrderLeg => ({
    legOrderType,
    dispLegOrderType: legOrderType.toLowerCase(),
    dispStatus,
    orderAction: 'SELL',
    trailingSl: '',
  });
  const legs = {
    ...details,
    legOrderDetails: [leg('STOPLOSS ORDER', 'EXECUTED'), leg('HEDGE ORDER'), leg('SQUARE OFF ORDER')],
    cancelledOrderDetails: ['MAIN ORDER', 'TARGET ORDER', 'STOPLOSS ORDER'].map((kind) =>
      leg(kind, 'CANCELLED'),
    ),
  };
  const live = shownLegs(legs, false);
  expect(live.map(({ name }) => name)).toEqual(['MAIN ORDER', 'SQUARE OFF ORDER', 'STOP LOSS ORDER']);
  expect(live[2]?.values.map((row) => row.map(({ label }) => label))).toEqual([
    ['S/L Price', 'Trigger Price'],
    ['Order Value', 'Traded Value'],
  ]);
  expect(shownLegs(legs, true)).toMatchObject([{ name: 'TARGET ORDER', reached: false }]);
});
