import { startOfDay } from 'date-fns/startOfDay';
import { rootStore } from '@/store/rootStore';
import { inIndia } from '@/utils/india';

/** Date and time in India by the server's clock, because the phone's may be wrong. */
export const serverNow = (): Date => inIndia(Date.now() + rootStore.getState().loginStore.serverAhead);

/** Today in India, as local midnight. */
export const serverToday = (): Date => startOfDay(serverNow());
