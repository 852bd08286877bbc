import { type ReactElement, type ReactNode, useRef } from 'react';
import { type FlatListProps, View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { OutdatedLine } from '@/components/common/list/OutdatedLine';
import { RowLine } from '@/components/common/list/RowLine';
import type { ServerList } from '@/components/common/list/useServerList';
import { Loader } from '@/components/common/screen/Loader';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { awaitsChoice } from '@/services/api/loaded';
import { TYPE } from '@/utils/fonts';
import { byInstrument } from '@/utils/rowKeys';
import { useRowsInSteps } from './useRowsInSteps';

interface DataListProps<Row>
  extends Pick<FlatListProps<Row>, 'viewabilityConfig' | 'onViewableItemsChanged'> {
  list: ServerList<Row>;
  renderRow: (row: Row) => ReactElement;
  /** Shown above the list in every state, so that the client can always choose something else. */
  bar?: ReactNode;
  /** Shown above the rows, if there are any. */
  heads?: ReactNode;
  /** Scrolls with the rows. */
  header?: ReactElement;
  /** Default: a text if the server refuses with "no data", and nothing for a reply without rows. */
  empty?: ReactNode;
  /** Keeps the scroll position. Default: scrolls to the start on focus, and with each answer to a choice. */
  keepsPlace?: boolean;
}

const FIRST_ROWS = 15;

/** The list of a full market screen. While the client waits for another choice, a loader covers the old rows. */
export function DataList<Row>(props: DataListProps<Row>) {
  const { list, renderRow, bar, heads, header, keepsPlace, empty, ...viewing } = props;
  const { rows, reply, state, round } = list;
  const styles = useStyles(sheet);
  const view = useRef<FlatListRef<Row>>(null);
  useScrollToStartOnFocus(keepsPlace ? undefined : view, round);
  return (
    <View style={styles.page}>
      {bar ? <Bar>{bar}</Bar> : null}
      {rows.length > 0 && heads}
      <FlatList
        ref={view}
        {...useRowsInSteps(rows, round)}
        renderItem={({ item }) => renderRow(item)}
        keyExtractor={byInstrument}
        initialNumToRender={FIRST_ROWS}
        ItemSeparatorComponent={RowLine}
        ListHeaderComponent={header}
        ListEmptyComponent={
          <ListStates list={list} empty={empty ?? (!reply && <EmptyView text="No data available" />)} />
        }
        contentContainerStyle={rows.length > 0 && styles.rows}
        refreshing={list.refreshing}
        onRefresh={list.refresh}
        {...viewing}
      />
      <OutdatedLine list={list} />
      {state !== 'loading' && awaitsChoice(list) && <Loader />}
    </View>
  );
}

/** A row of filters above a list. */
export function Bar({ children }: { children: ReactNode }) {
  return <View style={useStyles(sheet).bar}>{children}</View>;
}

export function BarText({ text }: { text: string | undefined }) {
  return <Text style={useStyles(sheet).barText}>{text}</Text>;
}

export function DateBand({ date }: { date: string }) {
  return (
    <Text accessibilityRole="header" style={useStyles(sheet).band}>
      {date}
    </Text>
  );
}

const sheet = themedStyles((c) => ({
  page: { flex: 1 },
  rows: { paddingBottom: 40 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: '5%',
    paddingVertical: 10,
  },
  barText: { flexShrink: 1, ...TYPE.caption, color: c.DATE_TXT },
  band: {
    paddingHorizontal: '5%',
    paddingVertical: 8,
    backgroundColor: c.LIGHTGREYBG,
    ...TYPE.smallStrong,
    color: c.HEADER_TEXT,
  },
}));
