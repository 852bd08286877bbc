import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import type { DepthEntry, StreamingData } from '@/services/streaming/recordFields';
import { inrFormat } from '@/utils/numbers';
import type { OrderAction } from '@/utils/orders';

type Depth = Pick<StreamingData, 'BEST_FIVE_BUY' | 'BEST_FIVE_SELL' | 'TOTAL_BUY_QTY' | 'TOTAL_SELL_QTY'>;

interface DepthTableProps {
  /** Undefined until the first record: the rows then show zeros and hand nothing on. */
  depth: Depth | undefined;
  precision: number;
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
export function DepthTable({ depth, ...shared }: DepthTableProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.table}>
      <Side side="BUY" levels={depth?.BEST_FIVE_BUY} total={depth?.TOTAL_BUY_QTY} {...shared} />
      <View style={styles.divider} />
      <Side side="SELL" levels={depth?.BEST_FIVE_SELL} total={depth?.TOTAL_SELL_QTY} {...shared} />
    </View>
  );
}

type Shared = Omit<DepthTableProps, 'depth'> & { side: OrderAction };

function Side({ levels = NO_LEVELS, total, ...shared }: Shared & { levels?: DepthEntry[]; total?: number }) {
  const styles = useStyles(sheet);
  const { side, look } = shared;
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
  const { PRICE, NO_OF_ORDERS, QUANTITY, side, look, precision, onPick, onPickNothing } = props;
  const styles = useStyles(sheet);
  const text = [TYPE.captionStrong, styles[`${look}${side}`]];
  const price = inrFormat(PRICE, PRICE ? precision : 2);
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
