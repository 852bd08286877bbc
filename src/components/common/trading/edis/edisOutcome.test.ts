import { expect, test } from 'vitest';
import { edisOutcome } from './edisOutcome';

const page = (address: string, title: string) => ({ address, title, loading: false });
const gateway = 'https://broker.test/Order/EDISGatewayResponse?id=1';

test.each([
  [{ heading: '<b>Transaction Successful</b>' }, true, undefined],
  [{ heading: 'Transaction Failed' }, false, undefined],
  [{ heading: 'transaction successful' }, undefined, undefined],
  [page(gateway, 'Success'), undefined, true],
  [page('https://depository.test', 'Success'), undefined, undefined],
  [page(gateway, 'Please wait'), undefined, undefined],
  [page('https://depository.test', 'E-DIS Failure'), false, false],
])('%o means %s on Android and %s on iOS', (event, android, ios) => {
  expect([edisOutcome(event, 'android'), edisOutcome(event, 'ios')]).toEqual([android, ios]);
});
