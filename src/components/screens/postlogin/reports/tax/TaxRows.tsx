import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/utils/fonts';
import type { TaxReportRow } from '../reportRecords';
import { figure, profit } from './taxCells';

export const ShareTax = memo(function ShareTax({ row }: { row: TaxReportRow }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Text style={[styles.name, styles.symbol]}>{row.symbol}</Text>
        <Text style={[styles.caption, styles.chip]}>
          {'Total Tax   '}
          <Text style={styles.amount}>{row.totalTax}</Text>
        </Text>
      </View>
      <ValueGrid
        columns={2}
        style={styles.terms}
        cells={[
          profit('Intraday P&L', row.intradayPnL),
          figure('Intraday Tax', row.intradayTaxAmt),
          profit('Short Term P&L', row.shortTermPnL),
          figure('Short Term Tax', row.shortTermTaxAmt),
          profit('Long Term P&L', row.longTermPnL),
          figure('Long Term Tax', row.longTermTaxAmt),
        ]}
      />
    </View>
  );
});

export const ContractTax = memo(function ContractTax({ row }: { row: TaxReportRow }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, styles.line]}>
      <View style={styles.name}>
        <Text style={styles.symbol}>{row.symbol}</Text>
        <Text style={styles.caption}>{row.symbolDetails}</Text>
      </View>
      <View style={styles.figures}>
        <View style={styles.figure}>
          <Text style={styles.caption}>P&L</Text>
          <SignedText value={row.profitLoss} style={styles.amount} />
        </View>
        <View style={styles.figure}>
          <Text style={styles.caption}>Tax</Text>
          <Text style={styles.amount}>{row.taxAmt}</Text>
        </View>
      </View>
    </View>
  );
});

const sheet = themedStyles((c) => ({
  row: { gap: 10, paddingHorizontal: '5%', paddingVertical: 14 },
  // If name and figures don't fit into one line, the figures are moved to the next.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', gap: 10 },
  name: { flexGrow: 1, flexShrink: 1, gap: 2 },
  symbol: { ...TYPE.item, color: c.FA_HEADTXT },
  caption: { ...TYPE.caption, color: c.FA_SUBTXT },
  chip: {
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: c.REPORT_PORTFOLIO_MH_LIST_BG,
  },
  amount: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  terms: { rowGap: 10 },
  figures: { flexDirection: 'row', gap: 10 },
  figure: { minWidth: 84, alignItems: 'flex-end', gap: 2 },
}));
