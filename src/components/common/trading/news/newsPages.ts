import { byCursor } from '@/components/common/list/byCursor';
import type { Load } from '@/components/common/load/DataLoader';
import { type NewsCursor, type NewsPage, nextCursor } from '@/utils/news';

/** Loads a list of news by pages. */
export const newsPages = (
  first: NewsCursor,
  ask: (calls: Load, paginationObj: NewsCursor) => Promise<NewsPage>,
) => byCursor({ first, ask, next: nextCursor, isEmpty: ({ newsArray }) => newsArray.length === 0 });
