/*
 * Takes a ScreenStream through focus, blur and new lists, with a manager that notes the list held
 * for each owner and counts the connection tests.
 */
import { expect, test } from 'vitest';
import type { StreamedSymbol, StreamingManager, StreamOwner } from './manager';
import { ScreenStream } from './ScreenStream';

const symbols = (...tokens: string[]) => tokens.map((token) => ({ streamInfo: { mktSegId: '1', token } }));

test('subscribes only with focus, and takes its lists up again when it returns', () => {
  const held = new Map<StreamOwner, readonly StreamedSymbol[]>();
  let probes = 0;
  const stream = new ScreenStream({
    subscribeLevel1Syms: (owner: StreamOwner, list: readonly StreamedSymbol[]) => held.set(owner, list),
    subscribeLevel2Syms: () => undefined,
    unsubscribe: (owner: StreamOwner) => held.delete(owner),
    writeToSocket: () => probes++,
  } as unknown as StreamingManager);

  stream.subscribeLevel1(symbols('1', '2'));
  expect(held.size).toBe(0);
  stream.focus();
  // Focus passes on both lists but tests the connection once, for the first list that isn't empty.
  expect([held.get(stream), probes]).toEqual([symbols('1', '2'), 1]);
  stream.blur();
  // Without focus the list is only remembered. It replaces symbols 1 and 2, so the next focus
  // subscribes to 3 alone.
  stream.subscribeLevel1(symbols('3'));
  expect(held.size).toBe(0);
  stream.focus();
  expect([held.get(stream), probes]).toEqual([symbols('3'), 2]);
  stream.subscribeLevel1([]);
  stream.blur();
  stream.focus();
  // An empty list is still handed to the manager, but causes no test, so the count stays at 2.
  expect([held.get(stream), probes]).toEqual([[], 2]);
});
