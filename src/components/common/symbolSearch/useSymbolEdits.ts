import { useMemo, useState } from 'react';
import { withSymbolEdits } from '@/services/watchlists/watchlistRules';
import { compareSymbols, type SymbolRecord } from '@/utils/symbols';

interface Edits {
  listId: number | undefined;
  before: readonly SymbolRecord[];
  after: readonly SymbolRecord[];
}

/**
 * The saved symbols with the client's unsaved changes, which are applied again if the saved ones change. Reset for
 * another list.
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
