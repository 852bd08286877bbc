import { memo, useMemo } from 'react';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { usePaging } from '@/components/common/list/usePaging';
import { useServerList } from '@/components/common/list/useServerList';
import { useOnShown } from '@/components/common/screen/useOnShown';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { NewsCard } from '@/components/common/trading/news/NewsCard';
import { NewsEmpty } from '@/components/common/trading/news/NewsEmpty';
import { newsPages } from '@/components/common/trading/news/newsPages';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { about } from '@/services/quotes/quoteCalls';
import { TYPE } from '@/utils/fonts';
import { changeToNewsData, joinNews, type NewsRow } from '@/utils/news';
import { eventNames, type SymbolRecord } from '@/utils/symbols';
import { asQuotePage } from '../collapsing';
import { getNews } from './fundamentalsCalls';

export function QuoteNews({ symbol }: { symbol: SymbolRecord }) {
  const news = useServerList({
    reloadOn: ['focus'],
    ...newsPages('', ({ ask }, paginationObj) => ask(getNews, { paginationObj, ...about(symbol) })),
    rows: ({ page }) => page.newsArray,
    joinPages: joinNews,
  });
  useOnShown(() => logAnalyticsEvent(ANALYTICS_IDS.QUOTE_NEWS, eventNames(symbol)));
  const rows = useMemo(() => changeToNewsData(news.rows), [news.rows]);
  // After a failed page, no more are loaded until the tab is opened again.
  const paging = usePaging({ ...news, pages: news.pages === 'failed' ? 'ended' : news.pages });
  return (
    <FlatList
      data={rows}
      renderScrollComponent={asQuotePage}
      renderItem={({ item: row }) => <Story {...row} />}
      ListEmptyComponent={<ListStates list={news} empty={<NewsEmpty />} />}
      {...paging}
    />
  );
}

const Story = memo(function Story({ item, date, opensDay }: NewsRow) {
  const styles = useStyles(sheet);
  return (
    <>
      {opensDay && (
        <Text accessibilityRole="header" style={styles.date}>
          {date}
        </Text>
      )}
      <RowLine />
      <NewsCard newsItem={item} plain />
    </>
  );
});

const sheet = themedStyles((c) => ({
  date: {
    paddingHorizontal: '5%',
    paddingVertical: 10,
    backgroundColor: c.NEWS_BG,
    ...TYPE.smallStrong,
    color: c.HEADER_TEXT,
  },
}));
