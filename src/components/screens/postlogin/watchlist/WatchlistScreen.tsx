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
import { TYPE } from '@/constants/fonts';
import { exitLogout } from '@/services/session/exitLogout';
import { keepSortChoice } from '@/services/watchlists/keepSortChoice';
import { currentGroup, sortChoiceOf } from '@/services/watchlists/watchlistModel';
import { useAppDispatch, useAppSelector } from '@/store/rootStore';
import { selectWatchlist, type WatchlistGroup } from '@/store/watchlistStore';
import { configText } from '@/utils/appConfig';
import type { SymbolRecord } from '@/utils/symbols';
import { SortingSheet } from './SortingSheet';
import { SymbolList } from './SymbolList';
import { useKeptPrices } from './useKeptPrices';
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
  const name = useAppSelector((state) => state.watchlistStore.currentWatchlistName);
  const group = useAppSelector((state) => currentGroup(state.watchlistStore));
  const choice = sortChoiceOf(group);

  const list = useOpenWatchlist();
  const { shown, sortBy } = useSortedRows(list.rows, choice);
  const { searching, openSearch, closeSearch } = useSearchMode();
  const live = useLiveRows(searching ? NO_ROWS : shown);
  const known = list.arrived ? group : undefined;
  const actions = useRowActions(known, searching ? NO_ROWS : list.rows);
  const scrolled = useRef(new Animated.Value(0)).current;
  useStartSteps();
  useVisitSteps();
  useKeptPrices(known, list.rows);
  useBackKey(() =>
    showAlertBox({ text: 'Do you want to exit the App?', button: 'EXIT', onPress: exitLogout }),
  );

  const sort = () =>
    openPopUp(
      SortingSheet,
      {
        onSort: (next) => {
          if (group) keepSortChoice(group, next);
          sortBy(next);
        },
        whileOpen: live.takeAll,
      },
      { label: 'Sorting' },
    );
  const pick = () => {
    list.catchUp();
    if (group && choice) keepSortChoice(group, undefined);
    const onPick = (next: WatchlistGroup) => dispatch(selectWatchlist(next.watchlistName, next.watchlistId));
    openPopUp(WatchlistPicker, { onPick }, { label: 'Watchlists', maxHeight: '70%' });
  };
  const refresh = () => {
    if (!list.arrived || list.rows.length === 0) list.reload();
    else {
      list.catchUp();
      live.renew();
    }
  };

  const search = () => {
    if (!list.arrived) list.reload();
    openSearch();
  };

  if (searching) {
    return <WatchlistSearch group={known} saved={list.rows} onClose={closeSearch} />;
  }
  return (
    <>
      <WatchlistHeader
        name={name}
        count={known && !known.preDefined ? list.rows.length : undefined}
        sorted={choice !== undefined}
        scrolled={scrolled}
        onPick={group || list.state === 'empty' ? pick : undefined}
        onSearch={search}
        onSort={group && list.state === 'data' ? sort : undefined}
        onEdit={known && actions.edit}
      />
      <SymbolList
        rows={shown}
        empty={
          <ListStates
            list={list}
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
        onRefresh={refresh}
      />
    </>
  );
}

export const WatchlistScreen = screen(Watchlist);

const sheet = themedStyles((c) => ({
  add: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  addText: { ...TYPE.smallStrong, color: c.INDICATOR },
}));
