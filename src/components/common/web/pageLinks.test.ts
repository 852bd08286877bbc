import { expect, test } from 'vitest';
import { appLink, isPage } from './pageLinks';

const UPI = 'upi://pay?pa=broker@banyan&am=500';

test.each([
  ['https://bank.example', true, undefined, undefined],
  ['about:srcdoc', true, undefined, undefined],
  ['blob:https://gateway.example/1', true, undefined, undefined],
  [UPI, false, UPI, UPI],
  ['intent://pay?pa=broker@banyan&am=500#Intent;scheme=upi;package=com.example.pay;end', false, UPI, UPI],
  ['intent://pay?pa=broker@banyan&am=500#Intent;package=com.example.pay;scheme=upi;end', false, UPI, UPI],
  ['intent://scan#Intent;scheme=zxing;end', false, undefined, undefined],
  ['tel:+911234567890', false, 'tel:+911234567890', undefined],
  ['mailto:help@broker.example', false, 'mailto:help@broker.example', undefined],
  ['sms:+911234567890?body=JOIN', false, undefined, undefined],
  ['javascript:alert("upi:")', false, undefined, undefined],
])('%s stays in the page: %s, and opens %s, or in a frame %s', (address, stays, opened, openedByFrame) => {
  expect([isPage(address), appLink(address, false), appLink(address, true)]).toEqual([
    stays,
    opened,
    openedByFrame,
  ]);
});
