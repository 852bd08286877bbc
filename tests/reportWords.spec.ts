import { expect, test } from './support/phone';
import { openReport, reportCalls } from './support/reports';

type Spelling = [reportType: string, segmentType: string];
/** A report without segments has neither tab nor segment type. */
type Words = [
  tab: string | undefined,
  segmentType: string | undefined,
  sortOrder: string,
  email: Spelling,
  download: Spelling,
];

const DAY = /^\d\d \w{3} \d{4}$/;
const DATE = expect.stringMatching(DAY);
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
  ['Portfolio Report', 'Portfolio', NONE, [undefined, undefined, '', ['Portfolio', ''], ['Portfolio', '']]],
  ['Holdings Report', 'Holdings', NONE, [undefined, undefined, '', ['holdings', ''], ['holdings', '']]],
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
  [
    'Contract Notes',
    'ContractNotes',
    RANGE,
    ['Equity', 'equity', '', ['contractNote', 'equity'], ['contractNote', 'Equity']],
    ['Commodity', 'commodity', '', ['contractNote', 'commodity'], ['contractNote', 'Commodity']],
  ],
  [
    'Sauda Bills',
    'SaudaBill',
    RANGE,
    ['Equity', 'equity', '', ['SaudaBills', 'equity'], ['saudaBills', 'Equity']],
    ['Derivative', 'derivative', '', ['SaudaBills', 'derivative'], ['saudaBills', 'Derivative']],
    ['Currency', 'currency', '', ['SaudaBills', 'currency'], ['saudaBills', 'Currency']],
    ['Commodity', 'commodity', '', ['SaudaBills', 'commodity'], ['saudaBills', 'Commodity']],
  ],
];

/** These share the document of a day that is tapped. */
const BY_DAY = ['Contract Notes', 'Sauda Bills'];

for (const [title, path, period, ...tabs] of REPORTS) {
  test(`${title}: each tab loads once, and is mailed and downloaded in the server’s words`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    const calls = reportCalls(page);
    await openReport(page, phone, title);

    for (const [tab, segmentType, sortOrder, email, download] of tabs) {
      if (tab) await page.getByRole('tab', { name: tab }).tap();
      const byDay = BY_DAY.includes(title);
      const opener = byDay ? page.getByRole('button', { name: DAY }).first() : phone.button('Share');
      const share = async (way: string) => {
        await opener.tap();
        await phone.button(way).tap();
        await expect(page.getByRole('dialog')).toBeHidden();
      };
      await expect(opener).toBeVisible();
      await expect(page.getByRole('progressbar')).toHaveCount(0);
      await share('SEND EMAIL');
      await expect(page.getByText('The report has been sent to')).toBeVisible();
      await Promise.all([page.waitForEvent('download'), share('DOWNLOAD')]);
      await expect(page.getByText('Report downloaded successfully')).toBeVisible();

      const filterObj = { ...period, filterBy: [], sortOrder, sortBy: '' };
      const day = byDay && { toDate: await opener.getAttribute('aria-label') };
      const downloaded = { ...(day ? { ...NONE, ...day } : period), filterBy: [] };
      expect(calls().filter(([name]) => name !== 'FilterList')).toEqual([
        [path, path === 'Portfolio' ? {} : { segmentType, filterObj }],
        ['SendEmail', { reportType: email[0], segmentType: email[1], filterObj: { ...filterObj, ...day } }],
        ['Download', { reportType: download[0], segmentType: download[1], filterObj: downloaded }],
      ]);
    }
  });
}
