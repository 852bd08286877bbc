import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLive } from '@/components/common/live/useLive';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { DepthEntry } from '@/services/streaming/recordFields';
import { inrFormat } from '@/utils/numbers';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

interface DepthTableProps {
  /** Its host subscribes its depth. Until that arrives the rows show zeros and hand nothing on. */
  symbol: SymbolRecord;
  /** In a sheet, or as a page of the quote. */
  look: 'sheet' | 'page';
  /** A bid row gives "BUY", an ask row "SELL". Keep it stable: rows that haven't changed are then not drawn. */
  onPick: (price: number, side: OrderAction) => void;
  /** A tap on a row that has no price yet. */
  onPickNothing?: () => void;
}

const NO_LEVELS: DepthEntry[] = Array(5).fill({ PRICE: 0, NO_OF_ORDERS: 0, QUANTITY: 0 });
const ROW_HEIGHT = 42;
const CRORE = 1e7;

/** The best bids and asks side by side. */
export function DepthTable(props: DepthTableProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.table}>
      <Side side="BUY" {...props} />
      <View style={styles.divider} />
      <Side side="SELL" {...props} />
    </View>
  );
}

type Shared = DepthTableProps & { side: OrderAction };

function Side(shared: Shared) {
  const styles = useStyles(sheet);
  const { symbol, side, look } = shared;
  const levels = useLive(symbol, (live) => live[`BEST_FIVE_${side}`]) ?? NO_LEVELS;
  const total = useLive(symbol, (live) => live[`TOTAL_${side}_QTY`]);
  const buy = side === 'BUY';
  return (
    <View style={styles.side}>
      <Text style={styles.title}>{buy ? 'BID' : 'ASK'}</Text>
      <View style={styles.row}>
        <Text style={styles.label}>{look === 'page' ? 'Price (Ord)' : 'Price'}</Text>
        <Text style={styles.label}>Qty</Text>
      </View>
      <View style={styles.levels}>
        {levels.map((level, rank) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is a rank, whose price moves
          <Level key={rank} {...level} {...shared} />
        ))}
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{buy ? 'Total Buy Qty' : 'Total Sell Qty'}</Text>
        <Text
          style={[(total ?? 0) < CRORE ? TYPE.smallStrong : TYPE.captionStrong, styles[`${look}${side}`]]}
        >
          {total ? inrFormat(total, 0) : '0.00'}
        </Text>
      </View>
    </View>
  );
}

const Level = memo(function Level(props: Shared & DepthEntry) {
  const { PRICE, NO_OF_ORDERS, QUANTITY, side, look, symbol, onPick, onPickNothing } = props;
  const styles = useStyles(sheet);
  const text = [TYPE.captionStrong, styles[`${look}${side}`]];
  const price = inrFormat(PRICE, PRICE ? Number(symbol.precision) : 2);
  const quantity = inrFormat(QUANTITY, 0);
  return (
    <Touchable
      accessibilityLabel={`${side === 'BUY' ? 'Bid' : 'Ask'} ${price}, ${NO_OF_ORDERS} orders, quantity ${quantity}`}
      style={styles.row}
      onPress={() => (PRICE > 0 ? onPick(PRICE, side) : onPickNothing?.())}
    >
      <Text style={text}>{`${price}(${NO_OF_ORDERS})`}</Text>
      <Text style={text}>{quantity}</Text>
    </Touchable>
  );
});

const sheet = themedStyles((c) => ({
  table: { flexDirection: 'row', borderTopWidth: 1, borderBottomWidth: 1, borderColor: c.TABLESEPERATOR },
  divider: { width: 1, backgroundColor: c.TABLESEPERATOR },
  side: { flex: 1 },
  title: { ...TYPE.smallStrong, paddingVertical: 14, textAlign: 'center', color: c.LOGINID_HEADTXT },
  levels: { flexGrow: 1, minHeight: NO_LEVELS.length * ROW_HEIGHT },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderColor: c.TABLESEPERATOR,
  },
  label: { ...TYPE.caption, color: c.GREY },
  sheetBUY: { color: c.MARKETDEPTHBUYTXT },
  sheetSELL: { color: c.MARKETDEPTHSELLTXT },
  pageBUY: { color: c.SALEM },
  pageSELL: { color: c.RED_TEXT },
}));
