interface NewsDay<News> {
  date: string;
  news: News[];
}

/** The days of a news list as the sections of a list on screen. */
export function changeToNewsData<News>(days: readonly NewsDay<News>[]): { title: string; data: News[] }[] {
  return days.map(({ date, news }) => ({ title: date, data: news }));
}
