import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { SymbolResultRow } from '@/components/common/symbolSearch/SymbolResultRow';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { SymbolSearchList } from '@/components/common/symbolSearch/SymbolSearchList';
import { useSymbolChoice } from '@/components/common/symbolSearch/useSymbolChoice';
import { useSymbolSearch } from '@/components/common/symbolSearch/useSymbolSearch';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import { openQuote } from '@/services/openQuote';
import { rememberSymbol } from '@/services/recentSymbols';
import { editedSymbols, saveSymbols } from '@/services/watchlists/saveSymbols';
import { WATCHLIST_RECENTS } from '@/services/watchlists/watchlistRecents';
import { whyNotToggle } from '@/services/watchlists/watchlistRules';
import { useAppSelector } from '@/store/rootStore';
import type { WatchlistGroup } from '@/store/watchlistStore';
import { eventNames, type SymbolRecord } from '@/utils/symbols';
import { useReturnFromOrders } from './useReturnFromOrders';

interface WatchlistSearchProps {
  /** Undefined until its symbols have loaded, because saving replaces all of them. */
  group: WatchlistGroup | undefined;
  saved: readonly SymbolRecord[];
  onClose: () => void;
}

/**
 * The search for adding symbols to the open watchlist or removing them. Changes are only sent when the client saves.
 */
export function WatchlistSearch({ group, saved, onClose }: WatchlistSearchProps) {
  const { showAlertBox } = useScreen();
  const { send, busy } = useWrite(saveSymbols);
  const search = useSymbolSearch();
  const recent = useAppSelector(WATCHLIST_RECENTS.read);
  const remembered = search.state === 'idle' ? undefined : WATCHLIST_RECENTS;
  const { symbols, changed, isChosen, toggle } = useSymbolChoice({
    saved,
    listKey: group?.key,
    refusal: (chosen, symbol) => whyNotToggle(chosen, symbol, group),
    remembered,
  });

  const finish = () => {
    if (!group || !changed) {
      onClose();
      return;
    }
    send(editedSymbols(group, saved, symbols), {
      name: group.watchlistName,
      onDone: onClose,
      onFailure: onClose,
    });
  };
  useBackKey(() => {
    if (busy) return;
    if (!changed) onClose();
    else
      showAlertBox({
        text: 'Do you want to save changes?',
        button: 'SAVE',
        onPress: finish,
        onCancel: onClose,
      });
  });
  useReturnFromOrders(finish);

  const open = (symbol: SymbolRecord) => {
    if (remembered) rememberSymbol(remembered, symbol);
    dismissKeyboard();
    openQuote(symbol);
    logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_SEARCH_SYMBOL_CLICK, eventNames(symbol));
  };

  return (
    <>
      <SymbolSearchBar
        text={search.text}
        onChangeText={search.type}
        action={{ label: changed ? 'Done' : 'Cancel', onPress: finish }}
      />
      <SymbolSearchList
        search={search}
        recent={recent.length > 0 ? recent : undefined}
        renderRow={(symbol) => (
          <SymbolResultRow
            symbol={symbol}
            onPress={() => open(symbol)}
            choice={{ chosen: isChosen(symbol), onPress: group && (() => toggle(symbol)) }}
          />
        )}
      />
    </>
  );
}
