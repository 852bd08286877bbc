import type { ComponentProps } from 'react';
import { DataScreen } from '@/components/common/header/DataScreen';
import { screen } from '@/components/common/screen/screen';
import { TopTabs } from '@/components/common/tabs/TopTabs';
import { SCREEN_ID } from '@/constants/screens';
import type { Load } from '@/services/api/DataLoader';
import { useParams } from '@/services/navigation';
import { about } from '@/services/quotes/quoteCalls';
import type { SymbolRecord } from '@/utils/symbols';
import type { Basis } from '../../quoteRecords';
import { useChoiceData } from '../../useChoiceData';
import { type AboutAccounts, getBalanceSheet, getKeyRatioDetails, getProfitLoss } from '../fundamentalsCalls';
import { hasNoRows, type Period, periodsOf } from './comparePeriods';
import { Results } from './Results';
import { Statement, StatementPage } from './Statement';

interface Accounts {
  periodTxt: string | undefined;
  periods: Period[];
}

type LoadAccounts = (load: Load, data: AboutAccounts) => Promise<Accounts>;

const keyRatios: LoadAccounts = async ({ ask }, data) => {
  const { periodTxt, keyRatio } = await ask(getKeyRatioDetails, data);
  return { periodTxt, periods: periodsOf(keyRatio, (each) => each.ratioData) };
};

const profitAndLoss: LoadAccounts = async ({ ask }, data) => {
  const { periodTxt, profitLoss } = await ask(getProfitLoss, data);
  return { periodTxt, periods: periodsOf(profitLoss, (each) => each.plData) };
};

const balance: LoadAccounts = async ({ ask }, data) => {
  const { periodTxt, balanceSheet } = await ask(getBalanceSheet, data);
  return { periodTxt, periods: periodsOf(balanceSheet, (each) => each.balanceData) };
};

export const Finance = screen(function Financials() {
  const { symbol } = useParams<'Financials'>();
  const tabs = [
    { key: SCREEN_ID.KEY_RATIOS, page: <AccountsPage symbol={symbol} load={keyRatios} folds /> },
    { key: SCREEN_ID.PROFIT_LOSS, page: <AccountsPage symbol={symbol} load={profitAndLoss} /> },
    { key: SCREEN_ID.BALANCE_SHEET, page: <AccountsPage symbol={symbol} load={balance} valueWidth="37%" /> },
    { key: SCREEN_ID.RESULT, page: <Results symbol={symbol} /> },
  ];
  return (
    <DataScreen title={`FINANCIALS - ${symbol.symbol}`} tabbed>
      <TopTabs tabs={tabs.map((tab) => ({ ...tab, label: tab.key }))} />
    </DataScreen>
  );
});

interface AccountsPageProps extends Pick<ComponentProps<typeof Statement>, 'folds' | 'valueWidth'> {
  symbol: SymbolRecord;
  load: LoadAccounts;
}

function AccountsPage({ symbol, load, ...look }: AccountsPageProps) {
  const accounts = useChoiceData<Basis, Accounts>({
    first: 'Standalone',
    load: (calls, type) => load(calls, { type, ...about(symbol) }),
    isEmpty: ({ periods }) => hasNoRows(periods),
  });
  const { data, state, choice, choose } = accounts;
  // Without figures, only the key ratios hide their header.
  const heading = state === 'data' || !look.folds ? (data?.periodTxt ?? '') : undefined;
  return (
    <StatementPage basis={choice} onChoose={choose}>
      <Statement loaded={accounts} periods={data?.periods} heading={heading} {...look} />
    </StatementPage>
  );
}
