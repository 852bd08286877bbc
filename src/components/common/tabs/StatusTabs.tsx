import { type ComponentProps, createContext, useCallback, useContext, useRef, useState } from 'react';
import { Animated, View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { useWhileFocused } from '@/components/common/screen/focus';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { hidingRow, ROW_ROOM } from './hidingRow';
import { TopTabs } from './TopTabs';

const RowContext = createContext(hidingRow(() => {}));

type StatusTabsProps<Key extends string> = Pick<
  ComponentProps<typeof TopTabs<Key>>,
  'tabs' | 'chosen' | 'onChoose'
>;

/** Tabs with counts, which hide while the client scrolls down. Each page is a `StatusList`. */
export function StatusTabs<Key extends string>(props: StatusTabsProps<Key>) {
  const styles = useStyles(sheet);
  const [translateY] = useState(() => new Animated.Value(0));
  const [row] = useState(() => hidingRow((lift) => translateY.setValue(-lift)));
  return (
    <RowContext value={row}>
      <View style={styles.tabs}>
        <TopTabs
          {...props}
          look="pills"
          frameRow={(pills) => (
            <Animated.View style={[styles.row, { transform: [{ translateY }] }]}>{pills}</Animated.View>
          )}
        />
      </View>
    </RowContext>
  );
}

/** The list of one of the `StatusTabs`. Scrolls to its start on focus, with the tabs visible. */
export function StatusList<Row>({ contentContainerStyle, ...props }: ComponentProps<typeof FlatList<Row>>) {
  const styles = useStyles(sheet);
  const row = useContext(RowContext);
  const list = useRef<FlatListRef<Row>>(null);
  const height = useRef(0);
  useScrollToStartOnFocus(list);
  useWhileFocused(useCallback(() => void row.show(), [row]));
  return (
    <FlatList
      {...props}
      ref={list}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      progressViewOffset={ROW_ROOM + 10}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) =>
        row.follow(contentOffset.y, contentSize.height - layoutMeasurement.height)
      }
      onLayout={({ nativeEvent }) => {
        height.current = nativeEvent.layout.height;
      }}
      // If the list has become too short to scroll, the client couldn't bring the tabs back.
      onContentSizeChange={(_, content) => content <= height.current + ROW_ROOM && row.show()}
    />
  );
}

const sheet = themedStyles((c) => ({
  tabs: { flex: 1, overflow: 'hidden' },
  row: { position: 'absolute', zIndex: 1, width: '100%', backgroundColor: c.BG_COLOR },
  content: { paddingVertical: ROW_ROOM },
}));
