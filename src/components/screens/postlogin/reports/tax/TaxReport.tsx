import { screen } from '@/components/common/screen/screen';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import type { Report } from '../engine/report';
import { useReport } from '../engine/useReport';
import type { TaxReportData, TaxReportRow } from '../reportRecords';
import { ContractTax, ShareTax } from './TaxRows';
import { TaxSummary } from './TaxSummary';
import { TAX_REPORTS } from './taxReports';

export const TaxReportScreen = screen(function TaxReport() {
  return <ReportTabs title="Tax Report" reports={TAX_REPORTS} page={(report) => <Tax report={report} />} />;
});

function Tax({ report }: { report: Report<TaxReportData> }) {
  const Row = report.segment === 'Equity' ? ShareTax : ContractTax;
  return (
    <ReportPage
      open={useReport(report)}
      totals={({ totalSummary }) => <TaxSummary sums={totalSummary} segment={report.segment} />}
      row={(row: TaxReportRow) => <Row row={row} />}
    />
  );
}
