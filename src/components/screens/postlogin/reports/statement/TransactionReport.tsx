import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { Text } from '@/components/common/base/Text';
import { BarButton } from '@/components/common/header/BarButton';
import { KeyboardRoom } from '@/components/common/keyboard/keyboardViews';
import { screen } from '@/components/common/screen/screen';
import { useOnBlur } from '@/components/common/screen/useOnBlur';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { ALERT_MESSAGES } from '@/constants/messages';
import { VALIDATIONS } from '@/constants/validations';
import { TYPE } from '@/utils/fonts';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import type { Report } from '../engine/report';
import { useReport } from '../engine/useReport';
import type { StatementRow, TransactionStatementData } from '../reportRecords';
import { SearchBar } from './SearchBar';
import { STATEMENT_REPORTS } from './statementReports';
import { TradeCard } from './TradeCard';

export const TransactionReportScreen = screen(function TransactionReport() {
  return (
    <ReportTabs
      title="Transaction Statement"
      reports={STATEMENT_REPORTS}
      page={(report) => <Statement report={report} />}
    />
  );
});

function Statement({ report }: { report: Report<TransactionStatementData> }) {
  const styles = useStyles(sheet);
  const { showToastMessage } = useScreen();
  const open = useReport(report);
  const statement = open.loaded.data;
  const { round, refreshing } = open.loaded;
  // The search is closed when the client loads another statement, and as soon as they pull.
  const [search, setSearch] = useState<{ text: string; within: number }>();
  const closeSearch = () => setSearch(undefined);
  useOnBlur(closeSearch);
  useEffect(() => {
    if (refreshing) setSearch(undefined);
  }, [refreshing]);
  const text = statement && search?.within === round ? search.text : undefined;
  const sought = useDeferredValue(text)?.toUpperCase();
  const found = useMemo(
    () =>
      sought
        ? statement?.reportList?.filter(({ symbol }) => symbol?.toUpperCase().startsWith(sought))
        : undefined,
    [statement, sought],
  );

  const searchFor = (typed: string) => {
    if (open.loaded.state === 'loading') return;
    if (!statement) showToastMessage(ALERT_MESSAGES.NODATA_SEARCH);
    else if (typed === '' || VALIDATIONS.SEARCH.test(typed)) setSearch({ text: typed, within: round });
  };
  return (
    <KeyboardRoom>
      <ReportPage
        open={open}
        bar={text !== undefined && <SearchBar text={text} onChangeText={searchFor} onCancel={closeSearch} />}
        buttons={<BarButton label="Search" picture="Search_Big_Lens" onPress={() => searchFor('')} />}
        rows={found}
        sought={sought}
        noRows={found && <Text style={styles.nothing}>No search results </Text>}
        row={(row: StatementRow) => (
          <TradeCard trade={row} detailed={report.segment !== 'Equity'} faded={text === ''} />
        )}
      />
    </KeyboardRoom>
  );
}

const sheet = themedStyles((c) => ({
  nothing: { padding: 48, textAlign: 'center', ...TYPE.small, color: c.FA_SUBTXT },
}));
