/*
 * Draws a list of news with a fixed date line above it. The grouped news becomes rows that carry a
 * story and a date; the list reports which rows are visible, and the index of the first one picks
 * the date to show. Paging, loading and empty states all come from the list object that the caller
 * passes in.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { View, type ViewToken } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import { usePaging } from '@/components/common/list/usePaging';
import type { ServerList } from '@/components/common/list/useServerList';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { NewsCard } from '@/components/common/trading/news/NewsCard';
import { NewsEmpty } from '@/components/common/trading/news/NewsEmpty';
import { openQuote } from '@/services/openQuote';
import { TYPE } from '@/utils/fonts';
import { changeToNewsData, type NewsGroup, type NewsItem } from '@/utils/news';

interface NewsListProps {
  list: ServerList<NewsGroup>;
  dimmed?: boolean;
  onRefresh: () => void;
}

/**
 * A row counts as visible while any part of it shows, so the date changes only when the row above
 * has gone entirely. It stands outside the component because React Native's list doesn't support
 * another config while mounted.
 */
const ANY_PART = { itemVisiblePercentThreshold: 0 };

/** The news, with the date of the first visible item above them. */
export function NewsList({ list, dimmed, onRefresh }: NewsListProps) {
  const styles = useStyles(sheet);
  // Each new topmost row renders this component again; the memo saves the conversion and keeps the
  // row objects the same for the stories.
  const rows = useMemo(() => changeToNewsData(list.rows), [list.rows]);
  // An index, not a row, so it can outlast a list that gets shorter; hence the optional chaining
  // where it is used.
  const [topmost, setTopmost] = useState(0);
  // React Native's list doesn't accept a changed handler while mounted, so this one must stay the
  // same function. The updater form gives it the last index without a dependency, and that index
  // stays when no row is visible.
  const onViewable = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken[] }) =>
      setTopmost((last) => viewableItems[0]?.index ?? last),
    [],
  );
  return (
    <View style={[styles.news, dimmed && styles.dimmed]}>
      {rows.length > 0 && (
        <>
          <Text accessibilityRole={rows[topmost]?.date ? 'header' : undefined} style={styles.date}>
            {rows[topmost]?.date}
          </Text>
          <RowLine />
        </>
      )}
      <FlatList
        data={rows}
        renderItem={({ item: row }) => <Story item={row.item} />}
        ItemSeparatorComponent={RowLine}
        ListEmptyComponent={<ListStates list={list} empty={<NewsEmpty />} />}
        keyboardDismissMode="on-drag"
        viewabilityConfig={ANY_PART}
        onViewableItemsChanged={onViewable}
        onRefresh={onRefresh}
        {...usePaging(list)}
      />
    </View>
  );
}

/**
 * The list draws its rows again with each new topmost row; a story whose item is still the same
 * object is skipped.
 */
const Story = memo(function Story({ item }: { item: NewsItem }) {
  return <NewsCard newsItem={item} action={() => item.symObj && openQuote(item.symObj)} />;
});

const sheet = themedStyles((c) => ({
  news: { flex: 1 },
  dimmed: { opacity: 0.5 },
  date: { height: 40, paddingHorizontal: '5%', ...TYPE.smallStrong, lineHeight: 40, color: c.HEADER_TEXT },
}));
