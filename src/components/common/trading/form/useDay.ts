import { startOfDay } from 'date-fns/startOfDay';
import { useSyncExternalStore } from 'react';
import { onAppStateChange } from '@/platform/appState';
import { inIndia } from '@/utils/india';

const today = () => startOfDay(inIndia(Date.now())).getTime();

/** Today in India, for forms that may be left open overnight. Renders again if the date has changed on return. */
export const useDay = (): number => useSyncExternalStore(onAppStateChange, today, today);
