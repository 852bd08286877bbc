import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useParams } from '@/services/navigation';
import { orderBookOpenings } from '@/services/openOrderBook';

/** Runs when the client returns from an order or the order book, but not from a quote. */
export function useReturnFromOrderPad(onReturn: () => void): void {
  const navigation = useNavigation();
  const { clearSearch } = useParams<'Watchlist'>();
  const [openingsBefore] = useState(orderBookOpenings);
  const latest = useLatest({ clearSearch, onReturn });
  useEffect(
    () =>
      navigation.addListener('focus', () => {
        const { clearSearch, onReturn } = latest.current;
        if (clearSearch || orderBookOpenings() > openingsBefore) onReturn();
      }),
    [navigation, openingsBefore],
  );
}
