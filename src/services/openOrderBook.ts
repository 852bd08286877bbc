import { SCREEN_ID } from '@/constants/screens';
import { goTo } from './navigation';

let openings = 0;

/** Shows all orders, to a client who has just placed some or wants to see them from a chart. */
export function openOrderBook(): void {
  openings += 1;
  goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.REGULAR_ORDERS, resetOrderBook: true });
}

/** For those who ask later whether the client has turned to their orders meanwhile. */
export const orderBookOpenings = (): number => openings;
