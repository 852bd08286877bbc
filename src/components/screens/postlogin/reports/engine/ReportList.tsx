import { type ReactElement, type ReactNode, useRef } from 'react';
import { type FlatListProps, View } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { getAppInfo } from '@/utils/appConfig';
import type { ReportReply } from '../reportRecords';
import type { OpenReport } from './useReport';

export interface ReportListProps<Row, Reply extends ReportReply<Row>> {
  open: OpenReport<Reply>;
  /** Memoise its component, because the list renders again while scrolling. */
  row: (row: Row) => ReactElement;
  /** Shown above the rows, and scrolls with them. */
  totals?: (reply: Reply) => ReactElement;
  /** Default: all rows of the reply. */
  rows?: readonly Row[];
  /** What the client searches them for. */
  sought?: string;
  /** Shown if `rows` is empty but the reply's list isn't. */
  noRows?: ReactNode;
  listProps?: Pick<FlatListProps<Row>, 'numColumns' | 'columnWrapperStyle' | 'ItemSeparatorComponent'>;
}

const NO_ROWS: readonly never[] = [];

/** The rows of a report, or why there are none. */
export function ReportList<Row, Reply extends ReportReply<Row>>(
  props: ReportListProps<Row, Reply> & Pick<FlatListProps<Row>, 'renderScrollComponent'>,
) {
  const { open, row, totals, sought = '', noRows, listProps, renderScrollComponent } = props;
  const { loaded } = open;
  const styles = useStyles(sheet);
  const rows = props.rows ?? loaded.data?.reportList ?? NO_ROWS;
  const list = useRef<FlatListRef<Row>>(null);
  useScrollToStartOnFocus(list, `${loaded.round} ${sought}`);

  // With totals there is something to see.
  const hasNothing = loaded.data && !totals;
  const empty = <EmptyView text={getAppInfo(open.report.emptyKey)} />;
  return (
    <FlatList
      ref={list}
      data={rows}
      renderItem={({ item }) => row(item)}
      renderScrollComponent={renderScrollComponent}
      windowSize={5}
      maxToRenderPerBatch={6}
      ItemSeparatorComponent={Separator}
      ListHeaderComponent={loaded.data && totals?.(loaded.data)}
      ListEmptyComponent={
        <View style={styles.states}>
          {noRows || (
            <ListStates
              list={hasNothing ? { ...loaded, state: 'empty' } : loaded}
              empty={empty}
              tags={open.tags}
            />
          )}
        </View>
      }
      ListFooterComponent={rows.length > 0 ? <View style={styles.end} /> : null}
      refreshing={loaded.refreshing}
      onRefresh={loaded.refresh}
      {...listProps}
    />
  );
}

export function Separator() {
  return <View style={useStyles(sheet).separator} />;
}

const sheet = themedStyles((c) => ({
  end: { height: 32 },
  states: { flexGrow: 1 },
  separator: { height: 1, marginHorizontal: '5%', backgroundColor: c.REPORT_PORTFOLIO_SEPERATOR },
}));
