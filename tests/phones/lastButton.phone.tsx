import { afterEach, beforeAll, expect, jest, test } from '@jest/globals';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Button } from '@/components/common/base/Button';
import { DoubleTapGuard } from '@/components/common/screen/DoubleTapGuard';
import { navigationRef } from '@/services/navigation';

const { Navigator, Screen } = createBottomTabNavigator();
// One clock for all, like a phone's.
beforeAll(() => {
  jest.useFakeTimers();
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);
});
afterEach(cleanup);

/** After the first tap, one every so many milliseconds. */
const tapping = (first: number, pause: number) =>
  Array.from({ length: 9 }, (_, rank) => first + rank * pause);

/** A tap at 0 has pressed the button before this one. */
test.each([
  { taps: [0], opensAfter: 750 },
  { taps: tapping(0, 600), opensAfter: 2500 },
  { taps: tapping(0, 700), opensAfter: 1200 },
  { taps: tapping(0, 600), areApart: true, opensAfter: 1100 },
  // Aimed at this button, and then at any pace.
  { taps: [0, ...tapping(700, 250)], opensAfter: 1200 },
  // Meant for the button before, which took its time.
  { taps: tapping(200, 250), opensAfter: 2500 },
  // So are those after a short pause in a series.
  { taps: [0, 250, 500, ...tapping(1200, 250)], opensAfter: 2500 },
])('the last button opens once it can have been read: %j', ({ taps, areApart, opensAfter }) => {
  jest.advanceTimersByTime(1000);
  render(
    <DoubleTapGuard>
      <NavigationContainer ref={navigationRef}>
        <Navigator tabBar={() => null}>
          <Screen name="here">{() => <Button decisive label="YES" onPress={() => {}} />}</Screen>
        </Navigator>
      </NavigationContainer>
    </DoubleTapGuard>,
  );
  const isShut = () => screen.queryByRole('button', { name: 'YES', disabled: true }) !== null;
  const shut: number[] = [];
  for (let time = 0; time < 4000; time += 50) {
    const rank = taps.indexOf(time);
    if (rank >= 0) {
      const pageX = areApart && rank % 2 > 0 ? 199 : 9;
      fireEvent(screen.root, 'touchStart', {
        nativeEvent: { pageX, pageY: 9, timestamp: performance.now() },
      });
    }
    act(() => jest.advanceTimersByTime(50));
    if (isShut()) shut.push(time + 50);
  }
  expect(shut.at(-1)).toBe(opensAfter - 50);
});
