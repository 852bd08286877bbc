import { useEffect, useRef } from 'react';
import { ActivityIndicator, type LayoutChangeEvent, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import type { ServerList } from './useServerList';

type PagedList = Pick<ServerList<unknown>, 'rows' | 'pages' | 'pending' | 'loadMore'>;

/** Loads the next page when the end is this near, in heights of the list. */
const NEAR = 0.5;
/** Milliseconds, enough for new rows to be rendered and measured. */
const MEASURED = 600;

/** The props by which a list loads its pages: `<FlatList {...usePaging(list)} … />`. */
export function usePaging(list: PagedList) {
  const { rows, pages, loadMore } = list;
  const size = useRef({ list: 0, content: 0 }).current;
  const open = pages === 'more';

  // A list that its rows don't fill neither scrolls nor grows, so it never reports its end again.
  useEffect(() => {
    if (!open || rows.length === 0) return;
    const timer = setTimeout(() => {
      if (size.list > 0 && size.content <= size.list * (1 + NEAR)) loadMore();
    }, MEASURED);
    return () => clearTimeout(timer);
  }, [rows, open, size, loadMore]);

  return {
    onEndReachedThreshold: NEAR,
    // After a failure only "Try Again" loads: its footer also moves the end, which would load for ever.
    onEndReached: () => {
      if (open) loadMore();
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      size.list = nativeEvent.layout.height;
    },
    onContentSizeChange: (_width: number, height: number) => {
      size.content = height;
    },
    ListFooterComponent: rows.length > 0 && pages !== 'ended' ? <PageFooter list={list} /> : null,
  };
}

function PageFooter({ list: { pending, pages, loadMore } }: { list: PagedList }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.footer}>
      {pending === 'page' && (
        <ActivityIndicator accessibilityLabel="Loading more" color={styles.retry.color} />
      )}
      {pending !== 'page' && pages === 'failed' && (
        <Touchable style={styles.footer} onPress={loadMore}>
          <Text style={styles.retry}>Try Again</Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = themedStyles((c) => ({
  footer: { height: 56, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  retry: { ...TYPE.bodyStrong, color: c.INDICATOR },
}));
