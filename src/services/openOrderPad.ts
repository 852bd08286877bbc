import { SCREEN_ID } from '@/constants/screens';
import { type OrderPadDetails, storeOrderPadDetails } from '@/store/orderPadStore';
import { rootStore } from '@/store/rootStore';
import { goTo } from './navigation';

/** Hands an order over to the order pad. `parentComp` is the route that the pad returns to. */
export function openOrderPad(details: Partial<OrderPadDetails>, parentComp: string): void {
  rootStore.dispatch(storeOrderPadDetails(details));
  goTo(SCREEN_ID.ORDERPAD, { parentComp });
}
