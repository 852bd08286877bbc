import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { FittedText } from '@/components/common/values/FittedText';
import { SignedText } from '@/components/common/values/SignedText';
import { figures } from '@/utils/figures';
import { TYPE, WEIGHT } from '@/utils/fonts';
import type { PortfolioRecord } from './portfolioRecords';
import type { RowKind } from './rowKinds';

export interface PortfolioCardProps<Row> {
  row: Row;
  kind: RowKind<Row>;
  showExch?: boolean;
  dimmed?: boolean;
}

export function PortfolioCard<Row extends PortfolioRecord>(props: PortfolioCardProps<Row>) {
  const { row, kind, showExch = true, dimmed } = props;
  const { detail, value, product } = kind.cardOf(row);
  const styles = useStyles(sheet);
  const figure = (label: string, value?: string) => (
    <>
      {label}
      <Text style={styles.value}>{value}</Text>
    </>
  );
  return (
    <View style={[styles.card, (dimmed || row.dispQty === '0') && styles.dimmed]}>
      <View style={styles.line}>
        <FittedText style={[styles.left, styles.symbol]}>
          {row.symObj.symbol} {showExch && <Text style={styles.exch}>{row.symObj.exch}</Text>}
        </FittedText>
        <SignedText
          value={row.profitLoss}
          text={figures`${row.profitLoss} (${row.pnlPercent}%)`}
          style={styles.profit}
        />
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.left, styles.label]}>
          {figure(detail, value)}
        </Text>
        <Text style={styles.label}>{figure('Avg. ', row.avgPrice)}</Text>
      </View>
      <View style={styles.line}>
        <View style={[styles.left, styles.line]}>
          <Text style={[styles.label, styles.quantity]}>{figure('Qty. ', row.dispQty)}</Text>
          {product && (
            <Text numberOfLines={1} style={styles.product}>
              {product === 'CARRYFORWARD' ? 'C.FWD.' : product}
            </Text>
          )}
        </View>
        <Text style={styles.label}>
          {figure('LTP ', row.ltp)}
          <SignedText value={row.change} text={figures` (${row.changePercent}%)`} />
        </Text>
      </View>
    </View>
  );
}

const sheet = themedStyles((c) => ({
  card: { gap: 4 },
  dimmed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  left: { flex: 1 },
  symbol: { ...TYPE.item, ...WEIGHT.bold, color: c.HEADER_TEXT },
  exch: { ...TYPE.caption, color: c.SUB_TEXT },
  profit: TYPE.item,
  label: { ...TYPE.small, color: c.SUB_TEXT },
  quantity: { flexShrink: 0 },
  value: { ...WEIGHT.medium, color: c.HEADER_TEXT },
  product: {
    flexShrink: 1,
    paddingHorizontal: 4,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: c.PRODTYP_BORDER,
    ...TYPE.tag,
    color: c.SUB_TEXT,
  },
}));
