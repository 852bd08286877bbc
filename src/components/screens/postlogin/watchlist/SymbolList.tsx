import { type ReactElement, useEffect, useRef } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import type { SymbolRecord } from '@/utils/symbols';
import { HEADER_HEIGHT, ROW_HEIGHT } from './listSizes';
import type { LiveRows } from './useLiveRows';
import { type RowActions, WatchlistRow } from './WatchlistRow';

const ScrollingList = Animated.createAnimatedComponent(FlatList<SymbolRecord>);

interface SymbolListProps {
  rows: readonly SymbolRecord[];
  /** Shown if there are no rows. */
  empty: ReactElement;
  actions: RowActions;
  live: LiveRows;
  scrolled: Animated.Value;
  refreshing: boolean;
  onRefresh: () => void;
}

/** The rows of a watchlist. The header covers their top. */
export function SymbolList(props: SymbolListProps) {
  const { rows, empty, actions, live, scrolled, refreshing, onRefresh } = props;
  const { top } = useSafeAreaInsets();
  const listTop = top + HEADER_HEIGHT;
  const list = useRef<FlatListRef<SymbolRecord>>(null);

  const order = rows.map(keyOf).join();

  // Other rows, or another order, are read from the top.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the order is the reason to scroll
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
    scrolled.setValue(0);
  }, [order, scrolled]);

  return (
    <ScrollingList
      ref={list}
      data={rows as SymbolRecord[]}
      keyExtractor={keyOf}
      renderItem={({ item }) => <WatchlistRow symbol={item} actions={actions} />}
      getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: listTop + index * ROW_HEIGHT, index })}
      ListHeaderComponent={<View style={{ height: listTop }} />}
      ListEmptyComponent={empty}
      initialNumToRender={10}
      maxToRenderPerBatch={3}
      updateCellsBatchingPeriod={16}
      // One screen of rows above and below, because each mounted row takes time for every price.
      windowSize={3}
      keyboardDismissMode="on-drag"
      scrollEventThrottle={16}
      refreshing={refreshing}
      onRefresh={onRefresh}
      progressViewOffset={listTop}
      {...live.listProps}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], {
        useNativeDriver: true,
      })}
    />
  );
}

const keyOf = ({ symbolToken }: SymbolRecord) => symbolToken;
