import { screen } from '@/components/common/screen/screen';
import { DiscrepancyBanner } from '../engine/DiscrepancyBanner';
import { ReportTabs } from '../engine/ReportFrame';
import { ReportPage } from '../engine/ReportPage';
import type { Report } from '../engine/report';
import { Total, Totals, TotalsBox, TotalsPair } from '../engine/Totals';
import { useReport } from '../engine/useReport';
import { getUnrealisedTransactions } from '../reportCalls';
import type { UnrealisedData, UnrealisedRow } from '../reportRecords';
import { ProfitRow } from './ProfitRow';
import { UNREALISED_REPORTS } from './profitReports';
import type { ProfitKind } from './TradesSheet';

const UNREALISED: ProfitKind<UnrealisedRow> = {
  label: 'Unrealised P&L',
  profitOf: (row) => row.unRealisedPnL,
  figuresOf: (row) => [
    { label: 'Open Qty', value: row.openQty },
    { label: 'Avg. Price', value: row.avgPrice },
    { label: 'Open Value', value: row.openValue },
    { label: '', value: ' ' },
    { label: 'Prev. Price', value: row.prevClose },
    { label: 'Market Value', value: row.marketValue },
  ],
  trades: getUnrealisedTransactions,
};

export const UnrealisedReportScreen = screen(function UnrealisedReport() {
  return (
    <ReportTabs
      title="Unrealised P&L Report"
      reports={UNREALISED_REPORTS}
      page={(report) => <Unrealised report={report} />}
      slides={false}
    />
  );
});

function Unrealised({ report }: { report: Report<UnrealisedData> }) {
  const open = useReport(report);
  const ofShares = report.segment === 'Equity';
  return (
    <ReportPage
      open={open}
      banner={ofShares && <DiscrepancyBanner reply={open.loaded.data} />}
      totals={totals}
      row={(row: UnrealisedRow) => <ProfitRow row={row} kind={UNREALISED} detailed={!ofShares} />}
    />
  );
}

function totals({ totalSummary: sums }: UnrealisedData) {
  return (
    <Totals heading="Summary">
      <TotalsBox>
        <Total large caption="Market Value" value={sums.totalMarketValue} />
        <TotalsPair
          left={<Total caption="Investment Value" value={sums.totalInvestmentValue} />}
          right={
            <Total
              caption="Unrealised P&L"
              value={sums.totalUnRealisedPnL}
              indicator={sums.unRealisedPnLIndicator}
            />
          }
        />
      </TotalsBox>
    </Totals>
  );
}
