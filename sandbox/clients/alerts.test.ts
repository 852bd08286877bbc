/*
 * Runs a market with a clock set by hand and checks which of three alerts is triggered and which
 * desk gets the message.
 */
import { shareOf } from '@sandbox/books/sample/listed';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { expect, test, vi } from 'vitest';
import { type Criterion, readCriterion } from '@/utils/alertCriteria';
import { alertsOf } from './alerts';

test('an alert that the market meets tells its own client, once', () => {
  let now = Date.UTC(2024, 2, 5, 6);
  const market = new Market({ clock: () => now });
  const broker = new Broker(market);
  const client = broker.clients.create('empty');
  broker.phones.register('theirs').session = { client, complete: true };
  broker.phones.register('other').session = { client: broker.clients.create('plain'), complete: true };
  const send = vi.spyOn(broker.pushes, 'send');

  // An empty client gets no sample alerts, so the book holds just those added here.
  const book = alertsOf(broker, client);
  const share = shareOf(market, 'ARUNVI');
  const above = (value: number) =>
    book.add(share, { criterion: readCriterion('ogp') as Criterion, value, note: '' });
  const { lastPrice } = market.quote(share);
  // The first is met already, the second is out of reach, and the third would be met but is
  // disabled.
  const alerts = [above(lastPrice - 1), above(lastPrice * 2), book.act(above(1), 'disable')];
  for (let step = 0; step < 400; step++) {
    now += 250;
    market.step();
  }

  expect(alerts.map(({ lastAction }) => lastAction)).toEqual(['triggered', 'created', 'disable']);
  // The lists must have equal length, so a repeated message or one to the other desk would fail.
  expect(send.mock.calls).toMatchObject([
    [{ title: 'Price alert: ARUNVI', click_action: 'MNU_ALERTS' }, 'theirs'],
  ]);
});
