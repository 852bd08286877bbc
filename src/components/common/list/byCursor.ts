import type { Load } from '@/components/common/load/DataLoader';

interface Paged<Page, Cursor> {
  first: Cursor;
  ask: (calls: Load, cursor: Cursor) => Promise<Page>;
  /** Where the next page begins; undefined after the last. */
  next: (page: Page) => Cursor | undefined;
  isEmpty: (page: Page) => boolean;
}

interface Read<Page, Cursor> {
  page: Page;
  next?: Cursor;
}

/** A server whose cursor moves for ever would be asked for ever. */
const MOST_PASSED = 20;

/**
 * How `useServerList` reads pages that tell where the next begins. One without rows isn't the end and is passed over;
 * a cursor that doesn't move is, and so is a long row of empty pages.
 */
export function byCursor<Page, Cursor>({ first, ask, next, isEmpty }: Paged<Page, Cursor>) {
  const read = async (calls: Load, cursor: Cursor, passed = 0): Promise<Read<Page, Cursor>> => {
    const page = await ask(calls, cursor);
    const following = next(page);
    if (following === undefined || JSON.stringify(following) === JSON.stringify(cursor)) return { page };
    if (!isEmpty(page)) return { page, next: following };
    return passed < MOST_PASSED ? read(calls, following, passed + 1) : { page };
  };
  return {
    load: (calls: Load) => read(calls, first),
    nextPage: (last: Read<Page, Cursor>, calls: Load) =>
      last.next === undefined ? undefined : read(calls, last.next),
  };
}
