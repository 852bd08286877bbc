import { expect, jest, test } from '@jest/globals';
import { act, renderHook } from '@testing-library/react-native';
import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { useChartOrientation } from '@/components/common/trading/chart/useChartOrientation';
import { device } from './support/device';

const { DEFAULT, LANDSCAPE, PORTRAIT_UP } = OrientationLock;
const UPRIGHT = { x: 0, y: -9 };
const SIDEWAYS = { x: -9, y: 0 };

jest.mock('expo-screen-orientation', () => ({
  ...jest.requireActual<object>('expo-screen-orientation'),
  lockAsync: jest.fn(async () => {}),
}));

test('a chart whose lock was released stays upright until the phone is, and then follows it again', () => {
  jest.useFakeTimers();
  const { result } = renderHook(useChartOrientation);
  const afterTurning = (held: typeof UPRIGHT) => {
    Object.assign(device.gravity, held).dispatchEvent(new Event('reading'));
    act(() => void jest.advanceTimersByTime(100));
    act(() => void jest.advanceTimersByTime(500));
    return jest.mocked(lockAsync).mock.lastCall?.[0];
  };
  const afterPress = () => {
    act(result.current.switchOrientation);
    return afterTurning(SIDEWAYS);
  };
  expect(afterTurning(UPRIGHT)).toBe(DEFAULT);
  expect(afterPress()).toBe(LANDSCAPE);
  expect(afterTurning(UPRIGHT)).toBe(LANDSCAPE);
  expect(afterTurning(SIDEWAYS)).toBe(LANDSCAPE);
  expect(afterPress()).toBe(PORTRAIT_UP);
  expect(afterTurning(UPRIGHT)).toBe(DEFAULT);
});
