import { useMemo, useState } from 'react';
import { withSymbolEdits } from '@/services/watchlists/watchlistRules';
import { compareSymbols, type SymbolRecord } from '@/utils/symbols';

interface Edits {
  listId: number | undefined;
  before: readonly SymbolRecord[];
  after: readonly SymbolRecord[];
}

/**
 * The saved symbols with what the client has changed and not saved yet. Whatever else happens to the saved ones
 * meanwhile is shown as well. Another list begins without changes.
 */
export function useSymbolEdits(saved: readonly SymbolRecord[], listId?: number) {
  const [edits, setEdits] = useState<Edits>();
  const symbols = useMemo(
    () => (edits && edits.listId === listId ? withSymbolEdits(saved, edits.before, edits.after) : saved),
    [saved, listId, edits],
  );
  return {
    symbols,
    changed: !compareSymbols(symbols, saved),
    change: (after: readonly SymbolRecord[]) => setEdits({ listId, before: saved, after }),
  };
}
