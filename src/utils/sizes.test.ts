import { Dimensions } from 'react-native';
import { expect, test, vi } from 'vitest';
import { moderateScale } from './sizes';

test.each([
  ['is as designed on the phone that it was made for', 411, 822, 14, undefined, 14],
  ['grows half as much as the phone', 822, 1640, 14, undefined, 21],
  ['stays when the phone is turned', 1640, 822, 14, undefined, 21],
  ['shrinks on a small phone', 205.5, 411, 16, undefined, 12],
  ['follows the phone as closely as told', 822, 1640, 14, 1, 28],
])('a size %s', (_, width, height, size, factor, scaled) => {
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 1, fontScale: 1 });
  expect(moderateScale(size, factor)).toBe(scaled);
});
