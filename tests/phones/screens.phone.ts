import { expect, test } from '@jest/globals';
import { act, screen } from '@testing-library/react-native/pure';
import { ENTRIES_BELOW_REPORTS, entriesAboveReports } from '@/app/menuEntries';
import { REPORTS } from '@/components/screens/postlogin/reports/reportTitles';
import { SCREEN_ID } from '@/constants/screens';
import { goTo, goToTabs } from '@/services/navigation';
import { eventually, phone, press } from './support/phone';

// Each test fails on an error in drawing, a text outside a `Text` and a built-in that Hermes lacks.

/** Opens all visible tabs, and the tabs inside them, the innermost first. */
async function visitTabs(visited = new Set<unknown>()): Promise<void> {
  await phone.settle();
  const tabs = screen.queryAllByRole('tab').filter((tab) => !visited.has(tab));
  for (const tab of tabs) visited.add(tab);
  for (const tab of tabs) {
    if (!screen.queryAllByRole('tab').includes(tab)) continue;
    press(tab);
    await visitTabs(visited);
  }
}

test('every tab opens, and every tab inside one', async () => {
  await phone.enter();
  await visitTabs();
  expect(screen.getAllByRole('tab', { name: 'Research', selected: true })).not.toEqual([]);
});

test('every entry of the side menu opens, with its tabs', async () => {
  await phone.enter();
  const home = phone.route();
  const entries = [
    ...entriesAboveReports({ showEsipTab: false, showBasketTab: false }),
    ...ENTRIES_BELOW_REPORTS,
  ];
  const ways = [...entries.map(({ label }) => [label]), ...REPORTS.map(([label]) => ['Reports', label])];
  for (const way of ways) {
    await phone.choose(...way);
    await eventually(() => expect([way, phone.route()]).not.toEqual([way, home]));
    await visitTabs();
    act(goToTabs);
  }
});

const QUOTE_TABS = [
  ['Depth', 'BID'],
  ['F&O', 'Option Chain'],
  ['News', 'RESULT'],
  ['Financials', 'About Company'],
  ['Shareholding Pattern', 'Mutual Funds'],
] as const;

/** Screens that need more than a tab or the menu, each with the steps from the watchlist to a visible text. */
const WAYS: Record<string, () => Promise<unknown>> = {
  'the change of an alert': async () => {
    await phone.tap('Alerts');
    await phone.tap(/LTP is Less Than/);
    await phone.tap('EDIT');
    await phone.tap(/^Is /);
    await phone.see('Greater Than Equal To');
  },
  'the way to pay': async () => {
    await phone.choose('Funds');
    await phone.tap('ADD FUNDS');
    await phone.type('Amount to Transfer', '500');
    await phone.tap('PROCEED');
    await phone.tap('NEFT / RTGS / IMPS');
    await phone.see('BNYN0000060');
  },
  'the funds history': async () => {
    await phone.choose('Funds');
    await phone.tap('TRANSACTION HISTORY');
    await phone.tap(/^Period \d/);
    await phone.see('Done');
  },
  'the withdrawal of funds': async () => {
    await phone.choose('Funds');
    await phone.tap('WITHDRAW FUNDS');
    await phone.type('Amount to Withdraw', '500');
    await phone.tap('PROCEED');
    await phone.see('Under Process');
  },
  'a basket, its item form and its editor': async () => {
    await phone.choose('Basket Orders');
    await phone.tap(/^Long term/);
    await phone.settle();
    await phone.tap(/TEJASVAR/);
    await phone.tap('MODIFY');
    await phone.see('Product Type');
    await phone.tap('BUY');
    await phone.see('Basket updated successfully.');
    await phone.settle();
    await phone.tap('Edit');
    await phone.see('DELETE BASKET');
  },
  'the choice of a watchlist': async () => {
    await phone.tap('MY WATCHLIST');
    await phone.tap('FUTURES', 'radio');
    await phone.see('DHRUVA BANK');
  },
  'the order of symbols': async () => {
    await phone.tap('Edit symbols');
    await phone.tap(/^Remove /);
  },
  'the index of a list of movers': async () => {
    await phone.tap('Markets', 'tab');
    await phone.see('TOP GAINERS');
    act(() => goTo(SCREEN_ID.MARKET_MOVERS));
    await phone.tap('Index, DHRUVA 500');
    await phone.tap('DHRUVA IT', 'radio');
    await phone.tap('Volume Shockers', 'tab');
    await phone.see('DHRUVA 500');
  },
  'the conversion of a position': async () => {
    await phone.tap('Portfolio', 'tab');
    await phone.tap(/Positions/, 'tab');
    await phone.tap(/^RAJVANTI/);
    await phone.tap('CONVERT');
    await phone.see('Convert Product Type');
  },
  'the trades behind a discrepancy': async () => {
    await phone.tap('Portfolio', 'tab');
    await phone.tap(/UPDATE NOW/);
    await phone.tap('EDIT');
    await phone.see('SUBMIT');
  },
  'the ring of the portfolio, and a group of its holdings': async () => {
    await phone.choose('Reports', 'Portfolio Report');
    await phone.tap('Market Cap', 'radio');
    await phone.tap(/^Large Cap/);
    await phone.see('ARUNVI');
  },
  'the details of a holding': async () => {
    await phone.choose('Reports', 'Holdings Report');
    await phone.tap(/^ARUNVI/);
    await phone.see('Invest Value');
  },
  'the trades behind a profit, and the list of other reports': async () => {
    await phone.choose('Reports', 'Unrealised P&L Report');
    await phone.tap('Unrealised P&L Report');
    await phone.tap('Close list');
    await phone.tap(/^ARUNVI/);
    await phone.see('Transaction Details');
  },
  'the market data': async () => {
    const texts = [
      [SCREEN_ID.ALL_INDICES, 'DHRUVA MIDCAP'],
      [SCREEN_ID.CORPORATE_ACTIONS, 'Ex-Date'],
      [SCREEN_ID.RESULTS, /\d\(\d.*%\)$/],
      [SCREEN_ID.FIIDII, 'FII OPTION'],
      [SCREEN_ID.OI_ANALYSIS, 'Open Interest'],
      [SCREEN_ID.ROLLOVER, 'Roll Cost'],
    ] as const;
    for (const [name, text] of texts) {
      act(() => goTo(name));
      await phone.see(text);
      await phone.tap('Close');
    }
  },
  "an order's trades and its cancellation": async () => {
    await phone.tap('Orders', 'tab');
    await phone.tap(/JYOTVARI/);
    await phone.tap('Show Trade Summary');
    await phone.tap('CANCEL');
    await phone.see('Are you sure want to cancel the order?');
  },
  'the order pad, up to its result': async () => {
    await phone.tap('Orders', 'tab');
    await phone.tap(/BHAVYOM/);
    await phone.tap('MODIFY');
    await phone.tap('View More');
    await phone.see('Disclosed Qty');
    await phone.type('Quantity', '3');
    await phone.tap('BUY');
    await phone.tap('CONFIRMATION');
    await phone.see('Order Modified');
  },
  'a research call': async () => {
    await phone.tap('Research', 'tab');
    await phone.tap(/TEJASVAR/);
    await phone.see('History');
  },
  'the instalments and the modification of a SIP': async () => {
    await phone.choose('SIPs');
    await phone.tap(/ARUNVI/);
    await phone.tap('Transaction Details');
    await phone.see('Instalment 1 executed');
    await phone.tap('MODIFY');
    await phone.tap('Every, 5');
    await phone.tap('10', 'radio');
    await phone.tap('SUBMIT SIP');
    await phone.see('10th of every Month');
  },
  'a quote with all its tabs': async () => {
    await phone.tap(/^ARUNVI/);
    await phone.see('Key Stats');
    for (const [tab, text] of QUOTE_TABS) {
      await phone.tap(tab, 'tab');
      await phone.see(text);
    }
  },
  "a company's statements": async () => {
    await phone.tap(/^ARUNVI/);
    await phone.tap('Financials', 'tab');
    await phone.tap('See All Key Financials');
    await phone.tap('Margins');
    await phone.see('Net Margin (%)');
    await visitTabs();
    await phone.see('Quarterly');
  },
  "a company's announcement": async () => {
    await phone.tap(/^ARUNVI/);
    await phone.tap('See All Events');
    await phone.see('ALL');
    await phone.tap('more');
    await phone.see('Company Announcement');
  },
  "a company's peers": async () => {
    await phone.tap(/^ARUNVI/);
    await phone.tap('Advance Options');
    await phone.tap('Compare with Peer');
    await phone.see('ROCE(%)');
    await visitTabs();
    await phone.see('5Y');
  },
  'the change of password': async () => {
    await phone.choose('Settings');
    await phone.tap(/Change Password/i);
    await phone.see('SAVE CHANGES');
  },
};

test.each(Object.entries(WAYS))('%s is drawn', async (_, walk) => {
  await phone.enter();
  await walk();
  await phone.settle();
});
