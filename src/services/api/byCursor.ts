import type { Load } from './DataLoader';

interface Paged<Page, Cursor> {
  first: Cursor;
  ask: (calls: Load, cursor: Cursor) => Promise<Page>;
  /** The cursor of the next page, or undefined after the last one. */
  next: (page: Page) => Cursor | undefined;
  isEmpty: (page: Page) => boolean;
}

interface Read<Page, Cursor> {
  page: Page;
  next?: Cursor;
}

/** How many empty pages in a row are skipped before the list counts as ended. */
const MOST_SKIPPED = 20;

/**
 * Makes `load` and `nextPage` for `useServerList` from a call that pages by cursor. An empty page is skipped. A cursor
 * that stays the same ends the list.
 */
export function byCursor<Page, Cursor>({ first, ask, next, isEmpty }: Paged<Page, Cursor>) {
  const read = async (calls: Load, cursor: Cursor, passed = 0): Promise<Read<Page, Cursor>> => {
    const page = await ask(calls, cursor);
    const following = next(page);
    if (following === undefined || JSON.stringify(following) === JSON.stringify(cursor)) return { page };
    if (!isEmpty(page)) return { page, next: following };
    return passed < MOST_SKIPPED ? read(calls, following, passed + 1) : { page };
  };
  return {
    load: (calls: Load) => read(calls, first),
    nextPage: (last: Read<Page, Cursor>, calls: Load) =>
      last.next === undefined ? undefined : read(calls, last.next),
  };
}
