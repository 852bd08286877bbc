import { createElement } from 'react';
import { SCREEN_ID } from '@/constants/screens';
import type { ScreenTable } from '@/services/routes';
import { OrderBookBaseScreen, type OrderPages } from './OrderBookBase';

export function orderBookScreens(pages: OrderPages) {
  // biome-ignore lint/correctness/noComponentHookFactories: made once, when the app joins its tables of screens
  const OrdersTab = () => createElement(OrderBookBaseScreen, pages);
  return { [SCREEN_ID.ORDERS_BASE]: () => OrdersTab } satisfies ScreenTable;
}
