import { type Ref, useMemo } from 'react';
import { type FlatListProps, FlatList as NativeFlatList } from 'react-native';
import { byContent, rowKeys } from '@/utils/rowKeys';
import { RefreshControl } from './RefreshControl';
import { SCROLL_DEFAULTS } from './ScrollView';

export type FlatListRef<Row> = NativeFlatList<Row>;

interface ListProps<Row> extends Omit<FlatListProps<Row>, 'refreshControl' | 'refreshing' | 'onRefresh'> {
  ref?: Ref<NativeFlatList<Row>>;
  /** What identifies a row while its figures change. By default its whole content. Needn't be unique. */
  keyExtractor?: (row: Row, place: number) => string;
  /** Pull to refresh. */
  onRefresh?: () => void;
  refreshing?: boolean;
}

/** Lets `ListEmptyComponent` fill the list. */
const FILLS_LIST = { flexGrow: 1 } as const;
/** The padding below the last row would push `ListEmptyComponent` off the centre. */
const WITHOUT_ROWS = { paddingBottom: 0 } as const;

export function FlatList<Row>(props: ListProps<Row>) {
  const { ref, onRefresh, refreshing = false, progressViewOffset, contentContainerStyle, ...others } = props;
  const { data, keyExtractor = byContent } = others;
  const keyAt = useMemo(() => rowKeys(data ?? [], keyExtractor), [data, keyExtractor]);
  return (
    <NativeFlatList
      ref={ref}
      {...SCROLL_DEFAULTS}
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
