import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { useTheme } from '@/components/common/theme/ThemeContext';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { Tag } from '@/components/common/values/Tag';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE } from '@/utils/fonts';
import { shownDate } from '../engine/reportQuery';
import type { StatementRow } from '../reportRecords';

interface TradeCardProps {
  trade: StatementRow;
  detailed: boolean;
  faded: boolean;
}

export const TradeCard = memo(function TradeCard({ trade, detailed, faded }: TradeCardProps) {
  const styles = useStyles(sheet);
  const c = useTheme().colorPalette;
  const bought = trade.buyOrSell === 'Buy';
  return (
    <View style={[styles.card, faded && styles.faded]}>
      <View style={styles.line}>
        <Text style={styles.symbol}>{trade.symbol}</Text>
        <Tag text={bought ? 'BUY' : 'SELL'} color={bought ? c.GREEN_TXT : c.RED_TEXT} />
      </View>
      {detailed && <Text style={styles.caption}>{trade.symbolDetails}</Text>}
      <View style={[styles.line, styles.labels]}>
        <Text style={[styles.caption, styles.left]}>{CONSTANT_VALUES.TRANSACTION_DATE}</Text>
        <Text style={[styles.caption, styles.right]}>{CONSTANT_VALUES.TRANSACTION_QTY}</Text>
        <Text style={[styles.caption, styles.right]}>{CONSTANT_VALUES.TRANSACTION_PRICE}</Text>
      </View>
      <View style={styles.line}>
        <Text style={[styles.value, styles.left]}>{shownDate(trade.date, '-')}</Text>
        <Text style={[styles.value, styles.right]}>{trade.qty}</Text>
        <Text style={[styles.value, styles.right]}>{trade.price}</Text>
      </View>
    </View>
  );
});

const sheet = themedStyles((c) => ({
  card: { gap: 2, paddingHorizontal: '5%', paddingVertical: 14 },
  faded: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center' },
  symbol: { flex: 1, ...TYPE.item, color: c.FA_HEADTXT },
  labels: { marginTop: 6 },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  value: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  left: { flex: 1 },
  right: { flex: 1, textAlign: 'right' },
}));
