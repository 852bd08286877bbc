/*
 * Checks the symbol cache by counting the calls of a mocked `symbolKey`: a repeated pair of
 * segment and token costs no new call.
 */
import { expect, test, vi } from 'vitest';
import { recordSymbol } from './recordSymbol';

const made = vi.hoisted(() => ({ keys: 0 }));
vi.mock('@/utils/symbols', () => ({
  symbolKey: ({ mktSegId, token }: { mktSegId: string; token: string }) => {
    made.keys++;
    return `${mktSegId}/${token}`;
  },
}));

const keyOf = (segment: number, token: number) => recordSymbol(segment, token).key;

test('a key is made once, but a flood of tokens is not kept', () => {
  expect([keyOf(1, 22), keyOf(2, 22), keyOf(1, 22)]).toEqual(['1/22', '2/22', '1/22']);
  expect(made.keys).toBe(2);

  // 50,000 tokens pass the limit of 20,000, which empties the whole cache, segment 1 included.
  for (let token = 0; token < 50_000; token++) keyOf(3, token);
  made.keys = 0;
  expect(keyOf(1, 22)).toBe('1/22');
  expect(made.keys).toBe(1);
});
