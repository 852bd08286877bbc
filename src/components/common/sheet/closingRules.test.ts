import { expect, test } from 'vitest';
import { closesAtTheEdge, closesWhenPulledDown } from './closingRules';

test.each([
  ['a question dragged to 94 %', closesAtTheEdge, 0.94, 300, true, false],
  ['a question dragged to 96 %', closesAtTheEdge, 0.96, 300, false, true],
  ['a sheet pulled 120 points and let go low', closesWhenPulledDown, 0.8, 120, true, true],
  ['a sheet pulled 80 points', closesWhenPulledDown, 0.8, 80, true, false],
  ['a long pull that ends high on the screen', closesWhenPulledDown, 0.5, 300, true, false],
  ['a pull still under the finger', closesWhenPulledDown, 0.9, 300, false, false],
])('%s', (_, rule, position, distance, released, closes) => {
  expect(rule({ position, distance, released })).toBe(closes);
});
