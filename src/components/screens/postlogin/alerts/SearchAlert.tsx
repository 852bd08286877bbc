import { useEffect } from 'react';
import { screen } from '@/components/common/screen/screen';
import { SymbolResultRow } from '@/components/common/symbolSearch/SymbolResultRow';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { SymbolSearchList } from '@/components/common/symbolSearch/SymbolSearchList';
import { useSymbolSearch } from '@/components/common/symbolSearch/useSymbolSearch';
import { dismissKeyboard } from '@/platform/keyboard';
import { goBack } from '@/services/navigation';
import { openAlertForm } from '@/services/openAlertForm';
import { loadRecentSymbols, rememberSymbol } from '@/services/recentSymbols';
import { useAppSelector } from '@/store/rootStore';
import type { SymbolRecord } from '@/utils/symbols';
import { ALERT_RECENTS } from './alertRecents';

/** Finds the symbol for a new alert. It stays below the form, so that the next alert can follow. */
function SearchAlert() {
  const search = useSymbolSearch();
  const recent = useAppSelector(ALERT_RECENTS.read);
  useEffect(() => void loadRecentSymbols(ALERT_RECENTS), []);

  const pick = (symbol: SymbolRecord) => {
    dismissKeyboard();
    if (search.state !== 'idle') rememberSymbol(ALERT_RECENTS, symbol);
    openAlertForm(symbol);
  };
  const cancel = () => {
    dismissKeyboard();
    goBack();
  };
  return (
    <>
      <SymbolSearchBar
        text={search.text}
        onChangeText={search.type}
        action={{ label: 'Cancel', onPress: cancel }}
      />
      <SymbolSearchList
        search={search}
        recent={recent}
        renderRow={(symbol) => <SymbolResultRow symbol={symbol} onPress={() => pick(symbol)} />}
      />
    </>
  );
}

export const SearchAlertScreen = screen(SearchAlert);
