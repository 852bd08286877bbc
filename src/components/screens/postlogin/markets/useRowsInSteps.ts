import { useMemo, useState } from 'react';

const STEP = 30;

/** Renders a long list in steps as the client scrolls: `<FlatList {...useRowsInSteps(rows)} />`. */
export function useRowsInSteps<Row>(rows: readonly Row[]) {
  const [drawn, setDrawn] = useState({ of: rows, count: STEP });
  const count = drawn.of === rows ? drawn.count : STEP;
  return {
    data: useMemo(() => rows.slice(0, count), [rows, count]),
    onEndReachedThreshold: 0.2,
    onEndReached: () => {
      if (count < rows.length) setDrawn({ of: rows, count: count + STEP });
    },
  };
}
