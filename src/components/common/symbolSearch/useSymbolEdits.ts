import { useMemo, useState } from 'react';
import { withSymbolEdits } from '@/services/watchlists/watchlistRules';
import { compareSymbols, type SymbolRecord } from '@/utils/symbols';

interface Edits {
  listKey: string | undefined;
  before: readonly SymbolRecord[];
  after: readonly SymbolRecord[];
}

/**
 * The saved symbols with the client's unsaved changes, which are applied again if the saved ones change. Reset for
 * another list.
 */
export function useSymbolEdits(saved: readonly SymbolRecord[], listKey?: string) {
  const [edits, setEdits] = useState<Edits>();
  const symbols = useMemo(
    () => (edits && edits.listKey === listKey ? withSymbolEdits(saved, edits.before, edits.after) : saved),
    [saved, listKey, edits],
  );
  return {
    symbols,
    changed: !compareSymbols(symbols, saved),
    change: (after: readonly SymbolRecord[]) => setEdits({ listKey, before: saved, after }),
  };
}
