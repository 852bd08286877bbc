import { afterEach, beforeAll, expect, jest, test } from '@jest/globals';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import {
  Linking,
  Modal as NativeModal,
  NativeModules,
  Platform,
  ScrollView,
  StyleSheet,
  Text,
  View,
} from 'react-native';
import { WebView } from 'react-native-webview';
import { Commands } from 'react-native-webview/lib/RNCWebViewNativeComponent';
import { Modal } from '@/components/common/base/Modal';
import { screen as asScreen } from '@/components/common/screen/screen';
import { closesWhenPulledDown } from '@/components/common/sheet/closingRules';
import { ScrollBox } from '@/components/common/sheet/ScrollBox';
import { SheetFrame } from '@/components/common/sheet/SheetFrame';
import { ChartExpanded } from '@/components/common/trading/chart/ChartExpanded';
import { EdisPage } from '@/components/common/trading/edis/EdisPage';
import { WebFrame } from '@/components/common/web/WebFrame';
import { WebPage } from '@/components/common/web/WebPage';
import { CheckoutView } from '@/components/screens/postlogin/funds/payIn/CheckoutView';
import { navigationRef } from '@/services/navigation';

const SITE = 'https://broker.example';
const { Navigator, Screen } = createBottomTabNavigator();
const Nothing = () => null;

/** The phone's web view reports an event. */
const report = (event: string, nativeEvent: object) =>
  act(() => screen.UNSAFE_getByType(WebView).props[event]?.({ nativeEvent }));
const isCovered = () => screen.queryByLabelText('Loading') !== null;

beforeAll(() => {
  jest.useFakeTimers();
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', true);
});
afterEach(cleanup);

test('a page is covered while it loads, but not for good when it only changes its address', () => {
  render(<WebFrame address={SITE} />);
  report('onLoadStart', { loading: true });
  report('onLoadProgress', { progress: 0.5 });
  expect(isCovered()).toBe(true);
  report('onLoadEnd', {});
  expect(isCovered()).toBe(false);

  report('onLoadStart', { loading: false });
  expect(isCovered()).toBe(false);

  report('onLoadStart', { loading: true });
  expect(isCovered()).toBe(true);
  report('onLoadProgress', { progress: 1 });
  expect(isCovered()).toBe(false);
});

test('a page that still draws when it has loaded stays covered meanwhile, after each load', () => {
  render(<WebFrame address={SITE} drawsFor={1000} />);
  const pass = (time: number) => act(() => void jest.advanceTimersByTime(time));
  report('onLoadEnd', {});
  pass(900);
  report('onLoadStart', { loading: true });
  report('onLoadEnd', {});
  pass(900);
  expect(isCovered()).toBe(true);
  pass(100);
  expect(isCovered()).toBe(false);
});

test.each(['onError', 'onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'a page that did not load, or that the phone has ended, can be loaded again: %s',
  (event) => {
    render(<WebFrame address={SITE} />);
    report('onLoadEnd', {});
    report(event, { url: SITE });
    expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
    fireEvent.press(screen.getByText('Try Again'));
    screen.UNSAFE_getByType(WebView);
    expect(isCovered()).toBe(true);
  },
);

/** The order in which a phone reports a page that didn't load: Android calls it loaded first, iOS names the last one. */
function reportFailure(url: string, shown: string): void {
  report('onLoadStart', { url, loading: true });
  if (Platform.OS === 'android') report('onLoad', { url });
  report('onError', { url: Platform.OS === 'android' ? url : shown });
}

function renderCheckout() {
  const page = { address: `${SITE}/checkout#order`, hear: jest.fn(), leave: jest.fn() };
  const Checkout = asScreen(() => <CheckoutView page={page} />);
  render(<Checkout />);
  return page;
}

test('a payment is left open when the gateway’s own page does not load', () => {
  const { address, leave } = renderCheckout();
  reportFailure(address, '');
  expect(leave).toHaveBeenCalledTimes(1);
});

test('in a payment a bank’s page that did not load can be loaded again, but never the gateway’s own', () => {
  const runScript = jest.spyOn(Commands, 'injectJavaScript').mockImplementation(() => {});
  const { address, leave } = renderCheckout();
  report('onLoadStart', { url: address, loading: true });
  report('onLoad', { url: address });
  for (const _ of [1, 2]) {
    reportFailure('https://bank.example/pay', address);
    expect(isCovered()).toBe(false);
    fireEvent.press(screen.getByText('Try Again'));
    expect(isCovered()).toBe(true);
  }
  expect(runScript.mock.calls.map(([, script]) => script)).toEqual(
    Array(2).fill('location.href = "https://bank.example/pay"'),
  );
  expect(leave).not.toHaveBeenCalled();

  reportFailure(address, 'https://bank.example/pay');
  expect(leave).toHaveBeenCalledTimes(1);
  report('onRenderProcessGone', {});
  expect(leave).toHaveBeenCalledTimes(2);
});

test('a page opens a payment app by its link, and loads what its frames need', () => {
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const staysInPage = jest.fn();
  NativeModules.RNCWebViewModule.shouldStartLoadWithLockIdentifier = staysInPage;
  render(<WebFrame address={SITE} />);
  const view = screen.UNSAFE_root.find(
    ({ type, props }) => typeof type === 'string' && props.onShouldStartLoadWithRequest,
  );
  for (const url of ['upi://pay?pa=broker@banyan', 'sms:+911234567890', 'about:srcdoc'])
    view.props.onShouldStartLoadWithRequest({ nativeEvent: { url, lockIdentifier: 1 } });
  expect(opened.mock.calls).toEqual([['upi://pay?pa=broker@banyan']]);
  expect(staysInPage.mock.calls.map(([stays]) => stays)).toEqual([false, false, true]);
});

test('only the page’s own site is heard, and a frame without a site does no harm', () => {
  const heard: string[] = [];
  render(<WebFrame address={`${SITE}/chart`} onMessage={(text) => heard.push(text)} />);
  for (const url of ['null', '', 'https://other.example', SITE]) report('onMessage', { url, data: url });
  expect(heard).toEqual([SITE]);
});

test('on Android a sale is authorised by the heading of a page on any site', () => {
  const leave = jest.fn();
  render(<EdisPage address={SITE} onLeave={leave} />);
  report('onMessage', { url: 'https://other.example', data: 'Transaction Successful' });
  expect(leave.mock.calls).toEqual(Platform.OS === 'android' ? [[true]] : []);
});

/** From the view outwards. */
function* around(view: typeof screen.root | null) {
  for (let each = view; each; each = each.parent) yield each;
}

test('the keyboard takes its room from a web page on Android; iOS scrolls the page itself', () => {
  render(<WebFrame address={SITE} />);
  const room = [...around(screen.UNSAFE_getByType(WebView))].find(({ props }) => props.behavior);
  expect(room?.props).toMatchObject({ behavior: 'padding', enabled: Platform.OS === 'android' });
});

test('a sheet takes the touch on its plain content, and leaves it to a box that scrolls', () => {
  render(
    <SheetFrame visible label="Sheet" contentKey="" onDismiss={() => {}} closingRule={closesWhenPulledDown}>
      <Text>Plain</Text>
      <ScrollBox>
        <Text>Long</Text>
      </ScrollBox>
    </SheetFrame>,
  );
  const takerOn = (text: string) =>
    [...around(screen.getByText(text))].find(({ props }) =>
      props.onStartShouldSetResponder?.({ nativeEvent: {} }),
    );
  // A sheet never gets a touch back that the modal around it has taken.
  expect(takerOn('Plain')?.props.onResponderMove).toBeDefined();
  // Nothing scrolls while what lies around it has the touch.
  expect(takerOn('Long')?.props.onResponderMove).toBeUndefined();
});

test('a sheet shows new content from its top', () => {
  const sheet = (contentKey: string) => (
    <SheetFrame
      visible
      label="Sheet"
      contentKey={contentKey}
      onDismiss={() => {}}
      closingRule={closesWhenPulledDown}
    >
      <Text>{contentKey}</Text>
    </SheetFrame>
  );
  const { rerender } = render(sheet('Caution'));
  // iOS may still close the last one.
  act(() => void jest.runOnlyPendingTimers());
  const scroll = jest.spyOn(screen.UNSAFE_getByType(ScrollView).instance, 'scrollTo');
  rerender(sheet('Caution'));
  expect(scroll).not.toHaveBeenCalled();
  rerender(sheet('Confirmation'));
  expect(scroll).toHaveBeenCalledWith({ y: 0, animated: false });
});

test('the edge of a sheet eases to new content, and is in place again after the sheet was closed on the way', () => {
  const sheet = (visible: boolean) => (
    <SheetFrame
      visible={visible}
      label="Sheet"
      contentKey=""
      onDismiss={() => {}}
      closingRule={closesWhenPulledDown}
    >
      <Text>Content</Text>
    </SheetFrame>
  );
  const height = jest.replaceProperty(View.prototype, 'offsetHeight', 300);
  // With the transform that moves the edge, a phone finds another height each time.
  jest
    .spyOn(View.prototype, 'getBoundingClientRect')
    .mockImplementation(() => ({ height: 300 + Math.random() }) as DOMRect);
  const hosts = () => [...around(screen.getByText('Content'))].filter(({ type }) => typeof type === 'string');
  const frame = () =>
    hosts()
      .filter(({ props }) => props.onLayout)
      .at(-1);
  /** By how much each of them is out of its place. */
  const moves = () =>
    hosts()
      .flatMap(({ props }) => StyleSheet.flatten(props.style)?.transform ?? [])
      .map(({ translateY }) => translateY)
      .filter(Boolean);

  const { rerender } = render(sheet(true));
  act(() => void jest.runOnlyPendingTimers());
  act(() => frame()?.props.onLayout());
  height.replaceValue(400);
  rerender(sheet(true));
  expect(moves()).toEqual([-100, 100]);
  rerender(sheet(false));
  act(() => void jest.advanceTimersByTime(1000));
  rerender(sheet(true));
  expect(moves()).toEqual([]);
  height.restore();
});

test('a modal inside another is shown, but on iOS not by the system, which cannot close two at once', () => {
  render(
    <Modal visible label="Sheet" onBack={() => {}}>
      <Modal visible label="Calendar" onBack={() => {}}>
        <Text>Today</Text>
      </Modal>
    </Modal>,
  );
  // On iOS the last test's modal has to close first.
  act(() => void jest.runOnlyPendingTimers());
  screen.getByText('Today');
  expect(screen.UNSAFE_getAllByType(NativeModal)).toHaveLength(Platform.OS === 'ios' ? 1 : 2);
});

test.each([
  [
    'the chart',
    (close: () => void) => <ChartExpanded source={undefined} onClose={close} onOrder={Nothing} />,
  ],
  ['a web page', (close: () => void) => <WebPage visibleWebPage webLink={SITE} closeWebPage={close} />],
])('%s does not stay over the screen that a notification opens', (_, modal) => {
  const close = jest.fn();
  render(
    <NavigationContainer ref={navigationRef}>
      <Navigator screenOptions={{ headerShown: false }} tabBar={Nothing}>
        <Screen name="here">{() => modal(close)}</Screen>
        <Screen name="away" component={Nothing} />
      </Navigator>
    </NavigationContainer>,
  );
  expect(close).not.toHaveBeenCalled();
  act(() => navigationRef.dispatch({ type: 'NAVIGATE', payload: { name: 'away' } }));
  expect(close).toHaveBeenCalledTimes(1);
});
