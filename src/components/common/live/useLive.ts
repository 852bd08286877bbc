import { useCallback, useRef, useSyncExternalStore } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { useWhileFocused } from '@/components/common/screen/focus';
import type { StreamedSymbol } from '@/services/streaming/manager';
import { type LiveValues, priceTable } from '@/services/streaming/priceTable';
import { keyOf } from '@/services/streaming/ScreenPrices';
import { sameValue } from './sameValue';
import { usePrices } from './usePrices';

/**
 * Something of what the feed says of a symbol, or has said last on this screen. The caller is drawn again only when
 * the selected value, text, list or record differs, so call it in the text that shows it. It subscribes nothing: see
 * `useSubscription`.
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
  // A hidden page isn't drawn for prices that its neighbours take; it catches up when it is shown.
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
 * For what follows a symbol without drawing: told while in focus, once a frame at most, and at first of what the feed
 * has said before.
 */
export function useOnTick(symbol: StreamedSymbol | undefined, onTick: OnTick): void {
  useWhileFocused(useFollowing(symbol, onTick));
}

/** The same as an effect, for what needs its ticks on a hidden page too. */
export function useFollowing(symbol: StreamedSymbol | undefined, onTick: OnTick): () => () => void {
  const key = keyOf(symbol);
  const latest = useLatest(onTick);
  return useCallback(() => priceTable.follow(key, (live) => latest.current(live)), [key]);
}
