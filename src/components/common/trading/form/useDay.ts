import { startOfDay } from 'date-fns/startOfDay';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { onAppStateChange } from '@/platform/appState';
import { inIndia } from '@/utils/india';

const today = () => startOfDay(inIndia(Date.now())).getTime();

/** Today in India, for forms that may be left open overnight. Renders again if the date has changed on return. */
export const useDay = (): number => useSyncExternalStore(onAppStateChange, today, today);

/** For what was right only on the day on which it was shown or filled in. */
export function useOnNewDay(onNewDay: () => void): void {
  const latest = useLatest(onNewDay);
  const day = useDay();
  const lastDay = useRef(day);
  useEffect(() => {
    if (day === lastDay.current) return;
    lastDay.current = day;
    latest.current();
  }, [day]);
}
