import { expect, test } from './support/phone';
import { openReport, reportCalls } from './support/reports';

type Spelling = [reportType: string, segmentType: string];
type Words = [tab: string, segmentType: string, sortOrder: string, email: Spelling, download: Spelling];

const DATE = expect.stringMatching(/^\d\d \w{3} \d{4}$/);
const RANGE = { dateFilter: 'custom', fromDate: expect.stringMatching(/^01 Apr \d{4}$/), toDate: DATE };
const NAMED = { dateFilter: expect.stringMatching(/^FY /), fromDate: '', toDate: '' };
const NONE = { dateFilter: '', fromDate: '', toDate: '' };

const REPORTS: [title: string, path: string, period: object, ...Words[]][] = [
  [
    'Ledger Report',
    'Ledger',
    RANGE,
    ['Equity', 'Equity', '', ['ledger', 'Equity'], ['ledger', 'Equity']],
    ['Commodity', 'Commodity', '', ['Ledger', 'Commodity'], ['ledger', 'Commodity']],
  ],
  [
    'Realised P&L Report',
    'RealisedPnL',
    RANGE,
    ['Equity', 'Equity', 'Descending', ['Realised', 'equity'], ['realisedPnL', 'Equity']],
    ['Derivative', 'Derivative', '', ['Realised', 'Derivative'], ['realisedPnL', 'Derivative']],
    ['Currency', 'Currency', 'Descending', ['Realised', 'currency'], ['realisedPnL', 'Currency']],
    ['Commodity', 'Commodity', 'Descending', ['Realised', 'commodity'], ['realisedPnL', 'Commodity']],
  ],
  [
    'Unrealised P&L Report',
    'UnRealisedPnL',
    NONE,
    ['Equity', 'Equity', '', ['Unrealised', 'equity'], ['unRealisedPnL', 'Equity']],
    ['Derivative', 'Derivative', '', ['Unrealised', 'Derivative'], ['unRealisedPnL', 'Derivative']],
    ['Currency', 'Currency', 'Descending', ['Unrealised', 'Currency'], ['unRealisedPnL', 'Currency']],
    ['Commodity', 'Commodity', 'Descending', ['Unrealised', 'Commodity'], ['unRealisedPnL', 'Commodity']],
  ],
  [
    'Tax Report',
    'Tax',
    NAMED,
    ['Equity', 'equity', '', ['tax', 'equity'], ['tax', 'Equity']],
    ['Derivative', 'derivative', '', ['Tax', 'derivative'], ['tax', 'Derivative']],
    ['Currency', 'currency', '', ['Tax', 'currency'], ['tax', 'Currency']],
    ['Commodity', 'commodity', '', ['Tax', 'commodity'], ['tax', 'Commodity']],
  ],
  [
    'Transaction Statement',
    'Transaction',
    RANGE,
    ['Equity', 'equity', '', ['Transaction', 'equity'], ['transaction', 'Equity']],
    ['Derivative', 'derivative', '', ['Transaction', 'derivative'], ['transaction', 'derivative']],
    ['Currency', 'currency', '', ['Transaction', 'currency'], ['transaction', 'currency']],
    ['Commodity', 'commodity', '', ['Transaction', 'commodity'], ['transaction', 'commodity']],
  ],
];

for (const [title, path, period, ...tabs] of REPORTS) {
  test(`${title}: each tab loads once, and is mailed and downloaded in the server’s words`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    const calls = reportCalls(page);
    await openReport(page, phone, title);

    for (const [tab, segmentType, sortOrder, email, download] of tabs) {
      await page.getByRole('tab', { name: tab }).tap();
      const share = async (way: string) => {
        await phone.button('Share').tap();
        await phone.button(way).tap();
        await expect(page.getByRole('dialog')).toBeHidden();
      };
      await expect(phone.button('Share')).toBeVisible();
      await expect(page.getByRole('progressbar')).toHaveCount(0);
      await share('SEND EMAIL');
      await expect(page.getByText('The report has been sent to')).toBeVisible();
      await Promise.all([page.waitForEvent('download'), share('DOWNLOAD')]);
      await expect(page.getByText('Report downloaded successfully')).toBeVisible();

      const filterObj = { ...period, filterBy: [], sortOrder, sortBy: '' };
      expect(calls().filter(([name]) => name !== 'FilterList')).toEqual([
        [path, { segmentType, filterObj }],
        ['SendEmail', { reportType: email[0], segmentType: email[1], filterObj }],
        [
          'Download',
          { reportType: download[0], segmentType: download[1], filterObj: { ...period, filterBy: [] } },
        ],
      ]);
    }
  });
}
