/*
 * Runs report answers against a market whose clock the test moves over midnight, to check that the
 * trades and the dates in the replies follow the clock and not the day on which the client was
 * made.
 */
import type { ClientContext } from '@sandbox/answer';
import { shareOf } from '@sandbox/books/sample/listed';
import { Broker } from '@sandbox/broker';
import { Market } from '@sandbox/market/market';
import { expect, test } from 'vitest';
import {
  getHoldings,
  getPortfolio,
  getTransactionReport,
  getUnrealisedPL,
} from '@/components/screens/postlogin/reports/reportCalls';
import { reportAnswers } from './reports';

test('a sandbox that runs past midnight has the trades since then in its statement, and dates its reports alike', () => {
  // The market's clock reads this variable at each call, so assigning to it later moves the time
  // without a new market or broker.
  let now = Date.parse('2026-12-31T23:59+05:30');
  const broker = new Broker(new Market({ clock: () => now }));
  const client = broker.clients.create('plain');
  const { execution } = broker.booksOf(client);

  now = Date.parse('2027-01-01T00:01+05:30');
  const instrument = shareOf(broker.market, 'ARUNVI');
  execution.record({
    orderID: '1',
    at: now,
    instrument,
    side: 'BUY',
    product: 'DELIVERY',
    quantity: 1,
    price: 1640,
  });

  // India's financial year ends on 31 March, so both sides of this midnight lie in the same
  // filter.
  const filterObj = { dateFilter: 'FY 2026-27', fromDate: '', toDate: '', filterBy: [] };
  const reply = ({ path }: { path: string }) =>
    reportAnswers
      .find((each) => each.path === path)
      ?.give({ segmentType: 'Equity', filterObj }, { broker, client } as ClientContext);
  // Other rows may stand beside the new trade; one with its date is enough.
  expect(reply(getTransactionReport)).toMatchObject({
    reportList: expect.arrayContaining([expect.objectContaining({ date: '01/01/2027' })]),
  });
  const asOnDate = '01 Jan 2027';
  expect(reply(getUnrealisedPL)).toMatchObject({ asOnDate });
  expect(reply(getPortfolio)).toMatchObject({ asOnDate });
  expect(reply(getHoldings)).toMatchObject({ totalSummary: { asOnDate } });
});
