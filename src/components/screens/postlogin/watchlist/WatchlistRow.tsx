import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { fitting } from '@/components/common/values/fitting';
import { TYPE } from '@/utils/fonts';
import type { OrderAction } from '@/utils/orders';
import { widthPer } from '@/utils/sizes';
import { joinTexts, type SymbolRecord } from '@/utils/symbols';
import { InlineChart } from './InlineChart';
import { ROW_HEIGHT } from './listSizes';
import { RowPrice } from './RowPrice';
import { SwipeActions } from './SwipeActions';

/** These must be stable, or all rows would render again. */
export interface RowActions {
  open(symbol: SymbolRecord): void;
  edit(): void;
  order(symbol: SymbolRecord, action: OrderAction): void;
  /** The buttons of a row are shown. `close` hides them. */
  swiped(symbol: SymbolRecord, close: () => void): void;
}

const CHART_HEIGHT = 0.8 * ROW_HEIGHT;

interface WatchlistRowProps {
  symbol: SymbolRecord;
  actions: RowActions;
}

/** Renders once. The price and the chart inside render on their own. */
export const WatchlistRow = memo(function WatchlistRow({ symbol, actions }: WatchlistRowProps) {
  const styles = useStyles(sheet);
  const swipeable = useRef<SwipeableMethods>(null);
  // The buttons are mounted when the row is first touched, to save time for long lists.
  const [touched, setTouched] = useState(false);
  const close = () => swipeable.current?.close();
  const panelWidth = widthPer(54);
  const details = joinTexts(symbol.exch, symbol.symDetails);
  const noteTouch = () => {
    setTouched(true);
    return false;
  };

  return (
    <View style={styles.row}>
      <Touchable style={styles.names} onPress={() => actions.open(symbol)} onLongPress={actions.edit}>
        <FittedText style={styles.symbol}>{symbol.symbol}</FittedText>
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
          // The width is always there, because a quick swipe measures it before the buttons are mounted.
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
            // For screen readers, only the other half of the row is the button, and this is text.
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
    // Browsers would lay out the whole list for each price. `contain` limits that to this box, but only works with an
    // absolute position.
    ...({ contain: 'strict' } as object),
  },
  live: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ROW_HEIGHT - 1,
    // The price's box is slightly wider than its text, which must end at the page's margin.
    paddingRight: widthPer(5) - 4,
    backgroundColor: c.BG_COLOR,
  },
}));
