import { useEffect, useSyncExternalStore } from 'react';
import type { KnownRows, RowState } from '@/services/api/KnownRows';

/**
 * The newest copy of the row that a sheet or a page was opened for. Its buttons are disabled unless the state is
 * `current`, or not `isOpenTo` what they do. It is loaded again unless its list is fresh.
 */
export function useRow<Row>(known: KnownRows<Row>, opened: Row): { row: Row; state: RowState } {
  const row = useSyncExternalStore(known.subscribe, () => known.newest(opened));
  const state = useSyncExternalStore(known.subscribe, () => known.stateOf(opened));
  // Once: after a failure the buttons work again, and what they begin makes the next try.
  useEffect(() => void known.catchUp(known.seen(opened)), [known, opened]);
  const isGone = state === 'gone';
  useEffect(() => {
    if (isGone) known.lookElsewhere(opened);
  }, [isGone, known, opened]);
  return { row, state };
}
