import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';
import type { PLReportRow } from '../reportRecords';
import { type ProfitKind, TradesSheet } from './TradesSheet';

interface ProfitRowProps<Row> {
  row: Row;
  kind: ProfitKind<Row>;
  /** False for shares, whose name is enough. */
  detailed: boolean;
}

function Row<Row extends PLReportRow>(props: ProfitRowProps<Row>) {
  const { row, kind, detailed } = props;
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  const openTrades = () =>
    openPopUp(TradesSheet<Row>, props, { label: 'Transaction Details', list: true, maxHeight: '80%' });
  return (
    <Touchable style={styles.row} onPress={openTrades}>
      <View style={styles.name}>
        <Text style={styles.symbol}>{row.symbol}</Text>
        {detailed && <Text style={styles.details}>{row.symbolDetails}</Text>}
      </View>
      <SignedText value={kind.profitOf(row)} style={TYPE.item} />
    </Touchable>
  );
}

export const ProfitRow = memo(Row) as typeof Row;

const sheet = themedStyles((c) => ({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: '5%', paddingVertical: 16 },
  name: { flex: 1, gap: 2 },
  symbol: { ...TYPE.item, color: c.FA_HEADTXT },
  details: { ...TYPE.caption, color: c.FA_SUBTXT },
}));
