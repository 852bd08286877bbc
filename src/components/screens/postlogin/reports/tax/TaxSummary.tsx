import { useWindowDimensions, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ValueGrid } from '@/components/common/values/ValueGrid';
import { TYPE } from '@/utils/fonts';
import { ChargesInfo } from '../engine/ChargesInfo';
import type { Segment } from '../engine/report';
import { Totals, TotalsBox } from '../engine/Totals';
import type { TaxTotals } from '../reportRecords';
import { figure, profit, rate } from './taxCells';

/** The average width of a character. */
const CHARACTER_WIDTH = 7;
/** The width of all margins, padding and gaps. */
const AROUND_COLUMNS = 76;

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
          figure('Intraday Tax', sums.totalIntradayTax),
          figure('Short Term Tax', sums.totalShortTermTax),
          figure('Long Term Tax', sums.totalLongTermTax),
        ],
      ]
    : [
        [
          profit('Buy Value', sums.totalBuyValue, 1),
          profit('Sell Value', sums.totalSellValue, -1),
          figure('Total Value', sums.totalValue),
        ],
        [
          profit('P&L', sums.totalPnL),
          rate('Tax Rate', sums.totalTaxRate),
          figure('Total Tax Amount', sums.totalTaxAmt),
        ],
      ];
  // Very large amounts don't fit next to each other, so they are shown below each other.
  const column = (useWindowDimensions().width - AROUND_COLUMNS) / upper.length;
  const abreast = [...upper, ...lower].every(({ text }) => String(text).length * CHARACTER_WIDTH <= column);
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
        {abreast ? (
          <>
            <ValueGrid cells={upper} />
            <View style={styles.line} />
            <ValueGrid cells={lower} />
          </>
        ) : (
          <ValueGrid columns={2} cells={upper.flatMap((cell, index) => [cell, lower[index] ?? false])} />
        )}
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
