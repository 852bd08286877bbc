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

test('each touch starts the last button’s time anew, but it opens after 2.5 seconds at the latest', () => {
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
    if (isShut()) shut.push(time);
    if (time % 500 === 0) fireEvent(screen.root, 'touchStart', { nativeEvent: { pageX: 9, pageY: 9 } });
    act(() => jest.advanceTimersByTime(50));
  }
  expect(shut.at(-1)).toBe(2450);
});
