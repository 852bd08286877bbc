import { useEffect, useState } from 'react';
import { useSymbolEdits } from '@/components/common/symbolSearch/useSymbolEdits';
import { withoutSymbol } from '@/services/watchlists/watchlistRules';
import type { SymbolRecord } from '@/utils/symbols';

/** Milliseconds for which a removal can be undone. */
const UNDO_TIME = 3000;

/** The symbols while the client moves and removes them. */
export function useSymbolOrder(saved: readonly SymbolRecord[], listKey: string | undefined) {
  const { symbols, changed, change } = useSymbolEdits(saved, listKey);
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
    /** The last removed symbol, while that can be undone. */
    removed: removed?.symbol,
    remove: (symbol: SymbolRecord) => {
      setRemoved({ symbol, position: symbols.indexOf(symbol) });
      change(withoutSymbol(symbols, symbol));
    },
    /** Puts the symbol back at its old position. */
    undo: () => {
      if (!removed) return;
      const { symbol, position } = removed;
      change([...symbols.slice(0, position), symbol, ...symbols.slice(position)]);
      setRemoved(undefined);
    },
  };
}
