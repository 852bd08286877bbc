import { useCallback } from 'react';
import { useWhileFocused } from '@/components/common/screen/focus';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack } from '@/services/navigation';
import { loadRecentSymbols, type RecentSymbols, rememberSymbol } from '@/services/recentSymbols';
import { useAppSelector } from '@/store/rootStore';
import type { SymbolRecord } from '@/utils/symbols';
import { SymbolResultRow } from './SymbolResultRow';
import { SymbolSearchBar } from './SymbolSearchBar';
import { SymbolSearchList } from './SymbolSearchList';
import { useSymbolSearch } from './useSymbolSearch';

interface SymbolPickerProps {
  placeholder?: string;
  /** Where picked symbols are stored. Picking a recent one doesn't reorder them. */
  recents: RecentSymbols;
  /** Filters the server's matches. */
  offers?: (symbol: SymbolRecord) => boolean;
  /** The second line of a row. Default: `symDetails2`. */
  detailsOf?: (symbol: SymbolRecord) => string;
  onPick: (symbol: SymbolRecord) => void;
}

/** A screen for picking one symbol. */
export function SymbolPicker({ placeholder, recents, offers, detailsOf, onPick }: SymbolPickerProps) {
  const search = useSymbolSearch(offers);
  const recent = useAppSelector(recents.read);
  useWhileFocused(useCallback(() => loadRecentSymbols(recents), [recents]));
  const showsRecent = search.state === 'idle';

  const pick = (symbol: SymbolRecord) => {
    dismissKeyboard();
    if (!showsRecent) rememberSymbol(recents, symbol);
    onPick(symbol);
  };
  const cancel = () => {
    dismissKeyboard();
    goBack();
  };
  return (
    <>
      <SymbolSearchBar
        placeholder={placeholder}
        text={search.text}
        onChangeText={search.type}
        onClear={() => search.type('')}
        action={{ label: 'Cancel', onPress: cancel }}
      />
      <SymbolSearchList
        search={search}
        recent={recent}
        renderRow={(symbol) => (
          <SymbolResultRow symbol={symbol} details={detailsOf?.(symbol)} onPress={() => pick(symbol)} />
        )}
      />
    </>
  );
}
