/*
 * Runs the countdown on a fake clock that can jump ahead without firing timers, as it does when a
 * phone sleeps.
 */
import { afterEach, beforeEach, expect, it as test, vi } from 'vitest';
import { countDown } from './countDown';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('is right at once after the app has slept, and ends at 0', () => {
  const told: number[] = [];
  countDown(20, (left) => told.push(left));
  vi.advanceTimersByTime(2000);
  // 2 seconds have ticked, 12 pass unnoticed and 1 more ticks: 20 - 15 leaves 5.
  vi.setSystemTime(Date.now() + 12_000);
  vi.advanceTimersByTime(1000);
  expect(told).toEqual([19, 18, 5]);
  vi.setSystemTime(Date.now() + 60_000);
  vi.advanceTimersByTime(5000);
  expect(told).toEqual([19, 18, 5, 0]);
});
