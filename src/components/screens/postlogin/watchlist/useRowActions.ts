import { useEffect, useMemo, useRef } from 'react';
import { useLatest } from '@/components/common/base/useLatest';
import { usePrices } from '@/components/common/live/usePrices';
import { useStreaming } from '@/components/common/live/useStreaming';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { useScreen } from '@/components/common/screen/useScreen';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import { SCREEN_ID } from '@/constants/screens';
import { logAnalyticsEvent } from '@/platform/analytics';
import { goTo } from '@/services/navigation';
import { openOrderPad } from '@/services/openOrderPad';
import { openQuote } from '@/services/openQuote';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { eventNames, removeStreamingDataLevel1, type SymbolRecord } from '@/utils/symbols';
import type { RowActions } from './WatchlistRow';

/** The actions of a watchlist's row. `group` is undefined until its symbols have loaded. */
export function useRowActions(group: WatchlistGroup | undefined, rows: readonly SymbolRecord[]): RowActions {
  const { showToastMessage } = useScreen();
  const { subscribeLevel2 } = useStreaming();
  const { withPrices } = usePrices();
  const current = useLatest(group);
  const openRow = useRef({ symbolToken: '', close: () => {} });
  useOnBlur(() => {
    openRow.current.close();
    subscribeLevel2([]);
  });
  // The depth of a swiped row is closed when another list opens.
  const arrived = group !== undefined;
  useEffect(() => {
    if (arrived && rows.some(({ symbolToken }) => symbolToken === openRow.current.symbolToken)) return;
    openRow.current.close();
    subscribeLevel2([]);
  }, [arrived, rows, subscribeLevel2]);

  return useMemo(
    () => ({
      open: (symbol) => {
        openQuote(withPrices(symbol));
        logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_SYMBOL_CLICK, eventNames(symbol));
      },
      edit: () => {
        const list = current.current;
        if (!list) return;
        if (list.preDefined)
          showToastMessage(ALERT_MESSAGES.MODIFY_PREDEFINED_WATCHLIST, TOAST_MSG_MODES.ERROR);
        else goTo(SCREEN_ID.SYMBOL_ADD_DELETE, { watchlistName: list.watchlistName });
      },
      order: (symbol, orderAction) => {
        const symbolObj = removeStreamingDataLevel1(withPrices(symbol));
        openOrderPad({ mode: 'new', symbolObj, orderAction });
        logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_BUY_SELL_SWIPE, { ...eventNames(symbol), orderAction });
      },
      swiped: (symbol, close) => {
        const { symbolToken } = symbol;
        subscribeLevel2([symbol]);
        // The client may have closed the row, and opens it again.
        if (openRow.current.symbolToken !== symbolToken) openRow.current.close();
        openRow.current = { symbolToken, close };
      },
    }),
    [showToastMessage, subscribeLevel2, withPrices],
  );
}
