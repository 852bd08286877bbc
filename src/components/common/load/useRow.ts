import { useEffect, useSyncExternalStore } from 'react';
import type { KnownRows, RowState } from './KnownRows';

/**
 * The newest copy of the row that a sheet or a page was opened for. Its buttons are disabled unless the state is
 * `current`. An outdated row is loaded again.
 */
export function useRow<Row>(known: KnownRows<Row>, opened: Row): { row: Row; state: RowState } {
  const row = useSyncExternalStore(known.subscribe, () => known.newest(opened));
  const state = useSyncExternalStore(known.subscribe, () => known.stateOf(opened));
  useEffect(() => {
    if (state === 'outdated') void known.catchUp(known.seen(opened));
  }, [state, known, opened]);
  return { row, state };
}
