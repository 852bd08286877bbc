import { startOfDay } from 'date-fns/startOfDay';
import { useSyncExternalStore } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { inIndia } from '@/utils/india';

const today = () => startOfDay(inIndia(Date.now())).getTime();

/** India's day, for what may be left open overnight: it draws the caller anew when the client comes back on another. */
export const useDay = (): number => useSyncExternalStore(onAppStateChange, today, today);
