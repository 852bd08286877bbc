import { Dimensions } from 'react-native';
import { expect, test, vi } from 'vitest';
import { moderateScale } from './sizes';

test.each([
  ['is the design size on the phone that it was made for', { width: 411, height: 822 }, [14], 14],
  ['grows half as much as the phone', { width: 822, height: 1640 }, [14], 21],
  ['is the same on a phone that has been turned', { width: 1640, height: 822 }, [14], 21],
  ['shrinks on a small phone', { width: 205.5, height: 411 }, [16], 12],
  ['follows the phone as closely as told', { width: 822, height: 1640 }, [14, 1], 28],
] as const)('a size %s', (_, window, args, size) => {
  vi.spyOn(Dimensions, 'get').mockReturnValue({ ...window, scale: 1, fontScale: 1 });
  expect(moderateScale(...(args as [number, number?]))).toBe(size);
});
