import { SCREEN_ID } from '@/constants/screens';
import { goTo } from './navigation';

let turns = 0;

/** To be called by whatever leads the client to an order. */
export const noteTurnToOrders = (): void => {
  turns += 1;
};

/** For those who ask later whether the client has turned to their orders meanwhile. */
export const turnsToOrders = (): number => turns;

/** Shows all orders, to a client who has just placed some or wants to see them from a chart. */
export function openOrderBook(): void {
  noteTurnToOrders();
  goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.REGULAR_ORDERS, resetOrderBook: true });
}
