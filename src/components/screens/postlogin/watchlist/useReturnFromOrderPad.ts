import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useParams } from '@/services/navigation';

/** Runs when the client returns from the order pad, but not from a quote. */
export function useReturnFromOrderPad(onReturn: () => void): void {
  const navigation = useNavigation();
  const { clearSearch } = useParams<'Watchlist'>();
  const latest = useLatest({ clearSearch, onReturn });
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        const { clearSearch, onReturn } = latest.current;
        if (clearSearch) onReturn();
      }),
    [navigation],
  );
}
