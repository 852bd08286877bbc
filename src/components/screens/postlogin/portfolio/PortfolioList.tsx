import { type ReactElement, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { Appearing } from '@/components/common/motion/Appearing';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { useSheet } from '@/components/common/sheet/useSheet';
import { logScreenName } from '@/platform/analytics';
import { dismissKeyboard } from '@/platform/keyboard';
import { getAppInfo } from '@/utils/appConfig';
import { PortfolioChart } from './PortfolioChart';
import { PortfolioRow, ROW_LIST } from './PortfolioRow';
import { PortfolioSearch } from './PortfolioSearch';
import type { PortfolioRecord } from './portfolioRecords';
import type { RowKind } from './rowKinds';
import { PortfolioSheet } from './sheet/PortfolioSheet';
import type { PortfolioPage } from './usePortfolioPage';

interface PortfolioListProps<Row> {
  page: PortfolioPage;
  kind: RowKind<Row>;
  rows: readonly Row[] | undefined;
  /** What they are filtered by. */
  tags?: readonly string[];
  /** Scrolls with the rows. */
  header?: ReactElement;
  /** If the list begins empty, its text fades in. */
  fades?: boolean;
}

/** Positions or holdings, with their search, and the sheet and chart of a row. */
export function PortfolioList<Row extends PortfolioRecord>(props: PortfolioListProps<Row>) {
  const { page, kind, rows = [], tags, header, fades = false } = props;
  const { state, reload, charted, setCharted } = page;
  const { openPopUp } = useSheet();
  const list = useRef<FlatListRef<Row>>(null);
  useScrollToStartOnFocus(list);
  const [hadRows, setHadRows] = useState(false);
  if (rows.length > 0 && !hadRows) setHadRows(true);
  useEffect(() => logScreenName(kind.screenName), [kind]);

  const open = useCallback(
    (row: Row) => {
      dismissKeyboard();
      openPopUp(PortfolioSheet<Row>, { row, kind, onChart: setCharted }, { label: row.symObj.symbol });
    },
    [openPopUp, kind, setCharted],
  );
  const renderItem = useCallback(
    ({ item }: { item: Row }) => <PortfolioRow row={item} kind={kind} onOpen={open} />,
    [kind, open],
  );

  const empty = <EmptyView text={getAppInfo(kind.emptyTextKey)} />;
  return (
    <CurrentRows list={page}>
      {page.searching ? (
        <PortfolioSearch
          rows={rows}
          outdated={page.outdated}
          unsure={page.unsure}
          kind={kind}
          onOpen={open}
          onClose={() => page.setSearching(false)}
        />
      ) : (
        <FlatList
          {...ROW_LIST}
          ref={list}
          data={rows}
          renderItem={renderItem}
          // The client may also tap the open section to refresh it.
          refreshing={page.refreshing || page.pending === 'update'}
          onRefresh={page.refresh}
          ListHeaderComponent={header}
          ListEmptyComponent={
            <ListStates
              list={{ state: state === 'data' ? 'empty' : state, reload }}
              empty={fades && !hadRows ? <Appearing style={styles.empty}>{empty}</Appearing> : empty}
              tags={tags}
            />
          }
        />
      )}
      {charted && <PortfolioChart symbol={charted} onClose={() => setCharted(undefined)} />}
    </CurrentRows>
  );
}

const styles = StyleSheet.create({ empty: { flexGrow: 1 } });
