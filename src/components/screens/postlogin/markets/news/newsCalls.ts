import { URL_PATHS } from '@/constants/urlPaths';
import { serverCall } from '@/services/api/serverCall';
import { NEWS_PAGE, type NewsCursor, type NewsItem, type NewsPage } from '@/utils/news';

/** An empty object requests the first page. */
export const getNewsRequest = serverCall<{ paginationObj: NewsCursor; category: string }, NewsPage>(
  URL_PATHS.MARKET_NEWS,
  NEWS_PAGE,
);

export const searchNews = serverCall<{ searchString: string; category: string }, { newsArray: NewsItem[] }>(
  URL_PATHS.SEARCH_NEWS,
  { needs: { newsArray: [{}] } },
);
