import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WindowTurns } from './WindowTurns';

const sheet = {};
const page = {};
const shown = (turns: WindowTurns) => [turns.hasTurn(sheet), turns.hasTurn(page)];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the newest window has the turn, and the displaced one comes back', () => {
  const turns = new WindowTurns(false);
  turns.ask(sheet);
  const closePage = turns.ask(page);
  expect(shown(turns)).toEqual([false, true]);
  closePage();
  expect(shown(turns)).toEqual([true, false]);
});

test('a window for which nobody asked waits until the others have closed', () => {
  const turns = new WindowTurns(false);
  const closeSheet = turns.ask(sheet);
  turns.ask(page, true);
  expect(shown(turns)).toEqual([true, false]);
  closeSheet();
  expect(shown(turns)).toEqual([false, true]);
});

test.each([
  ['says that it has gone', (turns: WindowTurns) => turns.hasGone(sheet)],
  ['has had its time', () => vi.advanceTimersByTime(600)],
])('on iOS the next window waits until the last one %s', (_, leave) => {
  const turns = new WindowTurns(true);
  turns.ask(sheet)();
  turns.ask(page);
  expect(shown(turns)).toEqual([false, false]);
  leave(turns);
  expect(shown(turns)).toEqual([false, true]);
});
