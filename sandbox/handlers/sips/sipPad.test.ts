/*
 * Places two SIPs through the order pad's answer after the clock has passed midnight, and checks
 * that their status is judged by the new day.
 */
import type { ClientContext } from '@sandbox/answer';
import { shareOf } from '@sandbox/books/sample/listed';
import { Broker } from '@sandbox/broker';
import { sipsOf } from '@sandbox/clients/sips';
import { Market, symbolRecord } from '@sandbox/market/market';
import { expect, test } from 'vitest';
import { EsipOrderData } from '@/components/screens/postlogin/esip/sipCalls';
import { SIP_FREQUNCIES } from '@/constants/codes';
import { sipPadAnswers } from './sipPad';

test('a SIP that starts today is active, also in a sandbox that runs past midnight', () => {
  let now = Date.parse('2026-12-31T23:59+05:30');
  const broker = new Broker(new Market({ clock: () => now }));
  const client = broker.clients.create('empty');
  now = Date.parse('2027-01-01T00:01+05:30');

  // The result is not looked at here; a rejected SIP would show up as a status lacking from the
  // list below.
  const place = (startDate: string) =>
    sipPadAnswers
      .find(({ path }) => path === EsipOrderData.path)
      ?.give(
        {
          symObj: symbolRecord(shareOf(broker.market, 'ARUNVI')),
          transactionType: 'buy',
          quantityOrValue: '1',
          frequency: SIP_FREQUNCIES.DAILY,
          specificDate: '',
          installments: '2',
          startDate,
        },
        { broker, client } as ClientContext,
      );
  place('01-01-2027');
  place('02-01-2027');
  // On 1 January the first SIP is due at once and the second is a day ahead. Judged by 31
  // December, both would be pending.
  expect(sipsOf(client, broker).map(({ status }) => status)).toEqual(['Active', 'Pending']);
});
