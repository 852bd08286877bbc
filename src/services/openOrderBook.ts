import { SCREEN_ID } from '@/constants/screens';
import { goTo, setParamsOf } from './navigation';

/** After an order: shows all of them. If the client came from the watchlist's search, they are done with it. */
export function openOrderBook(): void {
  setParamsOf(SCREEN_ID.WATCHLIST, { clearSearch: true });
  goTo(SCREEN_ID.ORDERS_BASE, { page: SCREEN_ID.REGULAR_ORDERS, resetOrderBook: true });
}
