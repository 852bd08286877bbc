import { SCREEN_ID } from '@/constants/screens';
import type { OrderHandOff } from '@/utils/orders';
import { goTo } from './navigation';

/** The order travels with the route and ends with it, so nothing of one order reaches the next. */
export function openOrderPad(handOff: OrderHandOff): void {
  goTo(SCREEN_ID.ORDERPAD, { handOff });
}
