import { describe, expect, test as it, test } from 'vitest';
import { URL_PATHS } from '@/constants/urlPaths';
import type { OrderDraft, PlacedOrder } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';
import { followRow, overtakenBy, type RowDraft, renewedDraft, whyEnded } from './followRow';
import {
  applyDepthRow,
  applyDetails,
  applyLastPrice,
  chooseIoc,
  chooseMarket,
  chooseProductType,
  chooseSide,
  chooseStopLoss,
  chooseTab,
  forgetLastPrice,
  renewMarketPrice,
  switchExchange,
} from './formChoices';
import { enterField, stepPrice, stepQuantity, typeInto } from './formFields';
import { validateOrder } from './orderChecks';
import {
  currentRanges,
  type LegRanges,
  type OrderField,
  type OrderForm,
  offeredProductTypes,
  offeredTabs,
  rangeKey,
  targetPercentage,
} from './orderForm';
import type { ExchangeDetails, OrderKind, OrderPadDetailsReply } from './orderRecords';
import { marginQuery, orderTicket } from './orderTicket';
import { detailsQuery, startForm } from './startForm';

const symObj = {
  symbolToken: '7_1',
  exch: 'NSE',
  precision: '2',
  lotSize: '1',
  dispLotSize: '1',
  priceTick: '0.05',
  dispPriceTick: '0.05',
} as SymbolRecord;
const streamed = { ...symObj, ltp: '1,200.00' };
const quote = { lastPrice: 1200, lowerCircuit: 1080.5, upperCircuit: 1320 };

const offer = (...codes: string[]) => codes.map((code) => ({ productType: code, dispProductType: code }));
const NSE: ExchangeDetails = {
  symObj,
  productType: {
    GTC: offer('DELIVERY'),
    REGULAR: offer('DELIVERY', 'INTRADAY'),
    COVER: offer('COVER ORDER'),
    BRACKET: offer('BRACKET ORDER'),
  },
  showDiscQty: 'true',
  discPer: '10',
};
const BSE: ExchangeDetails = {
  symObj: { ...symObj, symbolToken: '9_3', exch: 'BSE', dispLotSize: '5' },
  productType: { REGULAR: offer('INTRADAY') },
  orderTypeProps: { INTRADAY: ['Normal', 'Limit'] },
};

const NEW: OrderDraft = { mode: 'new', symbolObj: streamed, orderAction: 'BUY' };
const withSymbol = (terms: Partial<SymbolRecord>): OrderDraft => ({
  ...NEW,
  symbolObj: { ...symObj, ...terms },
});

function open(draft: OrderDraft = NEW, nse: Partial<ExchangeDetails> = {}): OrderForm {
  const details = { exchProps: { NSE: { ...NSE, ...nse }, BSE }, validateDPR: { REGULAR: 'true' } };
  return applyLastPrice(
    applyDetails(startForm(draft), details as unknown as OrderPadDetailsReply, quote),
    quote,
  );
}

type Texts = Partial<Record<OrderField, string>>;
const fill = (form: OrderForm, texts: Texts) =>
  Object.entries(texts).reduce(
    (next, [field, text]) => typeInto(next, field as OrderField, text, 1200),
    form,
  );

const range = (low: string, high: string) => ({ low, high });
const coverTerms = { expiryDate: '', strikePriceValue: '0', basePrice: '1190.00', firstLegPrice: '1200.00' };
function withRanges(form: OrderForm): OrderForm {
  const [below, above] = [range('1,140.00', '1,199.95'), range('1,200.05', '1,260.00')];
  const [loss, profitPrice] = form.side === 'BUY' ? [below, above] : [above, below];
  const stopLoss = { slPrice: loss, slTrigPrice: loss, productType: '' };
  const ranges =
    form.tab === 'COVER'
      ? { cover: { ...stopLoss, ...coverTerms } }
      : { bracket: { ...stopLoss, profitPrice } };
  return { ...form, ranges: { key: rangeKey(form) ?? '', ...ranges } };
}

// What only a regular order offers is left behind there.
const onTab = (tab: OrderKind) => withRanges(chooseTab(chooseIoc(open(), true), tab, quote));
const stopLoss = (form = open()) => chooseStopLoss(form, true, quote);
const market = (form = open()) => chooseMarket(form, true, quote);
const lots = open(withSymbol({ dispLotSize: '50' }), { showLot: 'true' });
const bracket = fill(onTab('BRACKET'), { target: '1234.5', bracketTrigger: '1150' });

const ids = { exchOrdNo: '11', gatewayOrdNo: '22', orderTime: '33' };
const placed = (terms: Partial<PlacedOrder> = {}): PlacedOrder => ({
  ...ids,
  symObj: streamed,
  orderAction: 'BUY',
  orderType: 'RL',
  validity: 'DAY',
  productType: { productType: 'DELIVERY', dispProductType: 'Delivery' },
  orderQty: '2,000',
  pendingQty: '1,500',
  discQty: '0',
  price: '1,200.00',
  trigPrice: '0.00',
  ltp: '1,210.50',
  isAMO: 'false',
  isGTDOrder: 'false',
  isBracketOrder: 'false',
  isCoverOrder: 'false',
  ...terms,
});
const legPrices = {
  slPrice: '1,100.00',
  slTrigPrice: '1,150.00',
  profitPrice: '1,234.50',
  trailingSl: '2.50',
};
const modifyOrderDetails = {
  ...legPrices,
  price: '1,200.00',
  isMainOrderModifiable: 'true',
  isSLOrderModifialble: 'true',
  isTargetOrderModifiable: 'true',
  isTrailingSLModifiable: 'true',
};
const legs = { modifyOrderDetails, legOrderShortDesc: legPrices };
const placedBracket = placed({
  productType: 'BRACKET ORDER',
  isBracketOrder: 'true',
  bracketOrderDetails: legs,
});
const placedCover = placed({ productType: 'COVER ORDER', isCoverOrder: 'true', coverOrderDetails: legs });
const on = { kind: 'order', id: '22', name: 'BUY 2,000 ALPHA', terms: '' };
const modify = (order: PlacedOrder) => withRanges(open({ mode: 'modify', order, on }));
const goodTill = (terms: Partial<PlacedOrder>) => modify(placed({ isGTDOrder: 'true', ...terms }));
const OUT_OF_RANGE = (field: string) => ({ [field]: 'Stoploss trigger price must be within range' });
const SQUARE_OFF: RowDraft = {
  mode: 'squareOff',
  on,
  closes: 'Qty',
  symbolObj: symObj,
  orderAction: 'SELL',
  orderType: 'RL',
  validity: 'DAY',
  productType: 'BRACKET ORDER',
  pendingQty: '40',
};

describe('the ticket', () => {
  const terms = { symObj, orderAction: 'BUY', orderType: 'RL', productType: 'DELIVERY', orderQty: '1' };
  const regular = { ...terms, validity: 'DAY', discQty: '0', price: '1200.00', trigPrice: '0.00' };
  const changed = { ...ids, symObj: streamed, orderQty: '1500' };
  const exits = { validity: 'DAY', slPrice: '1140.00', slTrigPrice: '1150.00' };
  const bracketTerms = {
    ...terms,
    ...exits,
    orderType: 'Limit',
    productType: 'BRACKET ORDER',
    price: '1200.00',
    profitPrice: '1234.50',
  };
  const cover = { ...terms, ...exits, ...coverTerms, productType: 'COVER ORDER' };

  it.each<[keyof typeof URL_PATHS, OrderForm, object, string]>([
    [
      'NEW_ORDER',
      chooseIoc(fill(open(), { quantity: '20', price: '1234.5', discQty: '5' }), true),
      { ...regular, isAMO: 'false', orderQty: '20', price: '1234.50', discQty: '5', validity: 'IOC' },
      'BUY|20|1234.50|DELIVERY|Limit|IOC|5',
    ],
    [
      'NEW_ORDER',
      fill(stopLoss(market()), { trigger: '1250' }),
      { ...regular, isAMO: 'false', orderType: 'SL MKT', trigPrice: '1250.00' },
      'BUY|1|DELIVERY|SL Market|DAY|1250.00',
    ],
    [
      'NEW_ORDER',
      open(SQUARE_OFF),
      { ...regular, isAMO: 'false', orderAction: 'SELL', orderQty: '40', productType: 'BRACKET ORDER' },
      'SELL|40|1200.00|BRACKET ORDER|Limit|DAY',
    ],
    [
      'NEW_ORDER',
      open({
        mode: 'repeat',
        order: placed({ orderAction: 'SELL', orderType: 'SL MKT', trigPrice: '1,250.00' }),
      }),
      {
        ...regular,
        orderAction: 'SELL',
        isAMO: 'false',
        orderType: 'SL MKT',
        orderQty: '2000',
        price: '1210.50',
        trigPrice: '1250.00',
      },
      'SELL|2000|DELIVERY|SL Market|DAY|1250.00',
    ],
    [
      'BRACKET_NEW_ORDER',
      bracket,
      { ...bracketTerms, trailingSl: '' },
      'BUY|1|1200.00|BRACKET ORDER|Limit|DAY|1140.00|1150.00|1234.50|0.00',
    ],
    [
      'NEW_COVER_ORDER',
      fill(onTab('COVER'), { coverTrigger: '1150' }),
      cover,
      'BUY|1|1200.00|COVER ORDER|Limit|DAY|1140.00|1150.00',
    ],
    [
      'GTC_NEW_ORDER',
      fill(onTab('GTC'), { gtcTarget: '1001' }),
      { ...terms, isAMO: 'false', price: '1001.00' },
      'BUY|1|DELIVERY|Limit|GTC|1001.00',
    ],
    [
      'MODIFY_ORDER',
      modify(
        placed({
          orderType: 'SL',
          validity: 'IOC',
          discQty: '500',
          price: '1,200.50',
          trigPrice: '1,190.00',
        }),
      ),
      {
        ...regular,
        ...changed,
        orderType: 'SL',
        validity: 'IOC',
        discQty: '500',
        price: '1200.50',
        trigPrice: '1190.00',
      },
      'BUY|1500|1200.50|DELIVERY|SL Limit|IOC|500|1190.00',
    ],
    [
      'BRACKET_MODIFY_ORDER',
      modify({
        ...placedBracket,
        orderAction: 'SELL',
        bracketOrderAction: 'BUY',
        orderType: 'RL MKT',
        price: '1,234.50',
      }),
      { ...bracketTerms, orderQty: '1500', slPrice: '1100.00', trailingSl: '2.50', modifyOrderDetails },
      'BUY|1500|1200.00|BRACKET ORDER|Limit|DAY|1100.00|1150.00|1234.50|2.50',
    ],
    [
      'MODIFY_COVER_ORDER',
      modify({ ...placedCover, orderAction: 'SELL', coverOrderAction: 'BUY' }),
      { ...cover, symObj: streamed, orderQty: '1500', modifyOrderDetails },
      'BUY|1500|1200.00|COVER ORDER|Limit|DAY|1140.00|1150.00',
    ],
    [
      'GTC_MODIFY_ORDER',
      modify(placed({ isGTDOrder: 'true' })),
      { ...terms, ...changed, discQty: '0', price: '1200.00', isAMO: 'false' },
      'BUY|1500|DELIVERY|Limit|GTC|1200.00',
    ],
  ])('%s sends what the confirmation shows (%#)', (path, form, data, shown) => {
    const checked = validateOrder(form, quote);
    expect(checked.errors).toEqual({});
    const ticket = orderTicket(checked);
    expect(ticket.call.path).toBe(URL_PATHS[path]);
    expect(ticket.call.encrypted).toBe(path === 'NEW_ORDER' || path === 'MODIFY_ORDER');
    expect(ticket.data).toStrictEqual(data);
    expect(ticket.lines.map(({ value }) => value).join('|')).toBe(shown);
  });
});

test.each<[OrderForm, Texts, Texts]>([
  [open(), { quantity: '', price: '' }, { quantity: 'Invalid Quantity' }],
  [lots, { quantity: '75' }, { quantity: 'Multiple of lot size  "50"' }],
  [open(withSymbol({ dispLotSize: '50' })), { quantity: '75' }, {}],
  [open(), { price: '' }, { price: 'Invalid Price' }],
  [open(), { price: '-5' }, { price: 'Invalid Price' }],
  [open(), { price: '1321' }, { price: 'DPR Range : 1080.5 - 1320' }],
  [open(), { price: '1200.12' }, { price: 'Multiple of tick size 0.05' }],
  [open(), { price: '1100.35' }, {}],
  [open(withSymbol({ priceTick: '' })), { price: '1200.12' }, {}],
  [open(withSymbol({ precision: '4', priceTick: '0.0025' })), { price: '1200.0075' }, {}],
  [stopLoss(), {}, { trigger: 'Invalid Trigger price' }],
  [stopLoss(), { trigger: '1200' }, { price: 'Price should be Greater than trigger price' }],
  [
    stopLoss(chooseSide(open(), 'SELL')),
    { trigger: '1199' },
    { price: 'Price should be lesser than trigger price' },
  ],
  [stopLoss(), { trigger: '1199.99' }, { trigger: 'Trigger price should be multiple of tick size 0.05' }],
  [open(), { quantity: '100', discQty: '101' }, { discQty: 'Should be lesser than order quantity' }],
  [open(), { quantity: '100', discQty: '9' }, { discQty: 'Minimum 10% of Order quantity' }],
  [lots, { quantity: '100', discQty: '60' }, { discQty: 'Multiple of lot size ' }],
  [onTab('GTC'), {}, { gtcTarget: 'Invalid target price' }],
  [onTab('GTC'), { gtcTarget: '10.02' }, { gtcTarget: 'Multiple of tick size 0.05' }],
  [bracket, { target: '' }, { target: 'Target Price invalid' }],
  [bracket, { target: '1261' }, { target: 'Target Price must be within range' }],
  [bracket, { price: '1201' }, { target: 'Target Price invalid' }],
  [bracket, { bracketTrigger: '1200' }, { bracketTrigger: 'Stoploss trigger price must be within range' }],
  [bracket, { trailing: '-1' }, { trailing: 'Trailing stoploss invalid' }],
  [onTab('COVER'), {}, { coverTrigger: 'Stoploss triggerprice invalid' }],
  [{ ...onTab('COVER'), ranges: undefined }, {}, { slPrice: 'Stoploss price invalid' }],
  [modify(placedBracket), { trailing: '' }, { trailing: 'Trailing stoploss should be greater than 0' }],
])('validation stops at the first failure (%#)', (form, texts, errors) => {
  expect(validateOrder(fill(form, texts), quote).errors).toEqual(errors);
});

test.each<[OrderField, string, string]>([
  ['quantity', '0', ''],
  ['quantity', '01', '1'],
  ['price', '1.234', '1200.00'],
  ['price', '123456789', '1200.00'],
  ['trailing', '100', ''],
  ['trailing', '99.95', '99.95'],
])('%s, given "%s", holds "%s"', (field, typed, held) => {
  expect(typeInto(open(), field, typed).values[field]).toBe(held);
});

test.each([
  ['100.12', '100.15', '100.10'],
  ['100.10', '100.15', '100.05'],
  ['0.05', '0.10', '0.05'],
  ['', '0.05', ''],
])('the price "%s" steps up to %s and down to "%s"', (price, ...stepped) => {
  const form = fill(open(), { price });
  expect([stepPrice(form, 1), stepPrice(form, -1)].map(({ values }) => values.price)).toEqual(stepped);
});

test("a market order's unseen price is not stepped", () => {
  const form = market();
  expect(stepPrice(form, 1)).toBe(form);
});

test('on the other exchange a market order takes its last price, and a limit order keeps its own', () => {
  const switched = (form: OrderForm) => applyLastPrice(switchExchange(form, 'BSE', {}), { lastPrice: 1207 });
  expect([market(), open()].map((form) => switched(form).values.price)).toEqual(['1207.00', '1200.00']);
});

test('an order of an unknown type is repeated with its limit, never at the market', () => {
  expect(open({ mode: 'repeat', order: placed({ orderType: 'Limit' }) })).toMatchObject({
    market: false,
    values: { price: '1200.00' },
  });
});

test('a modification and a square-off need no product types in their details', () => {
  const drafts: OrderDraft[] = [{ mode: 'modify', order: placed(), on }, SQUARE_OFF];
  for (const draft of drafts)
    expect(validateOrder(open(draft, { productType: undefined }), quote).errors).toEqual({});
});

test('the quantity steps by whole lots, never to nothing', () => {
  expect(stepQuantity(lots, 1).values.quantity).toBe('100');
  expect(stepQuantity(lots, -1)).toBe(lots);
  expect(stepQuantity(fill(lots, { quantity: '7' }), 1).values.quantity).toBe('50');
  expect(stepQuantity(fill(lots, { quantity: '75' }), 1)).toMatchObject({
    values: { quantity: '75' },
    errors: { quantity: 'Multiple of lot size ' },
  });
});

test('the streamed price fills the field once, and never over typing or a depth price', () => {
  const filled = open();
  expect(filled.values.price).toBe('1200.00');
  expect(applyLastPrice(filled, { lastPrice: 1201 })).toBe(filled);
  expect(applyLastPrice(typeInto(startForm(NEW), 'price', '11'), quote).values.price).toBe('11');
  expect(open({ ...NEW, price: '1,234.5' }).values.price).toBe('1234.50');
});

test("another day's order waits for a new last price, unless the client has set one", () => {
  const nextDay = (form: OrderForm) => {
    const waiting = forgetLastPrice(form);
    return [waiting, applyLastPrice(waiting, { lastPrice: 1300 })].map(({ values }) => values.price);
  };
  expect(nextDay(open())).toEqual(['', '1300.00']);
  expect(nextDay(chooseMarket(open(), true, quote))).toEqual(['0', '1300.00']);
  expect(nextDay(fill(open(), { price: '1190' }))).toEqual(['1190', '1190']);
  expect(nextDay(modify(placed()))).toEqual(Array(2).fill(modify(placed()).values.price));
});

test("a good-till target's distance is taken when it is given, or at the first price", () => {
  const typed = fill(onTab('GTC'), { gtcTarget: '1140' });
  expect(targetPercentage(applyLastPrice(typed, { lastPrice: 600 }))).toBe('-5.00');
  expect(targetPercentage(fill(typed, { gtcTarget: '' }))).toBe('0');
  expect(targetPercentage(goodTill({ price: '1,260' }))).toBe('5.00');
});

test.each<[string, OrderForm]>([
  ['SELL 1201.50', open()],
  ['SELL 1200.00', market()],
  ['BUY 1200.00', modify(placed())],
  ['SELL 1201.50', modify(placed({ orderAction: 'SELL' }))],
  ['SELL 1200.00 GTC 1201.50', fill(onTab('GTC'), { gtcTarget: '1001' })],
  ['SELL 1200.00 GTC 1201.50', chooseTab(market(), 'GTC', quote)],
  ['BUY 1200.00 GTC 1200.00', goodTill({})],
  ['SELL GTC 1201.50', goodTill({ orderAction: 'SELL', orderType: 'RL MKT' })],
])('a depth row sets side and price together, as far as the order may change: %s', (result, form) => {
  const { side, values } = applyDepthRow(form, 1201.5, 'SELL', quote);
  const target = values.gtcTarget && `GTC ${values.gtcTarget}`;
  expect([side, values.price, target].filter(Boolean).join(' ')).toBe(result);
});

test('a good-till target is the price for the margin, and never that of another kind of order', () => {
  const regular = fill(open(), { price: '1190' });
  const checked = validateOrder(fill(chooseTab(regular, 'GTC', quote), { gtcTarget: '1001' }), quote);
  expect(marginQuery(checked)).toMatchObject({ price: '1001.00' });
  expect(marginQuery(fill(checked, { gtcTarget: '' }))).toBeUndefined();
  const changed = fill(goodTill({}), { gtcTarget: '1001' });
  expect(marginQuery(changed)).toMatchObject({ price: '1001', oldPrice: '1200.00' });

  const left = [chooseTab(checked, 'REGULAR', quote), switchExchange(checked, 'BSE', quote)];
  expect(left.map(({ tab, values }) => [tab, values.price])).toEqual(Array(2).fill(['REGULAR', '1190']));
  expect(chooseTab(chooseTab(checked, 'REGULAR', quote), 'GTC', quote).values.gtcTarget).toBe('1001.00');
});

test("what a tab or an exchange doesn't show is reset", () => {
  const form = fill(stopLoss(market()), { trigger: '1250', discQty: '1' });
  const reset = { stopLoss: false, market: false, values: { trigger: '', discQty: '' } };
  expect(chooseTab(form, 'GTC', quote)).toMatchObject(reset);
  expect(chooseTab(form, 'BRACKET', quote)).toMatchObject(reset);
  expect(chooseTab(form, 'COVER', quote)).toMatchObject({ ...reset, market: true });
  expect(switchExchange(form, 'BSE', {})).toMatchObject({
    ...reset,
    productType: 'INTRADAY',
    symbol: BSE.symObj,
  });
});

test.each<[string, string, string, string]>([
  ['INTRADAY', 'REGULAR INTRADAY', 'REGULAR INTRADAY', 'REGULAR INTRADAY'],
  ['DELIVERY', 'REGULAR DELIVERY', 'REGULAR INTRADAY', 'REGULAR DELIVERY'],
  ['COVER ORDER', 'COVER COVER ORDER', 'REGULAR INTRADAY', 'COVER COVER ORDER'],
  ['BRACKET ORDER', 'BRACKET BRACKET ORDER', 'REGULAR INTRADAY', 'BRACKET BRACKET ORDER'],
  ['MTF', 'REGULAR DELIVERY', 'REGULAR INTRADAY', 'REGULAR DELIVERY'],
])('more of %s is opened as %s, on the other exchange as %s, and back as %s', (productType, ...shown) => {
  const first = open({ ...NEW, orderAction: 'SELL', productType });
  const second = switchExchange(first, 'BSE', {});
  const forms = [first, second, switchExchange(second, 'NSE', quote)];
  expect(forms.map((form) => `${form.tab} ${form.productType}`)).toEqual(shown);
});

test('a chosen product type is still chosen after a look at another tab', () => {
  const intraday = chooseProductType(open(), 'INTRADAY', quote);
  const elsewhere = chooseTab(intraday, 'GTC', quote);
  expect([elsewhere, chooseTab(elsewhere, 'REGULAR', quote)].map(({ productType }) => productType)).toEqual([
    'DELIVERY',
    'INTRADAY',
  ]);
});

test('the quantity follows the lot of the chosen exchange until the client enters one', () => {
  const quantityOnBse = (form: OrderForm) => switchExchange(form, 'BSE', {}).values.quantity;
  const repeated = open({ mode: 'repeat', order: placed({ orderQty: '1' }) });
  expect([open(), fill(open(), { quantity: '1' }), repeated].map(quantityOnBse)).toEqual(['5', '1', '1']);
  expect(stepQuantity(switchExchange(open(), 'BSE', {}), 1).values.quantity).toBe('10');
});

test('the pad opens on the tab asked for, or on the first on offer', () => {
  expect(open({ ...NEW, isGtcOrder: true }).tab).toBe('GTC');
  expect(open(NEW, { productType: { GTC: offer('DELIVERY'), BRACKET: offer('BRACKET ORDER') } }).tab).toBe(
    'BRACKET',
  );
});

test('a repeated order keeps its product type and its tab until the client leaves them, offered or not', () => {
  const repeat = open({ mode: 'repeat', order: placedBracket }, { productType: BSE.productType });
  expect(repeat).toMatchObject({ tab: 'BRACKET', productType: 'BRACKET ORDER' });
  expect(offeredTabs(repeat)).toEqual(['REGULAR', 'BRACKET']);
  expect(offeredTabs(chooseTab(repeat, 'REGULAR', quote))).toEqual(['REGULAR']);
  expect(switchExchange(repeat, 'BSE', {})).toMatchObject({ tab: 'REGULAR', productType: 'INTRADAY' });

  const inMargin = open({ mode: 'repeat', order: placed({ productType: 'MTF' }) });
  expect(offeredProductTypes(inMargin, 'REGULAR')).toEqual(offer('DELIVERY', 'INTRADAY', 'MTF'));
});

test.each<[string, PlacedOrder, Partial<typeof modifyOrderDetails>, string]>([
  ['stays while its trigger reaches it', placedBracket, { slPrice: '1,150.00' }, '1150.00'],
  ['is derived again when its trigger has passed it', placedBracket, { slPrice: '1,150.05' }, '1140.00'],
  ['is derived again when it is off the tick', placedBracket, { slPrice: '1,145.02' }, '1140.00'],
  [
    'stays when it is fixed',
    placedBracket,
    { slPrice: '1,150.05', isSLOrderModifialble: 'false' },
    '1150.05',
  ],
  ['is derived when it is missing', placedBracket, { slPrice: '', isSLOrderModifialble: 'false' }, '1140.00'],
  ['is derived for a cover too', placedCover, { slPrice: '', isSLOrderModifialble: 'false' }, '1140.00'],
])("a modified order's stop-loss price %s", (_, order, terms, slPrice) => {
  const details = { ...legs, modifyOrderDetails: { ...modifyOrderDetails, ...terms } };
  const form = modify({ ...order, bracketOrderDetails: details, coverOrderDetails: details });
  expect(validateOrder(form, quote)).toMatchObject({ errors: {}, values: { slPrice } });
});

test('the legs of an executed market order can change without a price, but not without a quantity', () => {
  const details = { ...modifyOrderDetails, price: '0.00', isMainOrderModifiable: 'false' };
  const form = modify({
    ...placedBracket,
    bracketOrderDetails: { ...legs, modifyOrderDetails: details },
  });
  expect(validateOrder(form, quote).errors).toEqual({});
  expect(validateOrder(fill(form, { quantity: '' }), quote).errors).toHaveProperty('quantity');
});

test('a placed stop-loss price stays under a new target, gives way when its trigger has passed it, and comes back', () => {
  const details = { ...legs, modifyOrderDetails: { ...modifyOrderDetails, slPrice: '1,150.00' } };
  const entered = enterField(modify({ ...placedBracket, bracketOrderDetails: details }), 'target');
  const retargeted = validateOrder(fill(entered, { target: '1240' }), quote);
  const passed = validateOrder(fill(retargeted, { bracketTrigger: '1149' }), quote);
  const bracketRanges = { ...passed.ranges?.bracket, slPrice: range('1,145.00', '1,199.95') };
  const moved = { ...passed, ranges: { ...passed.ranges, bracket: bracketRanges } as LegRanges };
  const checked = [moved, fill(moved, { bracketTrigger: '1150' })].map((form) => validateOrder(form, quote));
  expect([retargeted, passed, ...checked].map(({ values }) => values.slPrice)).toEqual([
    '1150.00',
    '1140.00',
    '1145.00',
    '1150.00',
  ]);
});

test('a placed stop-loss price outside the range gives way when the order gets another price', () => {
  const prices = ['1200', '1201'].map((price) => withRanges(fill(modify(placedBracket), { price })));
  expect(prices.map((form) => validateOrder(form, quote).values.slPrice)).toEqual(['1100.00', '1140.00']);
});

test.each<[string, PlacedOrder, Partial<OrderForm['values']>, object]>([
  ['stays under a new target', placedBracket, { target: '1240' }, {}],
  ['stays when it is typed again', placedBracket, { bracketTrigger: '1215' }, {}],
  [
    'gives way to the range at another price',
    placedBracket,
    { price: '1201' },
    OUT_OF_RANGE('bracketTrigger'),
  ],
  [
    'leaves no room for another one',
    placedBracket,
    { bracketTrigger: '1214' },
    OUT_OF_RANGE('bracketTrigger'),
  ],
  ["doesn't count for a cover order", placedCover, {}, OUT_OF_RANGE('coverTrigger')],
])('a trigger that has trailed past the entry price %s', (_, order, changes, errors) => {
  const trailed = { ...legs, modifyOrderDetails: { ...modifyOrderDetails, slTrigPrice: '1,215.00' } };
  const form = modify({ ...order, bracketOrderDetails: trailed, coverOrderDetails: trailed });
  expect(validateOrder(withRanges(fill(form, changes)), quote).errors).toEqual(errors);
});

test('a trigger that no stop-loss price goes with is refused, on either side', () => {
  const checked = (side: 'BUY' | 'SELL', target: string, bracketTrigger: string) => {
    const form = withRanges(fill(chooseSide(bracket, side), { target, bracketTrigger }));
    const wide = { ...form.ranges?.bracket, slTrigPrice: range('1,000.00', '1,400.00') };
    return validateOrder({ ...form, ranges: { ...form.ranges, bracket: wide } as LegRanges }, quote).errors;
  };
  expect(checked('BUY', '1234.5', '1139.95')).toEqual({
    bracketTrigger: 'Should be at least 1140.00',
  });
  expect(checked('SELL', '1150', '1260.05')).toEqual({
    bracketTrigger: 'Should be at most 1260.00',
  });
});

test("a modification starts at the main order's price, though its row shows a leg", () => {
  const order = { ...placedCover, orderType: 'RL MKT', price: '1,150.00' };
  expect(modify(order).values.price).toBe('1200.00');
});

test('a square-off without an order type starts with a limit', () => {
  expect(open({ ...SQUARE_OFF, orderType: '' })).toMatchObject({
    market: false,
    values: { price: '1200.00' },
  });
});

test.each<['BUY' | 'SELL', string, string, string]>([
  ['BUY', '1,140.02', '1,199.95', '1140.05'],
  ['BUY', '1,140.05', '1,199.95', '1140.05'],
  ['SELL', '1,200.05', '1,260.03', '1260.00'],
  ['SELL', '1,200.05', '1,260.05', '1260.05'],
])('the stop-loss price of a %s with the range %s to %s is %s', (side, low, high, slPrice) => {
  for (const kind of ['BRACKET', 'COVER'] as const) {
    const form = withRanges(chooseSide(onTab(kind), side));
    const own = kind === 'COVER' ? 'cover' : 'bracket';
    const ranges = { ...form.ranges, [own]: { ...form.ranges?.[own], slPrice: range(low, high) } };
    const [target, trigger] = side === 'BUY' ? ['1234.5', '1150'] : ['1150', '1250'];
    const filled = fill({ ...form, ranges } as OrderForm, {
      target,
      bracketTrigger: trigger,
      coverTrigger: trigger,
    });
    expect(validateOrder(filled, quote)).toMatchObject({ errors: {}, values: { slPrice } });
  }
});

test('a cover order with ranges for another price is refused, unless it has no price that can change', () => {
  const checked = (form: OrderForm) => {
    const { key = '', cover } = withRanges(form).ranges ?? {};
    const ranges = { key, cover: cover && { ...cover, firstLegPrice: '1,199.00' } };
    return validateOrder(fill({ ...form, ranges }, { coverTrigger: '1150' }), quote);
  };
  expect(checked(onTab('COVER')).errors).toHaveProperty('price');
  expect(checked(market(onTab('COVER'))).errors).toEqual({});
  const executed = { ...legs, modifyOrderDetails: { ...modifyOrderDetails, isMainOrderModifiable: 'false' } };
  const form = checked(modify({ ...placedCover, coverOrderDetails: executed }));
  expect(form.errors).toEqual({});
  expect(orderTicket(form)).toMatchObject({
    lines: expect.arrayContaining([{ label: 'Price', value: '1199.00' }]),
    data: { firstLegPrice: '1,199.00' },
  });
});

test('the legs of an order at the market are asked for at the newest price', () => {
  const renewed = [onTab('COVER'), market(onTab('COVER')), modify(placedCover)].map((form) =>
    renewMarketPrice(form, { lastPrice: 1207 }),
  );
  expect(renewed.map(({ values }) => values.price)).toEqual(['1200.00', '1207.00', '1200.00']);
});

test("ranges hold for one side and price, and a bracket's stop-loss follows the side", () => {
  const bought = enterField(bracket, 'target');
  expect(bought.values.slPrice).toBe('1140.00');
  expect(currentRanges(fill(bought, { price: '1200' }))).toBeDefined();
  const sold = fill(chooseSide(bought, 'SELL'), { target: '1150', bracketTrigger: '1250' });
  expect(currentRanges(sold)).toBeUndefined();
  expect(validateOrder(withRanges(sold), quote)).toMatchObject({
    errors: {},
    values: { slPrice: '1260.00' },
  });
});

test('details and margin are asked as the mode needs them', () => {
  expect(detailsQuery(NEW)).toEqual({ symObj, isBasketOrder: 'false' });
  expect(detailsQuery({ ...SQUARE_OFF, mtfProductType: 'MTF' })).toEqual({
    symObj,
    forModifyOrder: false,
    forSquareOffOrder: true,
    orderInfo: { orderType: 'RL', orderAction: 'SELL', productType: 'BRACKET ORDER', isAMO: 'false' },
  });
  expect(marginQuery(fill(open(), { price: '' }))).toBeUndefined();
  expect(marginQuery(fill(modify(placed({ orderAction: 'SELL' })), { price: '1190' }))).toEqual({
    symObj: { symbolToken: '7_1' },
    orderAction: 'SELL',
    orderType: 'RL LMT',
    orderQty: '1500',
    price: '1190',
    productType: 'DELIVERY',
    oldPrice: '1200.00',
    oldQuantity: '1500',
  });
});

describe('a form whose order or position has changed meanwhile', () => {
  const before = { mode: 'modify', order: placed({ isModifiable: 'true' }), on } as const;
  const row = placed({ isModifiable: 'true', pendingQty: '1,200', price: '1,190.00', validity: 'IOC' });

  it('follows it, but for what the client has entered', () => {
    const after = renewedDraft(before, row, on);
    if (!after) throw new Error('The order can still be modified');
    const opened = open(before);
    expect(followRow(opened, before, after)).toMatchObject({
      values: { quantity: '1200', price: '1190.00' },
      ioc: true,
      placed: row,
    });
    const priced = fill(opened, { price: '1195' });
    expect(followRow(priced, before, after).values).toMatchObject({ quantity: '1200', price: '1195' });
  });

  it.each<[string, Partial<OrderForm['values']>, Partial<PlacedOrder>, string | undefined]>([
    ['a new quantity under an untouched one', { price: '1195' }, { pendingQty: '1,200' }, undefined],
    [
      'a new quantity under a typed one',
      { quantity: '900' },
      { pendingQty: '1,200' },
      'The quantity has changed to 1200',
    ],
    [
      'a new price under a typed one',
      { price: '1195' },
      { price: '1,190.00' },
      'The price has changed to 1190.00',
    ],
    ['another kind of order', {}, { orderType: 'SL', trigPrice: '1,190.00' }, 'This has changed'],
  ])('stops for what the client has to look at: %s', (_, typed, now, told) => {
    const after = { ...before, order: { ...before.order, ...now } };
    const reason = overtakenBy(fill(open(before), typed), before, after);
    expect(reason?.split(', ')[0]?.split(' since')[0]).toBe(told);
  });

  it('lets a stop-loss trail, also under a typed one', () => {
    const trailed = { ...modifyOrderDetails, trailingSl: '1.00' };
    const at = (slTrigPrice: string) => {
      const moved = { ...legs, modifyOrderDetails: { ...trailed, slTrigPrice } };
      return { mode: 'modify', order: { ...placedBracket, bracketOrderDetails: moved }, on } as const;
    };
    const [old, now] = [at('1,180.00'), at('1,181.00')];
    expect(overtakenBy(fill(open(old), { bracketTrigger: '1175' }), old, now)).toBeUndefined();
    expect(followRow(open(old), old, now).values.bracketTrigger).toBe('1181.00');
  });

  it('shows an executed main order as it is, whatever the client was typing', () => {
    const executed = { ...modifyOrderDetails, price: '1,198.00', isMainOrderModifiable: 'false' };
    const bracketOrderDetails = { ...legs, modifyOrderDetails: executed };
    const draft = { mode: 'modify', order: placedBracket, on } as const;
    const after = { ...draft, order: { ...placedBracket, pendingQty: '0', bracketOrderDetails } };
    const typed = fill(modify(placedBracket), { price: '1190', quantity: '900', target: '1240' });
    expect(followRow(typed, draft, after).values).toMatchObject({
      price: '1198.00',
      quantity: '2000',
      target: '1240',
    });
  });

  it.each<[string, RowDraft, object | undefined, string]>([
    ['an executed order', before, { ...row, pendingQty: '0', dispStatus: 'EXECUTED' }, 'already been filled'],
    ['an order that is fixed now', before, { ...row, isModifiable: 'false' }, 'changed since you opened it'],
    ['an order that its list has lost', before, undefined, 'no longer open'],
    ['a smaller position', SQUARE_OFF, { toConvertAction: 'SELL', Qty: '30' }, '30'],
    [
      'a position of the other side',
      SQUARE_OFF,
      { toConvertAction: 'BUY', Qty: '-40' },
      'changed since you opened it',
    ],
    [
      'the rest of what was bought with borrowed money',
      { ...SQUARE_OFF, closes: 'mtfQty' },
      { toConvertAction: 'SELL', Qty: '25', nrmlQty: 10, mtfQty: 15 },
      '15',
    ],
    ['a closed position', SQUARE_OFF, { toConvertAction: 'SELL', Qty: '0' }, 'closed or converted'],
    ['a position that its list has lost', SQUARE_OFF, undefined, 'closed or converted'],
    ['a position that comes without its quantity', SQUARE_OFF, { toConvertAction: 'SELL' }, ''],
  ])('%s', (_, draft, now, outcome) => {
    const after = now && renewedDraft(draft, now, on);
    const told = after ? startForm(after).values.quantity : whyEnded(draft, now);
    expect(told).toContain(outcome);
  });
});
