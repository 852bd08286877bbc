/*
 * Checks the two halves of reading separately: `readRequest` with finished texts, including their
 * length item, and `RequestReader` with frames cut at different places.
 */
import { deflateSync } from 'node:zlib';
import { expect, test } from 'vitest';
import { RequestReader, readRequest } from './requests';

const SYMBOL_22 = { mktSegId: '1', token: '22' };

test.each([
  ['63=FT3|64=206|230=1|1=1$7=22|65=34', 1, true, [SYMBOL_22]],
  ['63=FT3|64=127|230=1|1=1|7=22|65=34', 2, true, [SYMBOL_22]],
  ['63=FT3|64=206|230=2|1=1$7=22|1=3$7=41|65=43', 1, false, [SYMBOL_22, { mktSegId: '3', token: '41' }]],
])('reads %s', (text, level, subscribe, symbols) => {
  expect(readRequest(text)).toEqual({ type: 'subscription', level, subscribe, symbols });
});

test('a password may hold the signs of the format', () => {
  // 38 characters come before the final digits, which makes the length 40. The earlier `65=c`
  // belongs to the password.
  const text = '63=FT3|64=101|67=DEMO1|68=a=b|65=c|65=';
  expect(readRequest(`${text}${text.length + 2}`)).toEqual({
    type: 'logon',
    userID: 'DEMO1',
    password: 'a=b|65=c',
  });
});

test('the length counts the digits that the text before it would need', () => {
  const start = '63=FT3|64=101|67=U|68=';
  // The 4 stands for `|65=`, so that exactly `before` characters precede the digits. With 98, two
  // digits are added to get 100, although 100 itself has three.
  const logon = (before: number) => `${start}${'x'.repeat(before - start.length - 4)}|65=`;
  expect(readRequest(`${logon(98)}100`).type).toBe('logon');
  expect(readRequest(`${logon(997)}1000`).type).toBe('logon');
  expect(() => readRequest(`${logon(98)}101`)).toThrow();
});

// The last two texts have the right length of 34, so they fail by their form alone.
test.each([
  ['the wrong length', '63=FT3|64=206|230=1|1=1$7=22|65=35'],
  ['level 2 symbols at level 1', '63=FT3|64=206|230=1|1=1|7=22|65=34'],
  ['an unknown code', '63=FT3|64=999|230=1|1=1$7=22|65=34'],
])('refuses %s', (_, text) => {
  expect(() => readRequest(text)).toThrow();
});

test('frames and probes are found however the bytes arrive', () => {
  const frame = (text: string) => {
    const payload = deflateSync(text);
    return Buffer.concat([Buffer.from([5]), Buffer.from(String(payload.length).padStart(5, '0')), payload]);
  };
  const bytes = Buffer.concat([
    Buffer.from('0'),
    frame('one'),
    Buffer.from('00'),
    frame('two'),
    frame('three'),
  ]);
  // Sizes 1 and 4 cut even the six-byte header, and the full size brings all frames in one read.
  for (const size of [1, 4, 7, bytes.length]) {
    const reader = new RequestReader();
    const texts: string[] = [];
    for (let start = 0; start < bytes.length; start += size) {
      texts.push(...reader.read(bytes.subarray(start, start + size)));
    }
    expect(texts).toEqual(['one', 'two', 'three']);
  }
});
