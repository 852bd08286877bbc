import { useRef } from 'react';
import { Animated } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONFIG_MESSAGES_KEY } from '@/constants/configKeys';
import { exitLogout } from '@/services/session/exitLogout';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';
import { selectWatchlist, sortWatchlist } from '@/store/watchlistStore';
import { configText } from '@/utils/appConfig';
import { TYPE } from '@/utils/fonts';
import type { SymbolRecord } from '@/utils/symbols';
import { SortingSheet } from './SortingSheet';
import { SymbolList } from './SymbolList';
import { useLiveRows } from './useLiveRows';
import { useOpenWatchlist } from './useOpenWatchlist';
import { useRowActions } from './useRowActions';
import { useSearchMode } from './useSearchMode';
import { useSortedRows } from './useSortedRows';
import { useStartSteps } from './useStartSteps';
import { useVisitSteps } from './useVisitSteps';
import { WatchlistHeader } from './WatchlistHeader';
import { WatchlistPicker } from './WatchlistPicker';
import { WatchlistSearch } from './WatchlistSearch';

const NO_ROWS: readonly SymbolRecord[] = [];

function Watchlist() {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const { showAlertBox } = useScreen();
  const { openPopUp } = useSheet();
  const choice = useAppSelector((state) => state.watchlistStore.sortBy);

  const { list, known, state, rows, refreshing, refresh, retry } = useOpenWatchlist();
  const { shown, sortBy } = useSortedRows(rows, choice);
  const { searching, openSearch, closeSearch } = useSearchMode();
  const live = useLiveRows(searching ? NO_ROWS : shown);
  const actions = useRowActions(known, searching ? NO_ROWS : rows);
  const scrolled = useRef(new Animated.Value(0)).current;
  useStartSteps();
  useVisitSteps();
  useBackKey(() =>
    showAlertBox({ text: 'Do you want to exit the App?', button: 'EXIT', onPress: exitLogout }),
  );

  const sort = () =>
    openPopUp(
      SortingSheet,
      {
        onSort: (next) => {
          if (list) dispatch(sortWatchlist(list.key, next));
          sortBy(next);
        },
        whileOpen: live.takeAll,
      },
      { label: 'Sorting' },
    );
  const pick = () => {
    const onPick = (key: string) => void dispatch(selectWatchlist(key));
    openPopUp(WatchlistPicker, { onPick }, { label: 'Watchlists', maxHeight: '70%' });
  };
  const search = () => {
    retry();
    openSearch();
  };

  if (searching) {
    return <WatchlistSearch group={known} saved={rows} onClose={closeSearch} />;
  }
  return (
    <>
      <WatchlistHeader
        name={list?.watchlistName ?? ''}
        count={known && !known.preDefined ? rows.length : undefined}
        sorted={choice !== undefined}
        scrolled={scrolled}
        onPick={list || state === 'empty' ? pick : undefined}
        onSearch={search}
        onSort={list && state === 'data' ? sort : undefined}
        onEdit={known && actions.edit}
      />
      <SymbolList
        rows={shown}
        empty={
          <ListStates
            list={{ state, reload: retry }}
            empty={
              <EmptyView
                icon="WatchListSearch"
                heading="Empty Watchlist"
                text={configText(CONFIG_MESSAGES_KEY.WATCHLIST_SYMBOLS_TEXT, '')}
              >
                <Touchable style={styles.add} onPress={search}>
                  <Text style={styles.addText}>ADD SYMBOLS</Text>
                </Touchable>
              </EmptyView>
            }
          />
        }
        actions={actions}
        live={live}
        scrolled={scrolled}
        refreshing={refreshing}
        onRefresh={() => {
          refresh();
          live.writeToSocket();
        }}
      />
    </>
  );
}

export const WatchlistScreen = screen(Watchlist);

const sheet = themedStyles((c) => ({
  add: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  addText: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
