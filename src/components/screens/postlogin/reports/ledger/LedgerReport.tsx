import { memo } from 'react';
import { View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { screen } from '@/components/common/screen/screen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { CONSTANT_VALUES } from '@/constants/values';
import { TYPE } from '@/utils/fonts';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import type { Report } from '../engine/report';
import { shownDate } from '../engine/reportQuery';
import { useReport } from '../engine/useReport';
import type { LedgerData, LedgerRow } from '../reportRecords';
import { LEDGER_REPORTS } from './ledgerReports';

export const LedgerReportScreen = screen(function LedgerReport() {
  return (
    <ReportTabs
      title="Ledger Report"
      reports={LEDGER_REPORTS}
      page={(report) => <Ledger report={report} />}
    />
  );
});

function Ledger({ report }: { report: Report<LedgerData> }) {
  const styles = useStyles(sheet);
  const columnHeads = (
    <View style={styles.heads}>
      <View style={styles.columns}>
        <Text style={[styles.head, styles.date]}>{CONSTANT_VALUES.LEDGER_DATE}</Text>
        <Text style={[styles.head, styles.amount]}>{CONSTANT_VALUES.LEDGER_CREDIT}</Text>
        <Text style={[styles.head, styles.amount]}>{CONSTANT_VALUES.LEDGER_BALANCE}</Text>
      </View>
    </View>
  );
  return (
    <ReportPage
      open={useReport(report)}
      columnHeads={columnHeads}
      row={(row: LedgerRow) => <Entry row={row} />}
    />
  );
}

const Entry = memo(function Entry({ row }: { row: LedgerRow }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.entry}>
      <View style={styles.columns}>
        <Text style={[styles.cell, styles.date]}>{shownDate(row.date)}</Text>
        <Text style={[styles.cell, styles.amount]}>{row.creditOrDebit}</Text>
        <Text style={[styles.cell, styles.amount]}>{row.balance}</Text>
      </View>
      <Text style={styles.description}>{row.desc}</Text>
    </View>
  );
});

const sheet = themedStyles((c) => ({
  // Has no padding: phones take a cell's least width from the view around the row.
  columns: { flexDirection: 'row', gap: 8 },
  heads: {
    paddingHorizontal: '5%',
    paddingBottom: 10,
    borderBottomWidth: 1,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
  },
  head: { ...TYPE.caption, color: c.FA_SUBTXT },
  entry: { gap: 4, paddingHorizontal: '5%', paddingVertical: 14 },
  cell: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  // Shrinks for a long amount, which must stay on one line.
  date: { flex: 1 },
  amount: { minWidth: '32%', textAlign: 'right' },
  description: { ...TYPE.caption, color: c.FA_SUBTXT },
}));
