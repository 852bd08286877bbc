import { afterEach, beforeEach, expect, jest, test } from '@jest/globals';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Button } from '@/components/common/base/Button';
import { DoubleTapGuard } from '@/components/common/screen/DoubleTapGuard';
import { navigationRef } from '@/services/navigation';

const { Navigator, Screen } = createBottomTabNavigator();
beforeEach(() => {
  jest.useFakeTimers();
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);
});
afterEach(cleanup);

test.each([
  { touch: 'none', every: 9000, opensAfter: 750 },
  { touch: 'elsewhere', every: 600, opensAfter: 2500 },
  { touch: 'on it', every: 600, opensAfter: 1100 },
  { touch: 'on it', every: 400, opensAfter: 2500 },
])('the last button opens once it can have been read: %j', ({ touch, every, opensAfter }) => {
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
  for (let time = 50; time < 4000; time += 50) {
    act(() => jest.advanceTimersByTime(50));
    if (isShut()) shut.push(time);
    if (time % every > 0) continue;
    // It bubbles from the button to the app.
    const event = { nativeEvent: { pageX: touch === 'on it' ? 9 : 99, pageY: 9 } };
    if (touch === 'on it') screen.getByRole('button').props.onTouchStart(event);
    fireEvent(screen.root, 'touchStart', event);
  }
  expect(shut.at(-1)).toBe(opensAfter - 50);
});
