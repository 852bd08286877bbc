import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { type RecentSymbols, rememberSymbol } from '@/services/recentSymbols';
import { holdsSymbol, withoutSymbol } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';
import { useSymbolEdits } from './useSymbolEdits';

interface ChoiceRules {
  saved: readonly SymbolRecord[];
  listId?: number;
  /** Why a symbol can't be taken, or let go; a text for the client. */
  refusal(symbols: readonly SymbolRecord[], symbol: SymbolRecord): string | undefined;
  /** Where symbols are remembered while results are on show; choosing a recent one doesn't reorder them. */
  remembered: RecentSymbols | undefined;
}

/** Symbols put together in a search: a press takes one that isn't chosen and lets go of one that is. */
export function useSymbolChoice({ saved, listId, refusal, remembered }: ChoiceRules) {
  const { showToastMessage } = useScreen();
  const { symbols, changed, change } = useSymbolEdits(saved, listId);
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
