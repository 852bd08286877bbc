import { useServerData } from '@/components/common/load/useServerData';
import { MARGIN_LIMITS } from '@/services/marginLimits';
import { serverToday } from '@/services/serverToday';
import { useAppSelector } from '@/store/rootStore';
import { MISSING } from '@/utils/figures';

/** The funds available for trading, as display text. If they can't be loaded, the last ones of the day stay. */
export function useBalance(): string {
  useServerData({
    // Whoever is here at midnight gets the new day's.
    query: serverToday().getTime(),
    load: ({ renewed }) => renewed(MARGIN_LIMITS),
    changedBy: 'funds',
    onFailure: () => {},
  });
  return useLastBalance();
}

/** The same for a screen that loads them itself. */
export function useLastBalance(): string {
  const balance = useAppSelector(({ fundsStore }) => fundsStore.balance);
  return (!MARGIN_LIMITS.isFromEarlierDay() && balance) || MISSING;
}
