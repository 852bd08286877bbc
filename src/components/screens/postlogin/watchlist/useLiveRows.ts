import { useCallback, useRef } from 'react';
import { useStreaming } from '@/components/common/live/useStreaming';
import { useVisibleRows } from '@/components/common/live/useVisibleRows';
import { useWhileFocused } from '@/components/common/screen/focus';
import type { SymbolRecord } from '@/utils/symbols';
import { inlineCharts } from './InlineCharts';

export interface LiveRows {
  listProps: ReturnType<typeof useVisibleRows>;
  /** Subscribes to all rows, not only the visible ones. Returns the function that ends this. */
  takeAll(): () => void;
  /** Tests the connection to the price feed. */
  writeToSocket(): void;
}

/** Subscribes to the visible rows and loads their charts. */
export function useLiveRows(rows: readonly SymbolRecord[]): LiveRows {
  const { subscribeLevel1, writeToSocket } = useStreaming();
  const view = useRef({ visible: [] as readonly SymbolRecord[], focused: false }).current;

  const listProps = useVisibleRows(
    rows,
    (symbol) => symbol,
    (visible) => {
      view.visible = visible;
      if (view.focused) inlineCharts.ask(visible);
    },
  );
  useWhileFocused(
    useCallback(() => {
      view.focused = true;
      inlineCharts.ask(view.visible);
      return () => {
        view.focused = false;
        inlineCharts.ask([]);
      };
    }, [view]),
  );

  return {
    listProps,
    takeAll: () => {
      subscribeLevel1(rows);
      return () => subscribeLevel1([]);
    },
    writeToSocket,
  };
}
