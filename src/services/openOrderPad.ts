import { SCREEN_ID } from '@/constants/screens';
import type { OrderDraft } from '@/utils/orders';
import { goTo } from './navigation';
import { noteTurnToOrders } from './openOrderBook';

/** The draft is passed as a route parameter, so that nothing of one order is left for the next. */
export function openOrderPad(draft: OrderDraft): void {
  noteTurnToOrders();
  goTo(SCREEN_ID.ORDERPAD, { draft });
}
