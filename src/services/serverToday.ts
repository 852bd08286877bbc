import { startOfDay } from 'date-fns/startOfDay';
import { rootStore } from '@/store/rootStore';
import { inIndia } from '@/utils/india';

/**
 * The day in India that the server last named, as local midnight. The phone's clock may be wrong, and only stands in.
 */
export function serverToday(): Date {
  return startOfDay(inIndia(Number(rootStore.getState().loginStore.serverTime) || Date.now()));
}
