import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { turnsToOrders } from '@/services/openOrderBook';

/** Runs when the client returns from an order or the order book, but not from a quote alone. */
export function useReturnFromOrders(onReturn: () => void): void {
  const navigation = useNavigation();
  const [turnsBefore] = useState(turnsToOrders);
  const latest = useLatest(onReturn);
  useEffect(
    () => navigation.addListener('focus', () => turnsToOrders() > turnsBefore && latest.current()),
    [navigation, turnsBefore],
  );
}
