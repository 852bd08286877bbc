import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ModalStack } from './ModalStack';

const sheet = {};
const page = {};
const shown = (stack: ModalStack) => [stack.isShown(sheet), stack.isShown(page)];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the newest modal is shown, and the one below comes back after it', () => {
  const stack = new ModalStack(false);
  stack.open(sheet);
  const closePage = stack.open(page);
  expect(shown(stack)).toEqual([false, true]);
  closePage();
  expect(shown(stack)).toEqual([true, false]);
});

test('a modal that nobody asked for is shown once the others have closed', () => {
  const stack = new ModalStack(false);
  const closeSheet = stack.open(sheet);
  stack.open(page, true);
  expect(shown(stack)).toEqual([true, false]);
  closeSheet();
  expect(shown(stack)).toEqual([false, true]);
});

test.each([
  ['reports that it has closed', (stack: ModalStack) => stack.hasClosed(sheet)],
  ['has had time to close', () => vi.advanceTimersByTime(600)],
])('on iOS the next modal waits until the last one %s', (_, finishClosing) => {
  const stack = new ModalStack(true);
  stack.open(sheet)();
  stack.open(page);
  expect(shown(stack)).toEqual([false, false]);
  finishClosing(stack);
  expect(shown(stack)).toEqual([false, true]);
});

test('whoever waits for all modals to close also waits for their exit', async () => {
  const stack = new ModalStack(true);
  await stack.allClosed();
  const close = stack.open(sheet);
  const told = vi.fn();
  void stack.allClosed().then(told);
  close();
  await Promise.resolve();
  expect(told).not.toHaveBeenCalled();
  stack.hasClosed(sheet);
  await Promise.resolve();
  expect(told).toHaveBeenCalled();
});
