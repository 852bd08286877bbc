import { type RefObject, useLayoutEffect, useRef } from 'react';
import { type TextStyle, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useLive } from '@/components/common/live/useLive';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { fitting } from '@/components/common/values/fitting';
import { TYPE } from '@/utils/fonts';
import { inrFormat } from '@/utils/numbers';
import type { OrderAction } from '@/utils/orders';
import type { SymbolRecord } from '@/utils/symbols';

interface DepthTableProps {
  /** The parent must subscribe to its depth. Until that arrives, the rows show zeros and can't be picked. */
  symbol: SymbolRecord;
  /** In a sheet, or as a page of the quote. */
  look: 'sheet' | 'page';
  /** A bid row gives "BUY", an ask row "SELL". */
  onPick: (price: number, side: OrderAction) => void;
  /** A tap on a row that has no price yet. */
  onPickNothing?: () => void;
}

const LEVELS = 5;
const ROW_HEIGHT = 42;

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

/** A tick renders only the cells that change, and the whole side only when a level appears or disappears. */
function Side(shared: Shared) {
  const styles = useStyles(sheet);
  const { symbol, side, look } = shared;
  const levels = useLive(symbol, (live) => live[`BEST_FIVE_${side}`]?.length ?? LEVELS);
  const buy = side === 'BUY';
  return (
    <View style={styles.side}>
      <Text style={styles.title}>{buy ? 'BID' : 'ASK'}</Text>
      <View style={styles.row}>
        <Text style={styles.label}>{look === 'page' ? 'Price (Ord)' : 'Price'}</Text>
        <Text style={styles.label}>Qty</Text>
      </View>
      <View style={styles.levels}>
        {Array.from({ length: levels }, (_, rank) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is a rank, whose price moves
          <Level key={rank} rank={rank} {...shared} />
        ))}
      </View>
      <View style={[styles.row, look === 'page' && styles.footer]}>
        <Text style={styles.label}>{buy ? 'Total Buy Qty' : 'Total Sell Qty'}</Text>
        <Total
          symbol={symbol}
          side={side}
          ink={look === 'page' && !buy ? styles.pageSellTotal : styles[`${look}${side}`]}
        />
      </View>
    </View>
  );
}

function Level({ symbol, side, rank, look, onPick, onPickNothing }: Shared & { rank: number }) {
  const styles = useStyles(sheet);
  // The price that the client sees. The feed's may already be newer.
  const shown = useRef(0);
  const chosen = useRef(0);
  const cell = { symbol, side, rank, ink: styles[`${look}${side}`] };
  return (
    <Touchable
      style={styles.row}
      onAim={() => {
        chosen.current = shown.current;
      }}
      onPress={() => (chosen.current > 0 ? onPick(chosen.current, side) : onPickNothing?.())}
    >
      <Text style={styles.onlySpoken}>{side === 'BUY' ? 'Bid' : 'Ask'}</Text>
      <Price {...cell} shown={shown} />
      <Quantity {...cell} />
    </Touchable>
  );
}

interface CellProps {
  symbol: SymbolRecord;
  side: OrderAction;
  rank: number;
  ink: TextStyle;
}

function Price({ symbol, side, rank, ink, shown }: CellProps & { shown: RefObject<number> }) {
  const [price, orders] = useLive(symbol, (live) => {
    const level = live[`BEST_FIVE_${side}`]?.[rank];
    return [level?.PRICE ?? 0, level?.NO_OF_ORDERS ?? 0] as const;
  });
  useLayoutEffect(() => {
    shown.current = price;
  }, [shown, price]);
  const text = `${inrFormat(price, price ? Number(symbol.precision) : 2)}(${orders})`;
  return <Text style={[TYPE.captionStrong, ink]}>{text}</Text>;
}

function Quantity({ symbol, side, rank, ink }: CellProps) {
  const quantity = useLive(symbol, (live) => live[`BEST_FIVE_${side}`]?.[rank]?.QUANTITY ?? 0);
  return <Text style={[TYPE.captionStrong, ink]}>{inrFormat(quantity, 0)}</Text>;
}

function Total({ symbol, side, ink }: Omit<CellProps, 'rank'>) {
  const total = useLive(symbol, (live) => live[`TOTAL_${side}_QTY`]);
  const text = total ? inrFormat(total, 0) : '0.00';
  return <Text style={[TYPE.smallStrong, fitting(text, 9), ink]}>{text}</Text>;
}

const sheet = themedStyles((c) => ({
  table: { flexDirection: 'row', borderTopWidth: 1, borderBottomWidth: 1, borderColor: c.TABLESEPERATOR },
  divider: { width: 1, backgroundColor: c.TABLESEPERATOR },
  side: { flex: 1 },
  title: { ...TYPE.smallStrong, paddingVertical: 14, textAlign: 'center', color: c.LOGINID_HEADTXT },
  levels: { flexGrow: 1, minHeight: LEVELS * ROW_HEIGHT },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderTopWidth: 1,
    borderColor: c.TABLESEPERATOR,
  },
  footer: { backgroundColor: c.FOOTER },
  onlySpoken: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
  label: { ...TYPE.caption, color: c.GREY },
  sheetBUY: { color: c.MARKETDEPTHBUYTXT },
  sheetSELL: { color: c.MARKETDEPTHSELLTXT },
  pageBUY: { color: c.SALEM },
  pageSELL: { color: c.RED_TEXT },
  pageSellTotal: { color: c.RED_BOX_2 },
}));
