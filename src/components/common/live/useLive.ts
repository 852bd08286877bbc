import { useCallback, useRef, useSyncExternalStore } from 'react';
import { usePageShown, useWhileFocused } from '@/components/common/screen/focus';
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
  const shown = usePageShown();
  const subscribe = useCallback(
    (redraw: () => void) => (shown ? priceTable.watch(key, redraw) : () => {}),
    [key, shown],
  );
  const last = useRef<{ value: Value }>(undefined);
  const read = () => {
    const value = select(priceTable.values(key));
    if (!last.current || !sameValue(last.current.value, value)) last.current = { value };
    return last.current.value;
  };
  return useSyncExternalStore(subscribe, read, read);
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
