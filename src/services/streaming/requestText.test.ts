/*
 * Compares whole requests with the exact text expected, down to the closing length item.
 */
import { expect, test } from 'vitest';
import { logonText, subscriptionText } from './requestText';

const first = { mktSegId: '1', token: '22' };
const second = { mktSegId: '3', token: '41' };

test.each([
  [subscriptionText('quote', true, [first]), '63=FT3|64=206|230=1|1=1$7=22|65=34'],
  [subscriptionText('quote2', true, [first]), '63=FT3|64=127|230=1|1=1|7=22|65=34'],
  [subscriptionText('quote', false, [first, second]), '63=FT3|64=206|230=2|1=1$7=22|1=3$7=41|65=43'],
  [logonText('ASHA', 'secret'), '63=FT3|64=101|67=ASHA|68=secret|65=37'],
])('a request is written as the feed reads it: %s', (text, expected) => {
  expect(text).toBe(expected);
});

// At 98 characters the item says 98 + 2 = 100, although its three digits make the text 101 long.
test.each([
  [97, '65=99', 99],
  [98, '65=100', 101],
  [99, '65=101', 102],
  [996, '65=999', 999],
  [997, '65=1000', 1001],
])('with %i characters before it, the length is %s', (before, end, length) => {
  // An empty logon text ends in a two-digit length. Those digits don't count as characters before
  // it, hence the two that are added back.
  const text = logonText('u'.repeat(before - logonText('', '').length + '26'.length), '');
  expect(text.indexOf('65=') + 3).toBe(before);
  expect(text.slice(text.indexOf('65='))).toBe(end);
  expect(text).toHaveLength(length);
});
