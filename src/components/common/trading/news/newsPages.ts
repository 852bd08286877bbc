import { byCursor } from '@/services/api/byCursor';
import type { Load } from '@/services/api/DataLoader';
import { type NewsCursor, type NewsPage, nextCursor } from '@/utils/news';

/** Loads a list of news by pages. */
export const newsPages = (
  first: NewsCursor,
  ask: (calls: Load, paginationObj: NewsCursor) => Promise<NewsPage>,
) => byCursor({ first, ask, next: nextCursor, isEmpty: ({ newsArray }) => newsArray.length === 0 });
