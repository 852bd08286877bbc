import { type Ref, useMemo } from 'react';
import { type FlatListProps, FlatList as NativeFlatList } from 'react-native';
import { byContent, rowKeys } from '@/utils/rowKeys';
import { RefreshControl } from './RefreshControl';

export type FlatListRef<Row> = NativeFlatList<Row>;

interface ListProps<Row> extends Omit<FlatListProps<Row>, 'refreshControl' | 'refreshing' | 'onRefresh'> {
  ref?: Ref<NativeFlatList<Row>>;
  /** What stays the same of a row whose figures change; by default all that it says. Two rows may share one. */
  keyExtractor?: (row: Row, place: number) => string;
  /** Pulling the list down loads it again. */
  onRefresh?: () => void;
  refreshing?: boolean;
}

/** What stands in place of rows may use all the room that they would have. */
const FILLS_LIST = { flexGrow: 1 } as const;
/** The room that is kept below the last row would push it off the middle. */
const WITHOUT_ROWS = { paddingBottom: 0 } as const;

export function FlatList<Row>(props: ListProps<Row>) {
  const { ref, onRefresh, refreshing = false, progressViewOffset, contentContainerStyle, ...others } = props;
  const { data, keyExtractor = byContent } = others;
  const keyAt = useMemo(() => rowKeys(data ?? [], keyExtractor), [data, keyExtractor]);
  return (
    <NativeFlatList
      ref={ref}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[FILLS_LIST, contentContainerStyle, !props.data?.length && WITHOUT_ROWS]}
      refreshControl={
        onRefresh && (
          <RefreshControl
            refreshing={refreshing}
            onRefresh={onRefresh}
            progressViewOffset={progressViewOffset}
          />
        )
      }
      {...others}
      keyExtractor={(_, place) => keyAt(place)}
    />
  );
}
