import { type ReactElement, type ReactNode, useCallback, useRef } from 'react';
import { type FlatListProps, View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RowLine } from '@/components/common/list/RowLine';
import type { ServerList } from '@/components/common/list/useServerList';
import { useWhileFocused } from '@/components/common/screen/focus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { useRowsInSteps } from '../useRowsInSteps';

interface DataListProps<Row>
  extends Pick<FlatListProps<Row>, 'viewabilityConfig' | 'onViewableItemsChanged'> {
  list: ServerList<Row>;
  renderRow: (row: Row) => ReactElement;
  /** Stands over the list in every state, so that another choice can be made. */
  bar?: ReactNode;
  /** Stands over the rows, while there are any. */
  heads?: ReactNode;
  emptyText?: string;
}

const FIRST_ROWS = 15;

/** The list of a data screen. It begins at its top with each reply and each visit. */
export function DataList<Row>(props: DataListProps<Row>) {
  const { list, renderRow, bar, heads, emptyText = 'No data available', ...viewing } = props;
  const { rows } = list;
  const styles = useStyles(sheet);
  const view = useRef<FlatListRef<Row>>(null);
  useWhileFocused(
    useCallback(() => {
      if (rows.length > 0) view.current?.scrollToOffset({ offset: 0, animated: false });
    }, [rows]),
  );
  return (
    <>
      {bar ? <View style={styles.bar}>{bar}</View> : null}
      {rows.length > 0 && heads}
      <FlatList
        ref={view}
        {...useRowsInSteps(rows)}
        renderItem={({ item }) => renderRow(item)}
        keyExtractor={(_, place) => String(place)}
        initialNumToRender={FIRST_ROWS}
        ItemSeparatorComponent={RowLine}
        ListEmptyComponent={<ListStates list={list} empty={!list.reply && <EmptyView text={emptyText} />} />}
        contentContainerStyle={list.pending === 'update' && styles.outdated}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
        {...viewing}
      />
    </>
  );
}

/** What is said beside the choice in a list's bar. */
export function BarText({ text }: { text: string | undefined }) {
  return <Text style={useStyles(sheet).barText}>{text}</Text>;
}

/** For a row that brings no margins of its own. */
export function Inset({ children }: { children: ReactNode }) {
  return <View style={useStyles(sheet).inset}>{children}</View>;
}

export function DateBand({ date }: { date: string }) {
  return (
    <Text accessibilityRole="header" style={useStyles(sheet).band}>
      {date}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: '5%',
    paddingVertical: 10,
  },
  barText: { flexShrink: 1, ...TYPE.caption, color: c.SUB_TEXT },
  inset: { paddingHorizontal: '5%' },
  outdated: { opacity: 0.4, pointerEvents: 'none' },
  band: {
    paddingHorizontal: '5%',
    paddingVertical: 8,
    backgroundColor: c.LIGHTGREYBG,
    ...TYPE.smallStrong,
    color: c.HEADER_TEXT,
  },
}));
