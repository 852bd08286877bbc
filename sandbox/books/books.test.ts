import { DAY } from '@sandbox/market/calendar';
import { type Instrument, Market } from '@sandbox/market/market';
import { expect, test } from 'vitest';
import { unapproved } from './approval';
import { Books } from './books';
import { holdingsOf } from './holdings';
import { ledgerOf } from './ledger';
import { lotsOf } from './lots';
import { fundsOf, marginNeeded } from './margin';
import { sum, toPaise } from './money';
import { positionsOf } from './positions';
import type { OrderRequest, Side } from './records';
import { futureOf, optionOf, shareOf } from './sample/listed';

const NOW = Date.parse('2026-12-26T06:00:00Z');

/** A market whose prices are set by the test. */
class SteeredMarket extends Market {
  private price = 1600;
  private listener?: (changed: Instrument[]) => void;

  override quote(instrument: Instrument) {
    return { ...super.quote(instrument), lastPrice: this.price };
  }

  override onPrices(listener: (changed: Instrument[]) => void) {
    this.listener = listener;
    return () => (this.listener = undefined);
  }

  moveTo(...prices: number[]): void {
    for (const price of prices) {
      this.price = price;
      this.listener?.([shareOf(this, 'ARUNVI')]);
    }
  }
}

function openBooks({ rupees = 100_000, hasPOA = true } = {}) {
  const market = new SteeredMarket({ clock: () => NOW });
  const books = new Books(market, hasPOA);
  const instrument = shareOf(market, 'ARUNVI');
  books.payIn(toPaise(rupees), 'UPI');
  const request = (terms: Partial<OrderRequest>): OrderRequest => ({
    instrument,
    side: 'BUY',
    product: 'INTRADAY',
    type: terms.price ? 'RL' : 'RL MKT',
    quantity: 10,
    ...terms,
  });
  const place = (terms: Partial<OrderRequest> = {}) => books.place(request(terms));
  const bracket = (terms: Partial<OrderRequest> = {}, trail?: number) =>
    place({
      kind: 'bracket',
      product: 'BRACKET ORDER',
      protection: { stopTrigger: 1550, target: 1700, trail },
      ...terms,
    });
  const traded = (daysAgo: number, side: Side, quantity: number, price: number) =>
    books.execution.record({
      orderID: '',
      at: NOW - daysAgo * DAY,
      instrument,
      product: 'DELIVERY',
      side,
      quantity,
      price,
    });
  const states = () => books.orders.map(({ status, filled, quantity }) => `${status} ${filled}/${quantity}`);
  const held = () => positionsOf(books).map(({ product, quantity }) => `${product} ${quantity}`);
  return { market, books, instrument, request, place, bracket, traded, states, held };
}

test.each<[string, Partial<OrderRequest>, number[], number | string]>([
  ['a market order fills at once', {}, [], 1600],
  ['a limit beyond the market gets the market', { price: 1610 }, [], 1600],
  ['a limit waits', { price: 1590 }, [1590.05], 'pending'],
  ['a limit gets its own price', { price: 1590 }, [1585], 1590],
  ['a sale waits for a higher price', { side: 'SELL', price: 1610 }, [1590, 1612], 1610],
  ['a stop-loss waits for its trigger', { type: 'SL', trigger: 1620, price: 1625 }, [1619], 'pending'],
  [
    'a stop-loss that is leapt over waits for its limit',
    { type: 'SL', trigger: 1620, price: 1625 },
    [1630, 1610],
    1625,
  ],
  ['a stop-loss market sale gets the market', { side: 'SELL', type: 'SL MKT', trigger: 1580 }, [1575], 1575],
  ['a good-till order may lie outside the day', { kind: 'goodTill', price: 1200 }, [1199], 1200],
  ['an immediate order does not wait', { validity: 'IOC', price: 1590 }, [1580], 'cancelled'],
  ['an after-market order stays in the queue', { afterMarket: true }, [1580], 'queued'],
])('%s', (_, terms, prices, outcome) => {
  const { market, books, place } = openBooks();
  const order = place(terms);
  market.moveTo(...prices);
  expect(books.tradesOf(order)[0]?.price ?? order.status).toBe(outcome);
});

test.each<[Partial<OrderRequest>, RegExp]>([
  [{ product: 'DELIVERY', quantity: 63 }, /margin: 1,00,800.00 needed, 1,00,000.00 available/],
  [{ product: 'DELIVERY', side: 'SELL' }, /holdings/],
  [{ product: 'CARRYFORWARD' }, /not offered/],
  [{ quantity: 1.5 }, /multiple of 1/],
  [{ quantity: Number.NaN }, /multiple of 1/],
  [{ price: 1600.03 }, /multiple of 0.05/],
  [{ price: 1200 }, /outside/],
  [{ kind: 'cover', product: 'COVER ORDER', protection: { stopTrigger: 1610 } }, /wrong side/],
  [
    { kind: 'cover', product: 'COVER ORDER', protection: { stopTrigger: 1550, stopPrice: 1551 } },
    /wrong side of its trigger/,
  ],
  [{ type: 'SL', trigger: 1620, price: 1619 }, /wrong side of its trigger/],
  [{ kind: 'cover', product: 'COVER ORDER', protection: { stopTrigger: 1550.01 } }, /multiple of 0.05/],
])('%o is rejected and costs nothing', (terms, reason) => {
  const { books, place } = openBooks();
  expect(place(terms)).toMatchObject({ status: 'rejected', reason: expect.stringMatching(reason) });
  expect(books.orders).toHaveLength(1);
  expect(fundsOf(books).available).toBe(toPaise(100_000));
});

test('an open order blocks margin, a modification only the difference, and a cancellation frees it', () => {
  const { books, place, request } = openBooks();
  const order = place({ product: 'DELIVERY', price: 1500, quantity: 60 });
  expect(fundsOf(books).available).toBe(toPaise(10_000));
  expect(marginNeeded(books, request({ ...order, quantity: 66 }), order)).toBe(toPaise(9000));
  expect(() => books.modify(order.id, { quantity: 67 })).toThrow(/margin/);
  expect(order.quantity).toBe(60);

  books.fill(order.id, 20);
  expect(() => books.modify(order.id, { quantity: 20 })).toThrow(/traded already/);
  books.cancel(order.id);
  expect(fundsOf(books)).toMatchObject({ used: 0, available: toPaise(70_000) - fundsOf(books).charges });
  expect(() => books.cancel(order.id)).toThrow(/already cancelled/);
  expect(() => books.fill(order.id)).toThrow(/cancelled/);
});

test('closing a position needs no margin, and leaves its profit less the charges', () => {
  const { market, books, place } = openBooks({ rupees: 3200 });
  place();
  market.moveTo(1612.35);
  expect(positionsOf(books)).toMatchObject([
    { quantity: 10, averagePrice: 1600, unrealised: 12_350, staked: 1_600_000 },
  ]);
  expect(place({ side: 'SELL', quantity: 11 }).status).toBe('rejected');
  expect(place({ side: 'SELL' }).status).toBe('executed');

  const charges = sum(books.trades, (trade) => trade.charges.total);
  expect(positionsOf(books)).toMatchObject([
    { quantity: 0, realised: 12_350, profit: 12_350, staked: 1_600_000 },
  ]);
  expect(fundsOf(books)).toMatchObject({ available: 332_350 - charges, withdrawable: 320_000 - charges });
  expect(ledgerOf(books, 'equity').map(({ amount }) => amount)).toEqual([320_000, 12_350, -charges]);
});

test('a future blocks a margin, a bought option costs its premium, and lots must be whole', () => {
  const { market, books, place } = openBooks({ rupees: 200_000 });
  const future = { instrument: futureOf(market, 'ARUNVI'), product: 'CARRYFORWARD' } as const;
  expect(place({ ...future, quantity: 500 }).status).toBe('rejected');
  place({ ...future, quantity: 550 });
  market.moveTo(20);
  place({ ...future, instrument: optionOf(market, 'ARUNVI'), quantity: 550 });
  expect(fundsOf(books)).toMatchObject({ used: toPaise(140_800), traded: toPaise(-11_000) });
});

test('legs guard what their parent has traded, and one ends the other', () => {
  const { market, books, bracket, states, held } = openBooks();
  const { id } = bracket({ price: 1590 });
  market.moveTo(1705);
  expect(states()).toEqual(['pending 0/10', 'waiting 0/10', 'waiting 0/10']);
  books.fill(id, 4);
  expect(states()).toEqual(['pending 4/10', 'pending 0/4', 'pending 0/4']);
  market.moveTo(1701, 1589);
  expect(states()).toEqual(['executed 10/10', 'pending 4/10', 'pending 0/6']);
  market.moveTo(1549, 1705);
  expect(states()).toEqual(['executed 10/10', 'cancelled 4/10', 'executed 6/6']);
  expect(held()).toEqual(['BRACKET ORDER 0']);
});

test('a trailing stop-loss follows in whole steps and never back', () => {
  const { market, books, bracket } = openBooks();
  const [, stop] = books.legsOf(bracket({}, 10));
  market.moveTo(1600, 1625, 1605);
  expect(stop).toMatchObject({ trigger: 1570, status: 'pending' });
  market.moveTo(1570);
  expect(stop?.status).toBe('executed');
});

test('the protection of an executed bracket can be changed, but not to the wrong side', () => {
  const { books, bracket } = openBooks();
  const order = bracket();
  books.modify(order.id, { quantity: 99, protection: { stopTrigger: 1580, stopPrice: 1575, target: 1650 } });
  expect(books.legsOf(order)).toMatchObject([
    { price: 1650, quantity: 10 },
    { type: 'SL', trigger: 1580, price: 1575 },
  ]);
  expect(() => books.modify(order.id, { protection: { stopTrigger: 1610, target: 1650 } })).toThrow(
    /wrong side/,
  );
});

type Opened = ReturnType<typeof openBooks>;

test.each<[string, (opened: Opened, id: string) => unknown, string[]]>([
  ['an exit', ({ books }, id) => books.exit(id), ['BRACKET ORDER 0']],
  [
    'a regular square-off',
    ({ place }) => place({ side: 'SELL', product: 'BRACKET ORDER' }),
    ['BRACKET ORDER 0'],
  ],
  ['a conversion', ({ books }, id) => books.convertOrder(id, 'DELIVERY'), ['DELIVERY 10']],
])('after %s no leg is left to trade', (_, act, positions) => {
  const opened = openBooks();
  act(opened, opened.bracket().id);
  opened.market.moveTo(1500, 1750);
  expect(opened.held()).toEqual(positions);
});

test('a position converts in part, as far as the money reaches', () => {
  const { books, instrument, place, held } = openBooks({ rupees: 10_000 });
  place();
  const convert = (quantity: number) =>
    books.convert({ instrument, from: 'INTRADAY', to: 'DELIVERY', quantity });
  expect(() => convert(10)).toThrow(/margin/);
  expect(held()).toEqual(['INTRADAY 10']);
  convert(4);
  expect(held()).toEqual(['INTRADAY 6', 'DELIVERY 4']);
  expect(fundsOf(books)).toMatchObject({ traded: toPaise(-6400), used: toPaise(1920) });
});

test('a sale takes the oldest shares, on either exchange, and no paisa is lost', () => {
  const { market, books, place, traded } = openBooks();
  traded(400, 'BUY', 3, 1000.05);
  traded(20, 'BUY', 7, 1500);
  place({ instrument: market.shares('BSE')[0], product: 'DELIVERY', side: 'SELL', quantity: 5 });

  const { open, closed } = lotsOf(books);
  expect(closed).toMatchObject([
    { term: 'long', quantity: 3, profit: 179_985 },
    { term: 'short', quantity: 2, profit: 20_000 },
  ]);
  expect(sum([...open, ...closed], (lot) => lot.charges)).toBe(
    sum(books.trades, (trade) => trade.charges.total),
  );
  expect(holdingsOf(books)).toMatchObject([{ quantity: 5, invested: 750_000, profit: 50_000 }]);
  expect(holdingsOf(books, NOW - 30 * DAY)).toMatchObject([{ quantity: 3 }]);
  expect(positionsOf(books)).toMatchObject([
    { quantity: -5, soldFromHoldings: true, profit: 199_985, staked: 600_015 },
  ]);
});

test('shares on offer cannot be sold twice, also not by a good-till order that comes due', () => {
  const { market, place, traded } = openBooks();
  traded(20, 'BUY', 10, 1500);
  const sell = (terms: Partial<OrderRequest>) => place({ product: 'DELIVERY', side: 'SELL', ...terms });
  const later = sell({ kind: 'goodTill', price: 1650 });
  expect(sell({ price: 1700, quantity: 6 }).status).toBe('pending');
  expect(sell({ quantity: 5 }).status).toBe('rejected');
  market.moveTo(1655);
  expect(later.status).toBe('rejected');
});

test('without a power of attorney a sale uses up its approval', () => {
  const { books, instrument, place, traded } = openBooks({ hasPOA: false });
  traded(20, 'BUY', 10, 1500);
  const sell = (quantity: number) => place({ product: 'DELIVERY', side: 'SELL', quantity }).status;
  expect(sell(4)).toBe('rejected');
  books.approve(instrument, 4);
  expect([sell(4), sell(1), unapproved(books, instrument)]).toEqual(['executed', 'rejected', 6]);
});

test('declared purchases take the place of a discrepancy, and move no money', () => {
  const { books, instrument } = openBooks();
  books.transfers.push({ instrument, at: NOW - 9 * DAY, quantity: 10, price: 1500, declared: [] });
  const purchase = (quantity: number) => ({ at: NOW - 99 * DAY, quantity, price: 1000 });
  expect(() => books.declare(instrument, [purchase(6), purchase(5)])).toThrow(/more than 10/);
  books.declare(instrument, [purchase(6)]);
  expect(holdingsOf(books)).toMatchObject([{ normal: 6, discrepant: 4, invested: toPaise(12_000) }]);
  expect(fundsOf(books).balance).toBe(toPaise(100_000));
});

test('a payment counts once, and a withdrawal holds its money until it is cancelled', () => {
  const { books } = openBooks({ rupees: 100 });
  books.payIn(5000, 'UPI', 'pay_1');
  books.payIn(5000, 'UPI', 'pay_1');
  expect(() => books.withdraw(15_001)).toThrow(/150.00 at most/);
  expect(() => books.withdraw(-1)).toThrow(/more than 0/);
  const { id } = books.withdraw(15_000);
  expect(fundsOf(books)).toMatchObject({ available: 0, balance: 15_000 });
  books.cancelWithdrawal(id);
  expect(fundsOf(books).available).toBe(15_000);
  expect(() => books.cancelWithdrawal(id)).toThrow();
});
