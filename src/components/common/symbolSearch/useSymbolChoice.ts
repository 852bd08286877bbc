import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { type RecentSymbols, rememberSymbol } from '@/services/recentSymbols';
import { holdsSymbol, withoutSymbol } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';
import { useSymbolEdits } from './useSymbolEdits';

interface ChoiceRules {
  saved: readonly SymbolRecord[];
  listKey?: string | undefined;
  /** Why a symbol can't be added or removed: a message, or undefined. */
  refusal(symbols: readonly SymbolRecord[], symbol: SymbolRecord): string | undefined;
  /** Where symbols that are chosen from the results are stored as recent. */
  remembered: RecentSymbols | undefined;
}

/** For a search in which the client picks several symbols: a press adds one or removes it again. */
export function useSymbolChoice({ saved, listKey, refusal, remembered }: ChoiceRules) {
  const { showToastMessage } = useScreen();
  const { symbols, changed, change } = useSymbolEdits(saved, listKey);
  const isChosen = (symbol: SymbolRecord) => holdsSymbol(symbols, symbol);

  const toggle = (symbol: SymbolRecord) => {
    const chosen = isChosen(symbol);
    const refused = refusal(symbols, symbol);
    if (remembered && (chosen || !refused)) rememberSymbol(remembered, symbol);
    if (refused) showToastMessage(refused, TOAST_MSG_MODES.ERROR);
    else change(chosen ? withoutSymbol(symbols, symbol) : [...symbols, symbol]);
  };
  return { symbols, changed, isChosen, toggle };
}
