import { useEffect, useState } from 'react';
import { useSymbolEdits } from '@/components/common/symbolSearch/useSymbolEdits';
import { withoutSymbol } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';

/** How long a removal can be undone. */
const UNDO_TIME = 3000;

/** The symbols while the client moves and removes them. */
export function useSymbolOrder(saved: readonly SymbolRecord[], listId: number) {
  const { symbols, changed, change } = useSymbolEdits(saved, listId);
  const [removed, setRemoved] = useState<{ symbol: SymbolRecord; position: number }>();

  useEffect(() => {
    if (!removed) return;
    const timer = setTimeout(() => setRemoved(undefined), UNDO_TIME);
    return () => clearTimeout(timer);
  }, [removed]);

  return {
    symbols,
    changed,
    change,
    /** The latest removal, as long as it can be undone. */
    removed: removed?.symbol,
    remove: (symbol: SymbolRecord) => {
      setRemoved({ symbol, position: symbols.indexOf(symbol) });
      change(withoutSymbol(symbols, symbol));
    },
    /** The symbol returns to its place, whatever stands around it by now. */
    undo: () => {
      if (!removed) return;
      const { symbol, position } = removed;
      change([...symbols.slice(0, position), symbol, ...symbols.slice(position)]);
      setRemoved(undefined);
    },
  };
}
