import { URL_PATHS } from '@/constants/urlPaths';
import { expectAccessible } from './support/accessibility';
import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { card, openPortfolio } from './support/portfolio';
import { openReport } from './support/reports';
import { requestsTo } from './support/requests';
import { passDepository } from './support/trading';

const RESOLVE = '/Order/ResolveDiscrepancy';
const EDIS_CONFIG = '/EDIS/GetEDISConfigDetails';

test('sales are authorised in part, then in full', async ({ page, phone }) => {
  const asked = requestsTo(page, EDIS_CONFIG);
  await phone.enter('noPOA');
  await openPortfolio(page);
  await phone.button('AUTHORISE NOW').tap();
  await page.getByRole('checkbox', { name: 'Symbols' }).tap();
  await expect(phone.button('SELECT & PROCEED')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'ARUNVI' }).tap();
  await page.getByLabel('Quantity of ARUNVI').fill('15');
  await phone.followAlert();
  await phone.button('Close').tap();
  await expect(page.getByLabel('Quantity of ARUNVI')).toHaveValue('15');
  await phone.button('SELECT & PROCEED').tap();
  await phone.button('ENTER T-PIN').tap();
  await passDepository(page);
  expect(asked).toEqual([
    {
      isApproveAll: 'false',
      isHoldingsFlow: 'true',
      approvalDetails: [{ qty: '15', symObj: expect.objectContaining({ symbol: 'ARUNVI' }) }],
    },
  ]);

  await phone.button('AUTHORISE NOW').tap();
  await expect(page.getByLabel('Quantity of ARUNVI')).toHaveValue('25');
  await expectAccessible(page);
  await phone.fail(EDIS_CONFIG, { kind: 'status', status: 500 }, 2);
  await phone.button('SELECT & PROCEED').tap();
  await phone.button('ENTER T-PIN').tap();
  await phone.button('Try Again').tap();
  // At the edge, and not above the button of the list below.
  await expect
    .poll(() => page.getByRole('alert').evaluate((message) => message.getBoundingClientRect().bottom))
    .toBe(844);
  await phone.button('Try Again').tap();
  await passDepository(page);
  await expect(card(page, 'ARUNVI')).toBeVisible();
  await expect(phone.button('AUTHORISE NOW')).toBeHidden();
});

test('typed trades outlast a refusal, and are not offered again after a lost reply', async ({
  page,
  phone,
}) => {
  const sent = requestsTo(page, RESOLVE);
  await phone.enter();
  await openPortfolio(page);
  await page.getByRole('button', { name: /^2 You have discrepancy stocks/ }).tap();
  await phone.button('ADD TRADE').tap();
  await phone.button('SUBMIT').tap();
  await expect(page.getByText('Fields Cannot be empty!')).toBeVisible();
  await page.getByLabel('Quantity').fill('30');
  await page.getByLabel('Enter Price').pressSequentially('0.5');
  await phone.button('Enter Date').tap();
  await expect(phone.button('Done')).toBeVisible();
  await expectAccessible(page);
  await phone.button('Done').tap();
  await expectAccessible(page);

  await phone.fail(RESOLVE, { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  await phone.button('SUBMIT').tap();
  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(page.getByLabel('Quantity')).toHaveValue('30');
  expect(sent[0]?.transactions).toEqual([
    { qty: '30', price: '0.50', transDate: expect.stringMatching(/^\d\d \w{3} \d{4}$/), referenceNo: '' },
  ]);

  await phone.fail(RESOLVE, { kind: 'lostReply' });
  const release = await hold(page, '/Order/Holdings');
  await phone.button('SUBMIT').tap();
  await phone.button('OK').tap();
  await expect(phone.button('EDIT')).toHaveCount(2);
  await phone.button('Close').tap();
  await expect(page.getByRole('progressbar').first()).toBeVisible();
  release();
  await expect(page.getByRole('button', { name: /^1 You have discrepancy stocks/ })).toBeVisible();
});

test('typed trades outlast a notification that the client follows, unless they were sent by then', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPortfolio(page);
  await page.getByText('UPDATE NOW').tap();
  await phone.button('ADD TRADE').tap();
  await expect(phone.button('SUBMIT')).toBeVisible();
  await phone.followAlert();
  await phone.button('Close').tap();
  // Nothing was typed, so the window has closed, and opens on its list again.
  await page.getByText('UPDATE NOW').tap();
  await phone.button('EDIT').tap();
  await page.getByLabel('Quantity').fill('10');
  await phone.followAlert();
  await expect(page.getByRole('heading', { name: 'Alerts' })).toBeVisible();
  await phone.pressBack();
  await expect(page.getByLabel('Quantity')).toHaveValue('10');

  const answer = await hold(page, '/Order/ModifyDiscrepancy');
  await phone.button('SUBMIT').tap();
  await phone.followAlert();
  await phone.fail('/Order/DiscrepancyHoldings', { kind: 'status', status: 500 });
  answer();
  await expect(page.getByText('Trades of Sarayuka Pharma: Your trades have been updated.')).toBeVisible();
  await phone.pressBack();
  await page.getByText('UPDATE NOW').tap();
  await phone.button('Try Again').tap();
  await expect(page.getByRole('group', { name: 'SARAYUKA' })).toContainText('RESLVD.QTY10');
});

test('typed trades outlast their report, which a notification that leads to a tab closes', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openReport(page, phone, 'Holdings Report');
  await page.getByText('UPDATE NOW').tap();
  await phone.button('EDIT').tap();
  await page.getByLabel('Quantity').fill('7');
  await phone.push({ title: 'Your holdings', clickAction: 'PORTFOLIO' });
  await phone.button('Your holdings').tap();
  await page.getByText('UPDATE NOW').tap();
  await expect(page.getByLabel('Quantity')).toHaveValue('7');
});

test('trades that are being typed outlast a notice from beneath, which then waits', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPortfolio(page);
  await page.getByText('UPDATE NOW').tap();
  await phone.button('ADD TRADE').tap();
  await page.getByLabel('Quantity').fill('30');
  const polled = page.waitForResponse(`**${URL_PATHS.ORDER_HOLDINGS}`);
  await phone.fail(URL_PATHS.ORDER_HOLDINGS, { kind: 'refusal', infoID: '' });
  await (await polled).finished();
  await page.getByLabel('Enter Price').pressSequentially('101.5');
  await expect(page.getByLabel('Quantity')).toHaveValue('30');
  await phone.pressBack();
  await phone.pressBack();
  await expect(page.getByText('Server Down, Please try again later.')).toBeVisible();
});

test('stored trades are edited only once they are there; back leads out step by step', async ({
  page,
  phone,
}) => {
  const sent = requestsTo(page, '/Order/ModifyDiscrepancy');
  await phone.enter();
  await openPortfolio(page);
  await phone.fail('/Order/DiscrepancyHoldings', {
    kind: 'refusal',
    infoID: '0',
    data: { discrepancies: [{}] },
  });
  await page.getByText('UPDATE NOW').tap();
  await expect(page.getByText('Discrepancy Details')).toBeVisible();
  await phone.button('Try Again').tap();
  await phone.button('ADD TRADE').tap();
  await expect(phone.button('SUBMIT')).toBeVisible();
  await phone.pressBack();
  await phone.fail('/Order/ResolvedTransactions', { kind: 'status', status: 500 });
  await phone.button('EDIT').tap();
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(phone.button('SUBMIT')).toBeHidden();
  await phone.pressBack();

  await phone.fail('/Order/ResolvedTransactions', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('EDIT').tap();
  await expect(page.getByLabel('Quantity')).toHaveValue('');
  await phone.pressBack();

  await phone.button('EDIT').tap();
  await page.getByLabel('Quantity').fill('10');
  await phone.button('SUBMIT').tap();
  await expect(page.getByText('Your trades have been updated.')).toBeVisible();
  await expect(page.getByRole('group', { name: 'SARAYUKA' })).toContainText('RESLVD.QTY10');
  expect(sent).toMatchObject([{ transactions: [{ qty: '10', referenceNo: expect.stringMatching(/\d/) }] }]);
  await phone.pressBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(card(page, 'ARUNVI')).toBeVisible();
});
