import { expect, test } from './support/phone';
import { openReport, reportCalls } from './support/reports';

// How each segment spells its calls is held beside the engine. Here: that each screen is joined to its own.

const DAY = /^\d\d \w{3} \d{4}$/;
const ACCOUNTS = ['Equity', 'Commodity'];
const SEGMENTS = ['Equity', 'Derivative', 'Currency', 'Commodity'];

/** The words are those of the last tab. */
const REPORTS: [title: string, path: string, tabs: string[], email: string, download: string][] = [
  ['Ledger Report', 'Ledger', ACCOUNTS, 'Ledger', 'ledger'],
  ['Portfolio Report', 'Portfolio', [], 'Portfolio', 'Portfolio'],
  ['Holdings Report', 'Holdings', [], 'holdings', 'holdings'],
  ['Realised P&L Report', 'RealisedPnL', SEGMENTS, 'Realised', 'realisedPnL'],
  ['Unrealised P&L Report', 'UnRealisedPnL', SEGMENTS, 'Unrealised', 'unRealisedPnL'],
  ['Tax Report', 'Tax', SEGMENTS, 'Tax', 'tax'],
  ['Transaction Statement', 'Transaction', SEGMENTS, 'Transaction', 'transaction'],
  ['Contract Notes', 'ContractNotes', ACCOUNTS, 'contractNote', 'contractNote'],
  ['Sauda Bills', 'SaudaBill', SEGMENTS, 'SaudaBills', 'saudaBills'],
];

/** These share the document of a day that is tapped. */
const BY_DAY = ['Contract Notes', 'Sauda Bills'];

const spelt = (segment: string) => expect.stringMatching(new RegExp(`^${segment}$`, 'i'));

for (const [title, path, tabs, email, download] of REPORTS) {
  test(`${title}: each tab loads once, and what is shown is mailed and downloaded`, async ({
    page,
    phone,
  }) => {
    await phone.enter();
    const calls = reportCalls(page);
    await Promise.all([page.waitForResponse(new RegExp(`/Report/${path}/`)), openReport(page, phone, title)]);
    for (const name of tabs.slice(1)) await page.getByRole('tab', { name }).tap();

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

    const loads = tabs.length > 0 ? tabs.map((tab) => [path, { segmentType: spelt(tab) }]) : [[path, {}]];
    const shown = {
      segmentType: spelt(tabs.at(-1) ?? ''),
      filterObj: byDay ? { toDate: await opener.getAttribute('aria-label') } : { filterBy: [] },
    };
    expect(calls()).toMatchObject([
      ['FilterList', {}],
      ...loads,
      ['SendEmail', { reportType: email, ...shown }],
      ['Download', { reportType: download, ...shown }],
    ]);
  });
}
