/*
 * Declares the two news requests, one for the pages of a category and one for a text search, each
 * typed by its parameters and its answer.
 */
import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import { NEWS_PAGE, type NewsCursor, type NewsItem, type NewsPage } from '@/utils/news';

export type NewsTopic =
  'All' | 'Result' | 'Block Deals' | 'Equity' | 'Commentary' | 'Global' | 'Fixed Income' | 'Commodities';

/** An empty object requests the first page. */
export const getNewsRequest = serverCall<{ paginationObj: NewsCursor; category: NewsTopic }, NewsPage>(
  URL_PATHS.MARKET_NEWS,
  NEWS_PAGE,
);

/**
 * The search results read the length of newsArray without a check, so it has to be there.
 */
export const searchNews = serverCall<
  { searchString: string; category: NewsTopic },
  { newsArray: NewsItem[] }
>(URL_PATHS.SEARCH_NEWS, { needs: { newsArray: [{}] } });
