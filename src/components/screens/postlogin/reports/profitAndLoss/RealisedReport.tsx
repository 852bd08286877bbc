import { screen } from '@/components/common/screen/screen';
import { ChargesInfo } from '../engine/ChargesInfo';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import type { Report } from '../engine/report';
import { Total, Totals, TotalsBox, TotalsPair } from '../engine/Totals';
import { useReport } from '../engine/useReport';
import { getRealisedTransactions } from '../reportCalls';
import type { RealisedData, RealisedRow } from '../reportRecords';
import { ProfitRow } from './ProfitRow';
import { REALISED_REPORTS } from './profitReports';
import type { ProfitKind } from './TradesSheet';

const REALISED: ProfitKind<RealisedRow> = {
  label: 'Realised P&L',
  profitOf: (row) => row.realisedPnL,
  figuresOf: (row) => [
    { label: 'Buy Qty', value: row.buyQty },
    { label: 'Buy Avg', value: row.buyAvg },
    { label: 'Buy Value', value: row.buyValue },
    { label: 'Sell Qty', value: row.sellQty },
    { label: 'Sell Avg', value: row.sellAvg },
    { label: 'Sell Value', value: row.sellValue },
  ],
  trades: getRealisedTransactions,
};

export const RealisedReportScreen = screen(function RealisedReport() {
  return (
    <ReportTabs
      title="Realised P&L Report"
      reports={REALISED_REPORTS}
      page={(report) => <Realised report={report} />}
    />
  );
});

function Realised({ report }: { report: Report<RealisedData> }) {
  const totals = ({ totalSummary: sums }: RealisedData) => (
    <Totals heading="Summary">
      <TotalsBox>
        <Total
          large
          caption="Total Realised P&L"
          value={sums.totalRealisedPnL}
          indicator={sums.realisedPnLIndicator}
        />
        <TotalsPair
          left={
            <Total caption="Total Charges" value={sums.totalCharges}>
              <ChargesInfo segment={report.segment} />
            </Total>
          }
          right={
            <Total
              caption="Net Realised P&L"
              value={sums.netRealisedPnL}
              indicator={sums.netRealisedPnLIndicator}
            />
          }
        />
      </TotalsBox>
    </Totals>
  );
  return (
    <ReportPage
      open={useReport(report)}
      totals={totals}
      row={(row: RealisedRow) => (
        <ProfitRow row={row} kind={REALISED} detailed={report.segment !== 'Equity'} />
      )}
    />
  );
}
