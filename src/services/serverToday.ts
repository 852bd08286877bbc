import { startOfDay } from 'date-fns/startOfDay';
import { rootStore } from '@/store/rootStore';

/** Midnight of the day that the server last named. The phone's clock may be wrong, and only stands in. */
export function serverToday(): Date {
  return startOfDay(Number(rootStore.getState().loginStore.serverTime) || Date.now());
}
