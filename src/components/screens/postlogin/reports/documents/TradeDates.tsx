import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/common/base/Text';
import { Touchable } from '@/components/common/base/Touchable';
import { screen } from '@/components/common/screen/screen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/utils/fonts';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import { shownDate } from '../engine/reportQuery';
import { useReport } from '../engine/useReport';
import { CONTRACT_NOTES, type DocumentReport, SAUDA_BILLS } from './documentReports';

const page = (report: DocumentReport) => <TradeDates report={report} />;

export const ContractNotesScreen = screen(function ContractNotes() {
  return <ReportTabs title="Contract Notes" reports={CONTRACT_NOTES} page={page} />;
});

export const SaudaBillsScreen = screen(function SaudaBills() {
  return <ReportTabs title="Sauda Bills" reports={SAUDA_BILLS} page={page} />;
});

const { line } = StyleSheet.create({ line: { paddingHorizontal: 5 } });
const GRID = { numColumns: 3, columnWrapperStyle: line, ItemSeparatorComponent: null };

/** The days of a range that have a document. A tap opens the sheet to share it. */
function TradeDates({ report }: { report: DocumentReport }) {
  const open = useReport(report);
  return (
    <ReportPage
      open={open}
      listProps={GRID}
      row={({ date }: { date: string }) => <Day date={shownDate(date)} onPress={open.share} />}
    />
  );
}

function Day({ date, onPress }: { date: string; onPress: (date: string) => void }) {
  const styles = useStyles(sheet);
  const [day, month, year] = date.split(' ');
  return (
    <Touchable accessibilityLabel={date} style={styles.cell} onPress={() => onPress(date)}>
      <View style={styles.date}>
        <Text style={styles.day}>{day}</Text>
        <View>
          <Text style={styles.month}>{month}</Text>
          <Text style={styles.year}>{year}</Text>
        </View>
      </View>
    </Touchable>
  );
}

const sheet = themedStyles((c) => ({
  cell: { width: '33.33%', paddingHorizontal: 15 },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 18,
    borderBottomWidth: 1,
    borderColor: c.REPORT_PORTFOLIO_SEPERATOR,
  },
  day: { ...TYPE.headline, color: c.FA_HEADTXT },
  month: { ...TYPE.smallStrong, color: c.FA_HEADTXT },
  year: { ...TYPE.caption, color: c.FA_SUBTXT },
}));
