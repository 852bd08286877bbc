import { useEffect, useState, useSyncExternalStore } from 'react';
import { useScreen } from '@/components/common/screen/useScreen';
import { TOAST_MSG_MODES } from '@/constants/codes';
import { ALERT_MESSAGES } from '@/constants/messages';
import type { SymbolRecord } from '@/utils/symbols';
import { type SearchView, SymbolSearch } from './SymbolSearch';

export interface SymbolSearchState extends SearchView {
  type(text: string): void;
  retry(): void;
}

/** A search for symbols by name. */
export function useSymbolSearch(offers?: (symbol: SymbolRecord) => boolean): SymbolSearchState {
  const { showToastMessage } = useScreen();
  const [search] = useState(
    () =>
      new SymbolSearch(() => showToastMessage(ALERT_MESSAGES.NETWORK_ERROR_2, TOAST_MSG_MODES.ERROR), offers),
  );
  // Ignores an answer that arrives after unmounting.
  useEffect(() => () => search.type(''), [search]);
  const view = useSyncExternalStore(search.subscribe, search.getSnapshot, search.getSnapshot);
  return { ...view, type: search.type, retry: search.retry };
}
