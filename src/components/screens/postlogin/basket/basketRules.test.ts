import { afterEach, describe, expect, test as it, test } from 'vitest';
import { ALERT_MESSAGES } from '@/constants/messages';
import {
  applyDepthRow,
  applyDetails,
  applyLastPrice,
  chooseMarket,
  chooseProductType,
  chooseSide,
  forgetLastPrice,
  switchExchange,
} from '@/services/orders/formChoices';
import { typeInto } from '@/services/orders/formFields';
import { validateOrder } from '@/services/orders/orderChecks';
import { cautionOf, type OrderForm } from '@/services/orders/orderForm';
import type { OrderPadDetailsReply } from '@/services/orders/orderRecords';
import { marginQuery } from '@/services/orders/orderTicket';
import { type ItemTerms, startItemForm } from '@/services/orders/startForm';
import { AppStore } from '@/utils/appConfig';
import type { BasketSymbol } from './basketRecords';
import {
  awaitsAuthorisation,
  chosenItem,
  typedName,
  whyNoMoreItems,
  whyNotExecuted,
  withAdded,
  without,
  withReplaced,
} from './basketRules';

const NSE = {
  symbolToken: '7_1',
  exch: 'NSE',
  precision: '2',
  lotSize: '50',
  dispLotSize: '50',
  priceTick: '0.05',
  dispPriceTick: '0.05',
} as BasketSymbol['symObj'];
const BSE = { ...NSE, symbolToken: '9_3', exch: 'BSE', lotSize: '5', dispLotSize: '5' };
const offer = (...codes: string[]) => ({ REGULAR: codes.map((productType) => ({ productType })) });
const details = {
  validateDPR: { REGULAR: 'true' },
  exchProps: {
    NSE: {
      symObj: NSE,
      productType: offer('DELIVERY', 'MTF'),
      showLot: 'true',
      orderTypeProps: { MTF: ['Market'] },
    },
    BSE: { symObj: BSE, productType: offer('INTRADAY'), isCaution: 'true', cautionMsg: 'Thin' },
  },
} as unknown as OrderPadDetailsReply;
const quote = { lastPrice: 100, lowerCircuit: 90.5, upperCircuit: 110.6 };

const item: BasketSymbol = {
  symObj: NSE,
  orderAction: 'SELL',
  orderType: 'LIMIT',
  productType: 'MTF',
  orderQty: '1,500',
  price: '1,234.50',
  ltp: '1,240.00',
  change: '-1.00',
  changePercent: '0.08',
};

const answered = (form: OrderForm) => applyDetails(form, details, {});
const ticked = (form: OrderForm) => applyLastPrice(form, quote);
const added = ticked(answered(startItemForm(NSE, 'BUY')));
const changed = ticked(answered(startItemForm(NSE, item)));

describe('the form of an item', () => {
  it.each([
    [answered, ticked],
    [ticked, answered],
  ])('has a margin to ask for only with both its details and a price', (first, second) => {
    const half = first(startItemForm(NSE, 'BUY'));
    expect(marginQuery(half)).toBeUndefined();
    expect(marginQuery(second(half))).toMatchObject({
      price: '100.00',
      orderQty: '50',
      productType: 'DELIVERY',
    });
  });

  it('starts with a purchase if the saved item has no side', () => {
    expect(startItemForm(NSE, { ...item, orderAction: undefined } as unknown as ItemTerms).side).toBe('BUY');
  });

  it('leaves alone what was typed before the first tick, or before details that come again', () => {
    const typed = typeInto(typeInto(answered(startItemForm(NSE, 'BUY')), 'price', '95'), 'quantity', '150');
    expect(answered(ticked(typed)).values).toMatchObject({ price: '95', quantity: '150' });
  });

  it.each([
    ['the first live price', added, '100.00'],
    [
      'the first live price of another day',
      applyLastPrice(forgetLastPrice(added), { lastPrice: 102 }),
      '102.00',
    ],
    ['the item’s price, also on another day', forgetLastPrice(changed), '1234.50'],
    ['a depth row’s price', applyDepthRow(added, 99.5, 'SELL', quote), '99.50'],
  ])('unticking Market brings back %s, not a typed one', (_, form, price) => {
    const market = chooseMarket(typeInto(form, 'price', '97'), true, quote);
    expect(chooseMarket(market, false, { lastPrice: 103 }).values.price).toBe(price);
  });

  it.each([
    ['', '75', { price: 'Invalid Price' }],
    ['120', '75', { price: 'DPR Range : 90.5 - 110.6' }],
    ['100.02', '75', { quantity: 'Multiple of lot size  "50"' }],
    ['100.02', '100', { price: 'Multiple of tick size 0.05' }],
    ['100.05', '100', {}],
  ])('price "%s" and quantity %s: %o', (price, quantity, errors) => {
    const form = typeInto(typeInto(added, 'price', price), 'quantity', quantity);
    expect(validateOrder(form, quote).errors).toEqual(errors);
  });

  it('follows the chosen exchange in lot, product type, price, caution and margin', () => {
    const switched = switchExchange(added, 'BSE', {});
    expect(marginQuery(switched)).toBeUndefined();
    expect(cautionOf(switched)).toBe('Thin');
    expect(marginQuery(applyLastPrice(switched, { lastPrice: 101 }))).toMatchObject({
      symObj: { symbolToken: '9_3' },
      price: '101.00',
      orderQty: '5',
      productType: 'INTRADAY',
    });
    const typed = typeInto(typeInto(added, 'price', '97'), 'quantity', '150');
    expect(switchExchange(typed, 'BSE', {}).values).toMatchObject({ price: '97', quantity: '150' });
    const financed = chooseProductType(added, 'MTF', quote);
    expect(switchExchange(switchExchange(financed, 'BSE', {}), 'NSE', {}).productType).toBe('MTF');
  });
});

describe('the list that is sent', () => {
  it('has a new item first, named by its token; at the market its price is zero', () => {
    const form = chooseMarket(chooseProductType(added, 'MTF', quote), true, quote);
    expect(withAdded(form)([item])).toEqual([
      {
        symObj: { symbolToken: '7_1' },
        orderAction: 'BUY',
        orderType: 'Market',
        productType: 'MTF',
        orderQty: '50',
        price: '0.00',
      },
      item,
    ]);
    expect(marginQuery(form)).toMatchObject({ orderType: 'RL MKT', price: '100.00' });
  });

  it('changes one of two clones, wherever they stand by now, and keeps what the form doesn’t know', () => {
    expect(changed.values.price).toBe('1234.5');
    const form = chooseSide(switchExchange(changed, 'BSE', {}), 'BUY');
    const terms = { orderAction: 'BUY', orderType: 'Limit', productType: 'INTRADAY', orderQty: '1500' };
    const other = { ...item, orderQty: '5' };
    expect(withReplaced({ item, twins: 1 }, form)([other, item, { ...item, ltp: '9' }])).toEqual([
      other,
      item,
      { ...item, ltp: '9', ...terms, symObj: BSE, price: '1234.50' },
    ]);
    expect(without(chosenItem([item, item], 1))([other, item])).toEqual([other]);
    expect(() => without({ item, twins: 0 })([other])).toThrow(ALERT_MESSAGES.ROW_CHANGED);
  });
});

test.each([
  [{ productType: 'DELIVERY' }, true],
  [{ productType: 'delivery' }, true],
  [{ productType: 'INTRADAY' }, false],
  [{ productType: 'DELIVERY', orderAction: 'BUY' as const }, false],
  [{ productType: 'DELIVERY', symObj: BSE }, false],
])('%o awaits the depository: %s', (terms, marked) => {
  expect(awaitsAuthorisation({ ...item, ...terms }, { isEdisAuthorized: false, symbolList: [item] })).toBe(
    marked,
  );
});

test.each([
  [[{ symObj: NSE }], 'The sale of ARUNVI is not authorized.'],
  [undefined, "This basket's sales are not authorized."],
])('a basket with an intraday sale says why it was not executed (%#)', (symbolList, reason) => {
  const sale = { ...item, productType: 'INTRADAY', symObj: { ...NSE, symbol: 'ARUNVI' } };
  expect(whyNotExecuted([sale, sale], { isEdisAuthorized: false, symbolList })).toBe(reason);
});

test.each([
  ['Bank', 'Bank-', 'Bank'],
  ['Banks', 'Banks2', 'Banks'],
  ['Long name', 'Long nam', 'Long nam'],
  ['B', '', ''],
])('the name "%s", typed into "%s" with room for five, is "%s"', (held, typed, name) => {
  expect(typedName(held, typed, 5)).toBe(name);
});

afterEach(() => {
  AppStore.APPCONFIG = undefined;
});

test('a basket is full at the configured number, and never without one', () => {
  expect(whyNoMoreItems([item, item])).toBeUndefined();
  AppStore.APPCONFIG = [{ key: 'MaxBasketSymbolCount', value: '2' }];
  expect(whyNoMoreItems([item])).toBeUndefined();
  expect(whyNoMoreItems([item, item])).toBe('Maximum 2 symbols can be allowed to add in a group');
});
