import { isSameDay } from 'date-fns/isSameDay';
import { startOfDay } from 'date-fns/startOfDay';
import { rootStore } from '@/store/rootStore';
import { inIndia } from '@/utils/india';

/** A moment of the phone's clock, in India by the server's clock, because the phone's may be wrong. */
const byServer = (moment: number): Date => inIndia(moment + rootStore.getState().loginStore.serverAhead);

/** Date and time in India. */
export const serverNow = (): Date => byServer(Date.now());

/** Today in India, as local midnight. */
export const serverToday = (): Date => startOfDay(serverNow());

/** Whether this moment of the phone's clock was today in India. */
export const wasToday = (moment: number): boolean => isSameDay(byServer(moment), serverNow());
