import { useMemo, useState } from 'react';

const STEP = 30;

/**
 * Renders a long list in steps as the client scrolls, and begins anew with another `round` of the list:
 * `<FlatList {...useRowsInSteps(rows, round)} />`.
 */
export function useRowsInSteps<Row>(rows: readonly Row[], round: number) {
  const [drawn, setDrawn] = useState({ round, count: STEP });
  const count = drawn.round === round ? drawn.count : STEP;
  return {
    data: useMemo(() => rows.slice(0, count), [rows, count]),
    onEndReachedThreshold: 0.2,
    // Also when all are drawn, or those that a later answer adds wouldn't be: a list reports each end only once.
    onEndReached: () => setDrawn({ round, count: count + STEP }),
  };
}
