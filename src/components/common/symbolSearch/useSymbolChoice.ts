import { useState } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { type RecentSymbols, rememberSymbol } from '@/services/recentSymbols';
import { holdsSymbol, withoutSymbol } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';

interface ChoiceRules {
  /** The symbols before the client changes anything. */
  start: readonly SymbolRecord[];
  /** Why a symbol can't be taken, or let go; a text for the client. */
  refusal(symbols: readonly SymbolRecord[], symbol: SymbolRecord): string | undefined;
  /** Where symbols are remembered while results are on show; choosing a recent one doesn't reorder them. */
  remembered: RecentSymbols | undefined;
}

/** Symbols put together in a search: a press takes one that isn't chosen and lets go of one that is. */
export function useSymbolChoice({ start, refusal, remembered }: ChoiceRules) {
  const { showToastMessage } = useScreen();
  const [edited, setEdited] = useState<readonly SymbolRecord[]>();
  const symbols = edited ?? start;
  const isChosen = (symbol: SymbolRecord) => holdsSymbol(symbols, symbol);

  const toggle = (symbol: SymbolRecord) => {
    const chosen = isChosen(symbol);
    const refused = refusal(symbols, symbol);
    if (remembered && (chosen || !refused)) rememberSymbol(remembered, symbol);
    if (refused) showToastMessage(refused, TOAST_MSG_MODES.ERROR);
    else setEdited(chosen ? withoutSymbol(symbols, symbol) : [...symbols, symbol]);
  };
  return { symbols, isChosen, toggle };
}
