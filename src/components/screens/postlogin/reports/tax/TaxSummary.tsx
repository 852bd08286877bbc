import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/constants/fonts';
import { ChargesInfo } from '../engine/ChargesInfo';
import type { Segment } from '../engine/report';
import { Totals, TotalsBox } from '../engine/Totals';
import type { TaxTotals } from '../reportRecords';

const rate = (label: string, percent: string | undefined) => ({
  label,
  value: (percent ?? '') === '' ? undefined : `${percent}%`,
});

export const profit = (
  label: string,
  amount: string | undefined,
  sign: string | number | undefined = amount,
) => ({
  label,
  value: amount && <SignedText value={sign} text={amount} style={TYPE.smallStrong} />,
});

/** Shares are taxed by how long they were held; contracts at one rate. */
export function TaxSummary({ sums, segment }: { sums: TaxTotals; segment: Segment | undefined }) {
  const styles = useStyles(sheet);
  const byTerm = segment === 'Equity';
  const [upper, lower] = byTerm
    ? [
        [
          profit('Intraday P&L', sums.totalIntradayPnL),
          profit('Short Term P&L', sums.totalShortTermPnL),
          profit('Long Term P&L', sums.totalLongTermPnL),
        ],
        [
          { label: 'Intraday Tax', value: sums.totalIntradayTax },
          { label: 'Short Term Tax', value: sums.totalShortTermTax },
          { label: 'Long Term Tax', value: sums.totalLongTermTax },
        ],
      ]
    : [
        [
          profit('Buy Value', sums.totalBuyValue, 1),
          profit('Sell Value', sums.totalSellValue, -1),
          { label: 'Total Value', value: sums.totalValue },
        ],
        [
          profit('P&L', sums.totalPnL),
          rate('Tax Rate', sums.totalTaxRate),
          { label: 'Total Tax Amount', value: sums.totalTaxAmt },
        ],
      ];
  return (
    <Totals heading="Detailed Report">
      {byTerm && (
        <TotalsBox>
          <ValueGrid
            cells={[
              rate('Intraday', sums.totalIntradayPercent),
              rate('Short Term', sums.totalShortTermPercent),
              rate('Long Term', sums.totalLongTermPercent),
            ]}
          />
        </TotalsBox>
      )}
      <TotalsBox shaded>
        <Text style={styles.sentence}>
          {'Total Tax Amount is  '}
          <Text style={styles.amount}>{sums.totalTaxAmt}</Text>
        </Text>
        <View style={styles.line} />
        <View style={styles.charges}>
          <Text style={styles.sentence}>
            {'Total Charges are  '}
            <Text style={styles.amount}>{sums.totalCharges}</Text>
          </Text>
          <ChargesInfo segment={segment} />
        </View>
      </TotalsBox>
      <TotalsBox>
        <ValueGrid cells={upper} />
        <View style={styles.line} />
        <ValueGrid cells={lower} />
      </TotalsBox>
    </Totals>
  );
}

const sheet = themedStyles((c) => ({
  sentence: { textAlign: 'center', ...TYPE.small, color: c.FA_SUBTXT },
  amount: { ...TYPE.bodyStrong, color: c.FA_HEADTXT },
  charges: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  line: { height: 1, backgroundColor: c.REPORT_PORTFOLIO_SEPERATOR },
}));
