import { groupBy } from '@sandbox/books/groupBy';
import { dayText } from '@sandbox/market/calendar';
import { refuse } from '@sandbox/refusal';
import { ERROR_INFOID } from '@/constants/codes';
import type { NewsCursor, NewsPage } from '@/utils/news';
import type { Story } from './stories';

const PAGE = 15;

const cursorAt = (place: number) => ({ mark: Buffer.from(String(place)).toString('base64') });

function placeOf(cursor: NewsCursor): number {
  const { mark } = Object(cursor) as { mark?: unknown };
  return Number(Buffer.from(String(mark ?? ''), 'base64').toString()) || 0;
}

/**
 * An empty cursor gives the first page. Pages end where they are full, also within a day; after the last is no data.
 */
export function newsPage(stories: readonly Story[], cursor: NewsCursor): NewsPage {
  const from = placeOf(cursor);
  const page = stories.slice(from, from + PAGE);
  if (page.length === 0) refuse(ERROR_INFOID.NO_DATA, 'No data available');
  return {
    newsArray: groupBy(page, ({ moment }) => dayText(moment)).map((ofDay) => ({
      date: dayText(ofDay[0].moment),
      news: ofDay.map(({ item }) => item),
    })),
    paginationObj: cursorAt(from + PAGE),
  };
}
