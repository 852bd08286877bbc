import { type ReactElement, useCallback, useRef } from 'react';
import { FlatList, type FlatListRef } from '@/components/common/base/FlatList';
import { CurrentRows } from '@/components/common/list/CurrentRows';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { useScrollToStartOnFocus } from '@/components/common/screen/useScrollToStartOnFocus';
import { useSheet } from '@/components/common/sheet/useSheet';
import { dismissKeyboard } from '@/platform/keyboard';
import { getAppInfo } from '@/utils/appConfig';
import type { KnownPositions } from './knownPositions';
import { PortfolioChart } from './PortfolioChart';
import { PortfolioSearch } from './PortfolioSearch';
import { PositionRow, ROW_LIST } from './PositionRow';
import type { PositionRecord } from './portfolioRecords';
import type { RowKind } from './positionRules';
import { PositionSheet } from './sheet/PositionSheet';
import type { PortfolioPage } from './usePortfolioPage';

interface PositionListProps {
  page: PortfolioPage;
  kind: RowKind;
  known: KnownPositions;
  rows: readonly PositionRecord[] | undefined;
  /** Scrolls with the rows. */
  header?: ReactElement;
  emptyTextKey: string;
}

/** Positions or holdings, with their search, and the sheet and chart of a row. */
export function PositionList({ page, kind, known, rows = [], header, emptyTextKey }: PositionListProps) {
  const { state, reload, charted, setCharted } = page;
  const { openPopUp } = useSheet();
  const list = useRef<FlatListRef<PositionRecord>>(null);
  useScrollToStartOnFocus(list);

  const open = useCallback(
    (row: PositionRecord) => {
      dismissKeyboard();
      openPopUp(PositionSheet, { row, kind, known, onChart: setCharted }, { label: row.symObj.symbol });
    },
    [openPopUp, kind, known, setCharted],
  );
  const renderItem = useCallback(
    ({ item }: { item: PositionRecord }) => <PositionRow row={item} kind={kind} onOpen={open} />,
    [kind, open],
  );

  return (
    <CurrentRows list={page}>
      {page.searching ? (
        <PortfolioSearch rows={rows} kind={kind} onOpen={open} onClose={() => page.setSearching(false)} />
      ) : (
        <FlatList
          {...ROW_LIST}
          ref={list}
          data={rows}
          renderItem={renderItem}
          refreshing={page.refreshing}
          onRefresh={page.refresh}
          ListHeaderComponent={header}
          ListEmptyComponent={
            <ListStates
              list={{ state: state === 'data' ? 'empty' : state, reload }}
              empty={<EmptyView text={getAppInfo(emptyTextKey)} />}
            />
          }
        />
      )}
      {charted && <PortfolioChart symbol={charted} onClose={() => setCharted(undefined)} />}
    </CurrentRows>
  );
}
