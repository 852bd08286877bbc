import { useEffect, useState } from 'react';
import { withoutSymbol } from '@/services/watchlists/watchlistRules';
import { compareSymbols, type SymbolRecord } from '@/utils/symbols';

/** How long a removal can be undone. */
const UNDO_TIME = 3000;

/** The symbols while the client moves and removes them. */
export function useSymbolOrder(saved: readonly SymbolRecord[]) {
  const [edited, setSymbols] = useState<readonly SymbolRecord[]>();
  const symbols = edited ?? saved;
  const [removed, setRemoved] = useState<{ symbol: SymbolRecord; position: number }>();

  useEffect(() => {
    if (!removed) return;
    const timer = setTimeout(() => setRemoved(undefined), UNDO_TIME);
    return () => clearTimeout(timer);
  }, [removed]);

  return {
    symbols,
    setSymbols,
    changed: !compareSymbols(symbols, saved),
    /** The latest removal, as long as it can be undone. */
    removed: removed?.symbol,
    remove: (symbol: SymbolRecord) => {
      setRemoved({ symbol, position: symbols.indexOf(symbol) });
      setSymbols(withoutSymbol(symbols, symbol));
    },
    /** The symbol returns to its place, whatever stands around it by now. */
    undo: () => {
      if (!removed) return;
      const { symbol, position } = removed;
      setSymbols([...symbols.slice(0, position), symbol, ...symbols.slice(position)]);
      setRemoved(undefined);
    },
  };
}
