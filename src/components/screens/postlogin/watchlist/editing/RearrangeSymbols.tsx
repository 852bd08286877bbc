import { useCallback } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { NavigationHeader } from '@/components/common/header/NavigationHeader';
import { DragList } from '@/components/common/list/DragList';
import { Footer } from '@/components/common/screen/Footer';
import { useWhileFocused } from '@/components/common/screen/focus';
import { screen } from '@/components/common/screen/screen';
import { useBackKey } from '@/components/common/screen/useBackKey';
import { useScreen } from '@/components/common/screen/useScreen';
import { useWrite } from '@/components/common/screen/useWrite';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ANALYTICS_IDS } from '@/constants/analyticsIds';
import { logAnalyticsEvent } from '@/platform/analytics';
import { goBack } from '@/services/navigation';
import { editedSymbols, saveSymbols } from '@/services/watchlists/saveSymbols';
import { openList } from '@/services/watchlists/watchlistModel';
import { useAppSelector } from '@/store/rootStore';
import { TYPE, WEIGHT } from '@/utils/fonts';
import { byInstrument } from '@/utils/rowKeys';
import { fullName, type SymbolRecord } from '@/utils/symbols';
import { MovableSymbol } from './MovableSymbol';
import { useSymbolOrder } from './useSymbolOrder';

const NO_SYMBOLS: readonly SymbolRecord[] = [];

/** The open watchlist's symbols, to be dragged into another order or removed. */
function RearrangeSymbols() {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  const { showAlertBox } = useScreen();
  const { send, busy } = useWrite(saveSymbols);
  const group = useAppSelector((state) => openList(state.watchlistStore));
  const known = useAppSelector((state) => state.watchlistStore.symbols);
  const saved = known ?? NO_SYMBOLS;
  const { symbols, changed, change, removed, remove, undo } = useSymbolOrder(saved, group?.key);

  // The edited list was deleted elsewhere, and another has opened, which only the watchlist loads.
  const isGone = group !== undefined && !known;
  useWhileFocused(
    useCallback(() => {
      if (isGone) goBack();
    }, [isGone]),
  );

  const finish = () => {
    if (!group || !changed) {
      goBack();
      return;
    }
    send(editedSymbols(group, saved, symbols), { name: group.watchlistName, onDone: goBack });
  };
  const leave = () => {
    if (busy) return;
    if (!changed) goBack();
    else
      showAlertBox({
        text: 'Do you want to save the changes?',
        button: 'SAVE',
        onPress: finish,
        onCancel: goBack,
      });
  };
  useBackKey(leave);

  const removeSymbol = (symbol: SymbolRecord) => {
    remove(symbol);
    logAnalyticsEvent(ANALYTICS_IDS.WATCHLIST_SYMBOL_DELETE, { symbolName: symbol.compName });
  };
  return (
    <>
      <NavigationHeader
        title={group?.watchlistName ?? ''}
        onLeave={leave}
        action={{ label: 'Done', onPress: finish }}
      />
      <DragList
        rows={symbols}
        keyOf={byInstrument}
        nameOf={fullName}
        renderRow={(symbol) => <MovableSymbol symbol={symbol} />}
        onReorder={change}
        onRemove={removeSymbol}
        // Padding, so that the bar doesn't cover the last row.
        contentContainerStyle={{ paddingBottom: BAR_HEIGHT + bottom }}
      />
      {removed && (
        <Footer style={[styles.removed, { paddingBottom: bottom }]}>
          <Text role="alert" numberOfLines={1} style={styles.removedText}>
            {`${removed.symbol} Removed`}
          </Text>
          <Touchable style={styles.undo} onPress={undo}>
            <Text style={styles.undoText}>Undo</Text>
          </Touchable>
        </Footer>
      )}
    </>
  );
}

export const RearrangeSymbolsScreen = screen(RearrangeSymbols);

const BAR_HEIGHT = 60;

const sheet = themedStyles((c) => ({
  removed: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: '5%',
    backgroundColor: c.INFORMATION_TOAST_COLOR,
  },
  removedText: { flex: 1, ...TYPE.smallStrong, color: c.TOAST_MSG },
  undo: { height: BAR_HEIGHT, justifyContent: 'center', paddingHorizontal: 24 },
  undoText: { ...TYPE.smallStrong, ...WEIGHT.bold, color: c.TOAST_MSG },
}));
