import { startOfDay } from 'date-fns/startOfDay';
import { rootStore } from '@/store/rootStore';
import { inIndia } from '@/utils/india';

/**
 * Today in India by the server's last reply, as local midnight. The phone's clock may be wrong, so it is the fallback.
 */
export function serverToday(): Date {
  return startOfDay(inIndia(Number(rootStore.getState().loginStore.serverTime) || Date.now()));
}
