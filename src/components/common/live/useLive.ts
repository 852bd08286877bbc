import { useCallback, useRef, useSyncExternalStore } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import type { StreamedSymbol } from '@/services/streaming/manager';
import { type LiveValues, priceTable } from '@/services/streaming/priceTable';
import { symbolKey } from '@/utils/symbols';
import { sameValue } from './sameValue';

const keyOf = (symbol: StreamedSymbol | undefined) =>
  symbol?.streamInfo ? symbolKey(symbol.streamInfo) : '';

/**
 * Something of what the feed knows of a symbol. The caller is drawn again only when the selected value, text, list
 * or record differs, so call it in the text that shows it. It subscribes nothing: see `useSubscription`.
 *
 *   const high = useLive(symbol, (live) => live.HIGH_PRICE);
 */
export function useLive<Value>(
  symbol: StreamedSymbol | undefined,
  select: (live: LiveValues) => Value,
): Value {
  const key = keyOf(symbol);
  const check = useRef(() => {});
  const subscribe = useCallback((listener: () => void) => {
    check.current = listener;
    return () => {};
  }, []);
  const last = useRef<{ value: Value }>(undefined);
  const read = () => {
    const value = select(priceTable.values(key));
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

/** For what follows a symbol without drawing, such as a chart's page: told once a frame at most, while in focus. */
export function useOnTick(symbol: StreamedSymbol | undefined, onTick: (live: LiveValues) => void): void {
  const key = keyOf(symbol);
  const latest = useRef(onTick);
  latest.current = onTick;
  useWhileFocused(
    useCallback(() => priceTable.watch(key, () => latest.current(priceTable.values(key))), [key]),
  );
}
