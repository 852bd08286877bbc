import type { SymbolRecord } from './symbols';

export interface NewsItem {
  description: string;
  time: string;
  category?: string;
  /** The text "true" when `title` is to be shown. */
  hasTitle?: string;
  /** The text "true" when the title leads to the quote of `symObj`. */
  isClickable?: string;
  title?: string;
  symObj?: SymbolRecord;
}

export interface NewsGroup {
  date: string;
  news: NewsItem[];
}

/** The server's own; it is sent back as it came. */
export type NewsCursor = string | object;

export interface NewsPage {
  newsArray: NewsGroup[];
  paginationObj?: NewsCursor | null;
}

/** What a page of news must hold. */
export const NEWS_PAGE = { needs: { newsArray: [{ news: [{}] }] } } as const;

/** The cursor of the next page. An empty one would load the first page again, so it counts as the end. */
export function nextCursor({ paginationObj }: NewsPage): NewsCursor | undefined {
  return paginationObj && (typeof paginationObj !== 'object' || Object.keys(paginationObj).length > 0)
    ? paginationObj
    : undefined;
}

/** Appends a page. If a day continues on it, its two parts become one group. */
export function joinNews(shown: readonly NewsGroup[], page: readonly NewsGroup[]): NewsGroup[] {
  const last = shown.at(-1);
  const [first, ...later] = page;
  if (!last || last.date !== first?.date) return [...shown, ...page];
  return [...shown.slice(0, -1), { date: last.date, news: [...last.news, ...first.news] }, ...later];
}

export interface NewsRow {
  item: NewsItem;
  date: string;
  opensDay: boolean;
}

/** The days of a news list as the rows of a list on screen. */
export function changeToNewsData(days: readonly NewsGroup[]): NewsRow[] {
  return days.flatMap(({ date, news }) => news.map((item, place) => ({ item, date, opensDay: place === 0 })));
}
