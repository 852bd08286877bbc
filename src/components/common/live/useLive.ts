import { useCallback, useRef, useSyncExternalStore } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from '@/components/common/screen/focus';
import type { StreamedSymbol } from '@/services/streaming/manager';
import { type LiveValues, priceTable } from '@/services/streaming/priceTable';
import { keyOf } from '@/services/streaming/ScreenPrices';
import { sameValue } from './sameValue';
import { usePrices } from './usePrices';

/**
 * Selects something from a symbol's live prices. The component renders again only when the selected value differs, so
 * call it in the smallest component that shows it. It doesn't subscribe to the symbol: see `useSubscription`.
 *
 *   const high = useLive(symbol, (live) => live.HIGH_PRICE);
 */
export function useLive<Value>(
  symbol: StreamedSymbol | undefined,
  select: (live: LiveValues) => Value,
): Value {
  const key = keyOf(symbol);
  const prices = usePrices();
  const check = useRef(() => {});
  const subscribe = useCallback((listener: () => void) => {
    check.current = listener;
    return () => {};
  }, []);
  const last = useRef<{ value: Value }>(undefined);
  const read = () => {
    const value = select(prices.values(key));
    if (!last.current || !sameValue(last.current.value, value)) last.current = { value };
    return last.current.value;
  };
  const value = useSyncExternalStore(subscribe, read, read);
  // A hidden page doesn't render for prices that others have subscribed. It catches up when it is shown.
  useWhileFocused(
    useCallback(() => {
      check.current();
      return priceTable.watch(key, () => check.current());
    }, [key]),
  );
  return value;
}

type OnTick = (live: LiveValues) => void;

/**
 * Calls `onTick` without rendering: first with the known prices, then at most once a frame while the screen has focus.
 */
export function useOnTick(symbol: StreamedSymbol | undefined, onTick: OnTick): void {
  useWhileFocused(useTickEffect(symbol, onTick));
}

/** The effect behind `useOnTick`, for a component that needs the ticks on a hidden page too. */
export function useTickEffect(symbol: StreamedSymbol | undefined, onTick: OnTick): () => () => void {
  const key = keyOf(symbol);
  const latest = useLatest(onTick);
  return useCallback(() => priceTable.follow(key, (live) => latest.current(live)), [key]);
}
