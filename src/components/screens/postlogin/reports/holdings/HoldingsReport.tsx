import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { screen } from '@/components/common/screen/screen';
import { useSheet } from '@/components/common/sheet/useSheet';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { SignedText } from '@/components/common/values/SignedText';
import { TYPE } from '@/utils/fonts';
import { DiscrepancyBanner } from '../engine/DiscrepancyBanner';
import { ReportBody, ReportFrame } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import { inBrackets } from '../engine/SignedFigure';
import { Total, Totals, TotalsBox, TotalsPair } from '../engine/Totals';
import { useReport } from '../engine/useReport';
import type { HoldingsReportResponse, HoldingsReportRow } from '../reportRecords';
import { HoldingSheet, TotalQuantity } from './HoldingSheet';
import { HOLDINGS_REPORT } from './holdingsRecord';

export const HoldingsReportScreen = screen(function HoldingsReport() {
  return (
    <ReportFrame title="Holdings Report">
      <ReportBody>
        <Holdings />
      </ReportBody>
    </ReportFrame>
  );
});

function Holdings() {
  const open = useReport(HOLDINGS_REPORT, ({ totalSummary }) => totalSummary.asOnDate);
  return (
    <ReportPage
      open={open}
      banner={<DiscrepancyBanner reply={open.loaded.data} />}
      totals={totals}
      row={(row: HoldingsReportRow) => <Holding row={row} />}
    />
  );
}

function totals({ totalSummary: { holdingsValue, totalPnL, totalPnLPercent } }: HoldingsReportResponse) {
  const ofTheDay = (
    <Text>
      {totalPnL}{' '}
      <SignedText value={totalPnLPercent} text={inBrackets(totalPnLPercent)} style={TYPE.caption} />
    </Text>
  );
  return (
    <Totals heading="Summary">
      <TotalsBox>
        <TotalsPair
          left={<Total caption="Holdings value" value={holdingsValue} />}
          right={<Total caption="Day's P&L" value={ofTheDay} />}
        />
      </TotalsBox>
    </Totals>
  );
}

const Holding = memo(function Holding({ row }: { row: HoldingsReportRow }) {
  const styles = useStyles(sheet);
  const { openPopUp } = useSheet();
  return (
    <Touchable style={styles.row} onPress={() => openPopUp(HoldingSheet, { row }, { label: 'Holding' })}>
      <Text style={styles.symbol}>{row.symObj.symbol}</Text>
      <View style={styles.line}>
        <Text style={styles.label}>Total Qty</Text>
        <Text style={styles.label}>Market Value</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.value}>
          <TotalQuantity row={row} separator=" " />
        </Text>
        <Text style={styles.value}>{row.marketValue}</Text>
      </View>
    </Touchable>
  );
});

const sheet = themedStyles((c) => ({
  row: { gap: 2, paddingHorizontal: '5%', paddingVertical: 14 },
  symbol: { marginBottom: 4, ...TYPE.item, color: c.FA_HEADTXT },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  label: { ...TYPE.caption, color: c.FA_SUBTXT },
  value: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
}));
