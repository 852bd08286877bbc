import { useServerData } from '@/components/common/load/useServerData';
import { MARGIN_LIMITS } from '@/services/marginLimits';
import { useAppSelector } from '@/store/rootStore';

/** The funds available for trading, as display text. If they can't be loaded, the last ones stay. */
export function useBalance(): string {
  useServerData({
    load: ({ renewed }) => renewed(MARGIN_LIMITS),
    changedBy: 'funds',
    onFailure: () => {},
  });
  return useAppSelector(({ fundsStore }) => fundsStore.balance);
}
