import type { Ref } from 'react';
import { type FlatListProps, FlatList as NativeFlatList, RefreshControl } from 'react-native';
import { useTheme } from '@/components/common/theme/ThemeContext';

export type FlatListRef<Row> = NativeFlatList<Row>;

export interface ListProps<Row>
  extends Omit<FlatListProps<Row>, 'refreshControl' | 'refreshing' | 'onRefresh'> {
  ref?: Ref<NativeFlatList<Row>>;
  /** Pulling the list down loads it again. */
  onRefresh?: () => void;
  refreshing?: boolean;
}

export function FlatList<Row>({ ref, onRefresh, refreshing = false, ...props }: ListProps<Row>) {
  const { colorPalette } = useTheme();
  return (
    <NativeFlatList
      ref={ref}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      refreshControl={
        onRefresh && (
          <RefreshControl
            refreshing={refreshing}
            onRefresh={onRefresh}
            tintColor={colorPalette.INDICATOR}
            colors={[colorPalette.INDICATOR]}
          />
        )
      }
      {...props}
    />
  );
}
