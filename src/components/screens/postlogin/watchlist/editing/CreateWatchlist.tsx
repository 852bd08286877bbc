import { useEffect, useState } from 'react';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { SymbolResultRow } from '@/components/common/symbolSearch/SymbolResultRow';
import { SymbolSearchBar } from '@/components/common/symbolSearch/SymbolSearchBar';
import { SymbolSearchList } from '@/components/common/symbolSearch/SymbolSearchList';
import { useSymbolChoice } from '@/components/common/symbolSearch/useSymbolChoice';
import { useSymbolSearch } from '@/components/common/symbolSearch/useSymbolSearch';
import { goBack } from '@/services/navigation';
import type { FoundSymbol } from '@/services/watchlists/watchlistCalls';
import { WATCHLIST_RECENTS } from '@/services/watchlists/watchlistRecents';
import { whyNotToggle } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';
import { useWatchlistCreation } from './useWatchlistCreation';
import { WatchlistNameForm } from './WatchlistNameForm';

const NO_SYMBOLS: readonly SymbolRecord[] = [];
/** "Done" is where "Add" was, and a double tap must not create an empty list. */
const SETTLING_TIME = 500;

/** A new watchlist: first its name, then its symbols. */
function CreateWatchlist() {
  /** Empty until the client has entered a valid name. */
  const [name, setName] = useState('');
  const [settledName, setSettledName] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setSettledName(name), SETTLING_TIME);
    return () => clearTimeout(timer);
  }, [name]);
  const search = useSymbolSearch();
  const { symbols, isChosen, toggle } = useSymbolChoice({
    saved: NO_SYMBOLS,
    refusal: whyNotToggle,
    remembered: WATCHLIST_RECENTS,
  });
  const { create, failed } = useWatchlistCreation(() => {
    setName('');
    search.type('');
  });
  const finish = () => create(name, symbols.map(withoutSearchTexts));
  useBackKey(() => (name && !failed ? finish() : goBack()));

  if (!name) return <WatchlistNameForm onName={setName} />;
  return (
    <>
      <SymbolSearchBar
        text={search.text}
        onChangeText={search.type}
        action={{ label: 'Done', onPress: finish, disabled: name !== settledName }}
        // Without a connection there would be no way out: an iPhone has no back key.
        onCancel={failed ? goBack : undefined}
      />
      <SymbolSearchList
        search={search}
        invitation="Search and add symbols to your new watchlist"
        nothingFound="No Search results found for "
        renderRow={(symbol) => (
          <SymbolResultRow
            symbol={symbol}
            choice={{ chosen: isChosen(symbol), onPress: () => toggle(symbol) }}
          />
        )}
      />
    </>
  );
}

export const CreateWatchlistScreen = screen(CreateWatchlist);

function withoutSearchTexts(found: SymbolRecord): SymbolRecord {
  const { dispSymbol: _, dispSymDetails: __, ...symbol } = found as Partial<FoundSymbol> & SymbolRecord;
  return symbol;
}
