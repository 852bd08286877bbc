import { afterEach, beforeEach, expect, jest, test } from '@jest/globals';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { strToU8 } from 'fflate';
import { createRef } from 'react';
import { Keyboard, type ScrollView } from 'react-native';
import { useLive, useOnTick } from '@/components/common/live/useLive';
import { PricesHost } from '@/components/common/live/usePrices';
import { useSubscription } from '@/components/common/live/useStreaming';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { useTabParam } from '@/components/common/tabs/useTabParam';
import { useMove } from '@/components/common/values/useMove';
import { HEADER, QuotePage, UnderHeader } from '@/components/screens/postlogin/quotes/collapsing';
import { SCREEN_ID } from '@/constants/screens';
import { phoneOS } from '@/platform/phoneOS';
import { navigationRef } from '@/services/navigation';
import { streamingManager } from '@/services/streaming/manager';
import { priceTable } from '@/services/streaming/priceTable';
import { readRecords } from '@/services/streaming/records';
import { keyOf } from '@/services/streaming/ScreenPrices';

const { Navigator, Screen } = createBottomTabNavigator();
const Nothing = () => null;

function Running({ run }: { run: () => unknown }) {
  run();
  return null;
}

/** Runs a hook in a screen that can be left and opened again. */
function inScreen<Props, Result>(hook: (props: Props) => Result, first: Props) {
  const results: Result[] = [];
  const app = (props: Props) => (
    <NavigationContainer ref={navigationRef}>
      <Navigator screenOptions={{ headerShown: false }} tabBar={Nothing}>
        <Screen name="here">
          {() => (
            <PricesHost>
              <Running run={() => results.push(hook(props))} />
            </PricesHost>
          )}
        </Screen>
        <Screen name="away" component={Nothing} />
      </Navigator>
    </NavigationContainer>
  );
  const { rerender } = render(app(first));
  return { results, give: (props: Props) => rerender(app(props)) };
}

const open = (name: 'here' | 'away', params?: object) =>
  act(() => navigationRef.dispatch({ type: 'NAVIGATE', payload: { name, params } }));

const symbol = (token: string) => ({ streamInfo: { mktSegId: '1', token } });

/** Records of the feed arrive, and a frame passes. */
function arrive(token: string, ...records: string[]): void {
  const texts = records.map((items) => `1=1|7=${token}|${items}`);
  const payload = texts.map((text) => `${String(text.length).padStart(5, '0')}${text}|`).join('');
  act(() => {
    for (const record of readRecords(strToU8(`|${payload}`))) priceTable.collect(record);
    jest.advanceTimersByTime(20);
  });
}

const useVolume = (token: string) => useLive(symbol(token), (live) => ({ volume: live.VOLUME }));

beforeEach(() => {
  jest.useFakeTimers();
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);
});
afterEach(cleanup);

test('a live value draws only when it differs, rests out of sight, and follows its symbol', () => {
  const { results, give } = inScreen<string, unknown>(useVolume, '1');
  results.length = 0;
  arrive('1', '64=209|79=10', '64=209|79=20');
  arrive('1', '64=209|8=500');
  arrive('2', '64=209|79=99');
  expect(results).toEqual([{ volume: 20 }]);

  open('away');
  arrive('1', '64=209|79=30');
  expect(results.at(-1)).toEqual({ volume: 20 });
  open('here');
  expect(results.at(-1)).toEqual({ volume: 30 });

  give('2');
  expect(results.at(-1)).toEqual({ volume: 99 });
  arrive('2', '64=209|79=100');
  expect(results.at(-1)).toEqual({ volume: 100 });
});

test('ticks are told once a frame, only in focus, and at once of what has come before; they draw nothing', () => {
  const told: unknown[] = [];
  const { results } = inScreen((token) => useOnTick(symbol(token), (live) => told.push(live.VOLUME)), '3');
  results.length = 0;
  arrive('3', '64=209|79=10', '64=209|79=20');
  expect(results).toEqual([]);
  open('away');
  arrive('3', '64=209|79=30');
  open('here');
  arrive('3', '64=209|79=40');
  expect(told).toEqual([20, 30, 40]);
});

test('a price lights up where it moved to, for half a second after its last move', () => {
  const { results, give } = inScreen<string, unknown>(useMove, '0.00');
  const after = (price: string, time = 0) => {
    give(price);
    act(() => jest.advanceTimersByTime(time));
    return results.at(-1);
  };
  expect(after('1,000.00')).toBe('none');
  expect(after('1,000.05', 400)).toBe('up');
  expect(after('999.95', 400)).toBe('down');
  expect(after('999.95', 100)).toBe('none');
});

test('a subscription is made once for equal lists, and is held only in focus', () => {
  const depth = jest.spyOn(streamingManager, 'subscribeLevel2Syms');
  const held = () => depth.mock.lastCall?.[1].flatMap(({ streamInfo }) => streamInfo?.token ?? []);
  const { give } = inScreen((token) => useSubscription([symbol(token), undefined], 'depth'), '4');
  expect(held()).toEqual(['4']);
  const asked = depth.mock.calls.length;
  give('4');
  expect(depth).toHaveBeenCalledTimes(asked);
  give('5');
  expect(held()).toEqual(['5']);
  open('away');
  expect(held()).toEqual([]);
  open('here');
  expect(held()).toEqual(['5']);
});

test('a covered screen keeps its limits if another one subscribes without them, until the feed is stopped', () => {
  const { results } = inScreen(() => useLive(symbol('6'), (live) => live.UPPER_CIRCUIT), undefined);
  arrive('6', '64=128|380=90-110');
  open('away');
  priceTable.forgetDepth(keyOf(symbol('6')));
  open('here');
  expect(results.at(-1)).toBe(110);

  priceTable.forgetAll();
  arrive('6', '64=209|79=10');
  expect(results.at(-1)).toBeUndefined();
});

test('a tab that is asked for shows once: the client’s own choice lasts, until it is asked for again', () => {
  const { ORDERS_BASE, REGULAR_ORDERS, ESIP, BASKET_ORDER } = SCREEN_ID;
  const { results } = inScreen(() => useTabParam(ORDERS_BASE, 'page', REGULAR_ORDERS), undefined);
  const chosenOnReturn = (params?: object) => {
    open('away');
    open('here', params);
    return results.at(-1)?.chosen;
  };
  expect(chosenOnReturn()).toBe(REGULAR_ORDERS);
  expect(chosenOnReturn({ page: ESIP })).toBe(ESIP);
  act(() => results.at(-1)?.onChoose(BASKET_ORDER));
  expect(results.at(-1)?.chosen).toBe(BASKET_ORDER);
  expect(chosenOnReturn()).toBe(BASKET_ORDER);
  expect(chosenOnReturn({ page: ESIP })).toBe(ESIP);
});

test('on iPhones, the open tab closes the keyboard, too', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const page = () => <TopTabs tabs={[{ key: 'REGULAR', label: 'REGULAR', page: null }]} />;
  render(
    <NavigationContainer>
      <Navigator tabBar={Nothing}>
        <Screen name="order">{page}</Screen>
      </Navigator>
    </NavigationContainer>,
  );
  fireEvent.press(screen.getByRole('tab', { name: 'REGULAR' }));
  expect(dismiss).toHaveBeenCalledTimes(phoneOS === 'ios' ? 1 : 0);
});

test('a quote settles with its header open or collapsed, but a fling goes on', () => {
  const page = createRef<ScrollView>();
  render(
    <NavigationContainer>
      <Navigator tabBar={Nothing}>
        <Screen name="quote">
          {() => (
            <UnderHeader>
              <QuotePage ref={page} testID="page" />
            </UnderHeader>
          )}
        </Screen>
      </Navigator>
    </NavigationContainer>,
  );
  const scrollTo = jest.spyOn(page.current as ScrollView, 'scrollTo');
  const end = (event: string, y: number, velocity = 0) =>
    fireEvent(screen.getByTestId('page'), event, {
      nativeEvent: { contentOffset: { x: 0, y }, velocity: { x: 0, y: velocity } },
    });
  end('scrollEndDrag', 60, 2);
  end('momentumScrollEnd', 400);
  end('momentumScrollEnd', HEADER.collapsing - 0.2);
  expect(scrollTo).not.toHaveBeenCalled();
  end('momentumScrollEnd', 60);
  end('scrollEndDrag', 30);
  expect(scrollTo.mock.calls).toEqual([[{ y: HEADER.collapsing }], [{ y: 0 }]]);
});
