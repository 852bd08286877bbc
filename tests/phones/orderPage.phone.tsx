import { expect, jest, test } from '@jest/globals';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { KeyboardController, type KeyboardEventData, KeyboardEvents } from 'react-native-keyboard-controller';
import type { ReactTestInstance } from 'react-test-renderer';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { OrderPage } from '@/components/screens/postlogin/orderpad/OrderPage';
import type { OrderForm } from '@/services/orders/orderForm';
import { startForm } from '@/services/orders/startForm';
import type { SymbolRecord } from '@/utils/symbols';

const FOOTER = 162;
const form = startForm({ mode: 'new', symbolObj: {} as SymbolRecord, orderAction: 'BUY' });
const page = (refused: OrderForm['errors']) => (
  <OrderPage
    tab="REGULAR"
    form={form}
    refused={refused}
    entry={{} as OrderEntry}
    footerHeight={FOOTER}
    onLeavePrice={() => {}}
  />
);
const scroller = () => screen.UNSAFE_getAllByType(ScrollView)[0] as ReactTestInstance;
const roomBelow = () => scroller().props.bottomOffset;
const tell = (event: string, height: number) =>
  act(() => {
    for (const [name, listener] of jest.mocked(KeyboardEvents.addListener).mock.calls)
      if (name === event) listener({ height } as KeyboardEventData);
  });

test('the page scrolls to what is wrong once the closing keyboard no longer moves it', async () => {
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  jest.mocked(KeyboardController.dismiss).mockReturnValueOnce(closed);
  const { rerender } = render(page({}));
  const scroll = jest.spyOn(scroller().instance, 'scrollTo');
  rerender(page({ quantity: 'Enter a quantity' }));
  await act(async () => {});
  expect(scroll).not.toHaveBeenCalled();
  await act(async () => close());
  expect(scroll).toHaveBeenCalledWith({ y: 0 });
});

/**
 * The library measures a field before the keyboard comes. Only then does the head above the page shrink. And a change
 * while the keyboard moves would make the page jump.
 */
test('a page makes room for its footer while the keyboard is up, and for an error if the field still fits', () => {
  render(page({}));
  for (const [height, fitting] of [
    [423, FOOTER + 56],
    [323, FOOTER],
  ]) {
    fireEvent(scroller(), 'layout', { nativeEvent: { layout: { height } } });
    const atRest = roomBelow();
    expect(atRest).toBeLessThan(FOOTER);
    tell('keyboardWillShow', 280);
    expect(roomBelow()).toBe(atRest);
    tell('keyboardDidShow', 280);
    expect(roomBelow()).toBe(fitting);
    // An iPhone also tells this when another field gets the focus.
    tell('keyboardWillShow', 280);
    expect(roomBelow()).toBe(fitting);
    tell('keyboardWillHide', 0);
    expect(roomBelow()).toBe(fitting);
    tell('keyboardDidHide', 0);
  }
});

/** Any change of the room below scrolls to the field in focus, from wherever the client is by then. */
test("after Android's back key, a page keeps its room until the field loses the focus", () => {
  render(page({}));
  const atRest = roomBelow();
  fireEvent(scroller(), 'focus');
  tell('keyboardDidShow', 280);
  const withKeyboard = roomBelow();
  expect(withKeyboard).not.toBe(atRest);

  // Another field gets the focus.
  jest.mocked(KeyboardController.isVisible).mockReturnValueOnce(true).mockReturnValueOnce(true);
  fireEvent(scroller(), 'blur');
  fireEvent(scroller(), 'focus');
  expect(roomBelow()).toBe(withKeyboard);

  tell('keyboardDidHide', 0);
  expect(roomBelow()).toBe(withKeyboard);
  fireEvent(scroller(), 'blur');
  expect(roomBelow()).toBe(atRest);

  // A field that vanishes while it has the focus tells of no blur.
  fireEvent(scroller(), 'focus');
  tell('keyboardDidShow', 280);
  tell('keyboardDidHide', 0);
  fireEvent(scroller(), 'focus');
  expect(roomBelow()).toBe(atRest);
});
