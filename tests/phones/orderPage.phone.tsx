import { expect, jest, test } from '@jest/globals';
import { act, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';
import type { OrderEntry } from '@/components/common/trading/form/useOrderForm';
import { OrderPage } from '@/components/screens/postlogin/orderpad/OrderPage';
import type { OrderForm } from '@/services/orders/orderForm';
import { startForm } from '@/services/orders/startForm';
import type { SymbolRecord } from '@/utils/symbols';

const form = startForm({ mode: 'new', symbolObj: {} as SymbolRecord, orderAction: 'BUY' });
const page = (refused: OrderForm['errors']) => (
  <OrderPage
    tab="REGULAR"
    form={form}
    refused={refused}
    entry={{} as OrderEntry}
    footerHeight={0}
    onLeavePrice={() => {}}
  />
);

test('the page scrolls to what is wrong once the closing keyboard no longer moves it', async () => {
  let close = () => {};
  const closed = new Promise<void>((resolve) => {
    close = resolve;
  });
  jest.mocked(KeyboardController.dismiss).mockReturnValueOnce(closed);
  const { rerender } = render(page({}));
  const scroll = jest.spyOn(screen.UNSAFE_getAllByType(ScrollView)[0]?.instance, 'scrollTo');
  rerender(page({ quantity: 'Enter a quantity' }));
  await act(async () => {});
  expect(scroll).not.toHaveBeenCalled();
  await act(async () => close());
  expect(scroll).toHaveBeenCalledWith({ y: 0 });
});
