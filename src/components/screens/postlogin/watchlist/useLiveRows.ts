import { useCallback, useEffect, useMemo, useRef } from 'react';
import { useStreaming } from '@/components/common/live/useStreaming';
import type { SymbolRecord } from '@/utils/symbols';
import { inlineCharts } from './InlineCharts';
import { visibleRows } from './visibleRows';

/** A finger that flicks through the list asks for nothing until it slows down. */
const SETTLE = 120;

export interface LiveRows {
  scrolledTo(offset: number): void;
  resizedTo(height: number): void;
  /** Prices for all rows, also those out of sight, until the returned function is called. */
  takeAll(): () => void;
  /** Charts and prices of the visible rows once more. */
  renew(): void;
}

/** Takes prices and charts for the rows in view. */
export function useLiveRows(rows: readonly SymbolRecord[]): LiveRows {
  const { subscribeLevel1, writeToSocket } = useStreaming();
  const view = useRef({ rows, offset: 0, height: 0, all: false }).current;
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);

  const subscribe = useCallback(() => {
    clearTimeout(timer.current);
    timer.current = undefined;
    const [first, last] = visibleRows(view.offset, view.height, view.rows.length);
    const visible = view.rows.slice(first, last + 1);
    subscribeLevel1(view.all ? view.rows : visible);
    inlineCharts.ask(visible);
  }, [view, subscribeLevel1]);

  useEffect(() => {
    view.rows = rows;
    subscribe();
  }, [view, rows, subscribe]);
  useEffect(() => () => clearTimeout(timer.current), []);

  return useMemo(() => {
    const setAll = (all: boolean) => {
      view.all = all;
      subscribe();
    };
    return {
      scrolledTo: (offset) => {
        view.offset = offset;
        timer.current ??= setTimeout(subscribe, SETTLE);
      },
      resizedTo: (height) => {
        view.height = height;
        subscribe();
      },
      takeAll: () => {
        setAll(true);
        return () => setAll(false);
      },
      renew: () => {
        inlineCharts.clear();
        writeToSocket();
        subscribe();
      },
    };
  }, [view, subscribe, writeToSocket]);
}
