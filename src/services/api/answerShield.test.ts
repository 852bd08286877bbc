import { expect, test, vi } from 'vitest';
import { answerShield } from './answerShield';

test.each([
  { times: [1000, 400], endsAfter: 1000 },
  { times: [400, 1000], endsAfter: 1000 },
  { times: [400], endsAfter: 400 },
])('the shield stays up for the longest of its times: %j', ({ times, endsAfter }) => {
  vi.useFakeTimers();
  for (const time of times) answerShield.raise(time);
  vi.advanceTimersByTime(endsAfter - 1);
  expect(answerShield.getSnapshot()).toBe(true);
  vi.advanceTimersByTime(1);
  expect(answerShield.getSnapshot()).toBe(false);
});
