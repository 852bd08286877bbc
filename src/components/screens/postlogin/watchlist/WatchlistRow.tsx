import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { TYPE } from '@/constants/fonts';
import type { OrderAction } from '@/utils/orders';
import { widthPer } from '@/utils/sizes';
import { type SymbolRecord, words } from '@/utils/symbols';
import { InlineChart } from './InlineChart';
import { ROW_HEIGHT } from './listSizes';
import { RowPrice } from './RowPrice';
import { SwipeActions } from './SwipeActions';

/** The same functions for every row and every drawing, or all rows would be drawn again. */
export interface RowActions {
  open(symbol: SymbolRecord): void;
  edit(): void;
  order(symbol: SymbolRecord, action: OrderAction): void;
  /** BUY and SELL come into view; `close` hides them again. */
  swiped(symbol: SymbolRecord, close: () => void): void;
}

const CHART_HEIGHT = 0.8 * ROW_HEIGHT;

interface WatchlistRowProps {
  symbol: SymbolRecord;
  actions: RowActions;
}

/** Drawn once: the price and the chart in it redraw by themselves. */
export const WatchlistRow = memo(function WatchlistRow({ symbol, actions }: WatchlistRowProps) {
  const styles = useStyles(sheet);
  const swipeable = useRef<SwipeableMethods>(null);
  // The buttons are built when a finger touches the row, so that fifty rows don't carry them all the time.
  const [touched, setTouched] = useState(false);
  const close = () => swipeable.current?.close();
  const panelWidth = widthPer(54);
  const details = words(symbol.exch, symbol.symDetails);
  const noteTouch = () => {
    setTouched(true);
    return false;
  };

  return (
    <View style={styles.row}>
      <Touchable style={styles.names} onPress={() => actions.open(symbol)} onLongPress={actions.edit}>
        <Text numberOfLines={1} style={styles.symbol}>
          {symbol.symbol}
        </Text>
        <Text numberOfLines={1} style={[styles.details, fitting(details, 22, TYPE.caption)]}>
          {details}
        </Text>
      </Touchable>
      <View style={{ width: panelWidth }} onStartShouldSetResponderCapture={noteTouch}>
        <Swipeable
          ref={swipeable}
          friction={1}
          overshootLeft={false}
          overshootRight={false}
          // Their room is always there: a quick swipe measures it before they are built.
          renderRightActions={(_, pushed) =>
            touched ? (
              <SwipeActions
                width={panelWidth}
                pushed={pushed}
                onOrder={(action) => {
                  close();
                  actions.order(symbol, action);
                }}
              />
            ) : (
              <View style={{ width: panelWidth }} />
            )
          }
          onSwipeableWillOpen={() => actions.swiped(symbol, close)}
          onSwipeableClose={() => setTouched(false)}
        >
          <Touchable
            // The names are the row's button; this half of it is read as text.
            accessible={false}
            accessibilityRole="none"
            tabIndex={-1}
            style={styles.live}
            onPress={() => actions.open(symbol)}
            onLongPress={actions.edit}
          >
            <InlineChart
              symbolToken={symbol.symbolToken}
              width={Math.min(80, widthPer(18))}
              height={CHART_HEIGHT}
            />
            <View style={styles.priceRoom}>
              <View style={styles.price}>
                <RowPrice symbol={symbol} />
              </View>
            </View>
          </Touchable>
        </Swipeable>
      </View>
    </View>
  );
});

const sheet = themedStyles((c) => ({
  row: {
    flexDirection: 'row',
    height: ROW_HEIGHT,
    paddingLeft: '5%',
    borderBottomWidth: 1,
    borderColor: c.SEPERATOR_LINE,
  },
  names: { flex: 1, justifyContent: 'center', gap: 4, paddingRight: 8 },
  symbol: { ...TYPE.item, color: c.HEADER_TEXT },
  details: { ...TYPE.caption, color: c.SUB_TEXT },
  priceRoom: { flex: 1, height: '100%' },
  price: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 2,
    // A price that changes is laid out and painted in its own box; only browsers have to be told, and
    // heed it only for a box outside the flow: otherwise each tick lays out the list around it.
    ...({ contain: 'strict' } as object),
  },
  live: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ROW_HEIGHT - 1,
    // The price's box is wider than its text, which ends where the page does.
    paddingRight: widthPer(5) - 4,
    backgroundColor: c.BG_COLOR,
  },
}));
