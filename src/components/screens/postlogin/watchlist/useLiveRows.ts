import { useCallback, useRef } from 'react';
import { useStreaming } from '@/components/common/live/useStreaming';
import { useVisibleRows } from '@/components/common/live/useVisibleRows';
import { useWhileFocused } from '@/components/common/screen/focus';
import type { SymbolRecord } from '@/utils/symbols';
import { inlineCharts } from './InlineCharts';

export interface LiveRows {
  listProps: ReturnType<typeof useVisibleRows>;
  /** Prices for all rows, also those out of sight, until the returned function is called. */
  takeAll(): () => void;
  /** Charts and prices of the visible rows once more. */
  renew(): void;
}

/** Takes prices and charts for the rows in view. */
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
    renew: () => {
      inlineCharts.clear();
      inlineCharts.ask(view.visible);
      writeToSocket();
    },
  };
}
