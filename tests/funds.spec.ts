import type { Page } from '@playwright/test';
import { URL_PATHS } from '@/constants/urlPaths';
import { expectAccessible } from './support/accessibility';
import { doubleTap } from './support/doubleTap';
import { hold } from './support/hold';
import { loseCall } from './support/loseCall';
import { otherPhone } from './support/otherPhone';
import { expect, type Phone, test } from './support/phone';
import { plainText, requestsTo } from './support/requests';
import { openPad } from './support/trading';
import { goHome } from './support/walk';

test.use({ contextOptions: { reducedMotion: 'no-preference' } });

const OUTCOME = '/Payment/TransactionResponse';

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const gateway = (page: Page, button: string) =>
  page.frameLocator('iframe').getByRole('button', { name: button, exact: true });
const rows = (page: Page) => page.getByRole('group');

async function askToPay(page: Page, phone: Phone, amount: string): Promise<void> {
  await page.getByLabel('Amount to Transfer').fill(amount);
  await phone.button('PROCEED').tap();
  await page.getByRole('radio', { name: 'NET BANKING' }).tap();
  await phone.button(`ADD ₹ ${amount}`).tap();
}

async function askToWithdraw(page: Page, phone: Phone, amount: string): Promise<void> {
  await page.getByLabel('Amount to Withdraw').fill(amount);
  await phone.button('PROCEED').tap();
}

test('a UPI payment whose outcome loses its reply twice is credited once and shown as paid', async ({
  page,
  phone,
}) => {
  await phone.enter('empty');
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('99.99');
  await phone.button('PROCEED').tap();
  await expect(shown(page, 'Amount should be greater than Rs.100')).toBeVisible();
  await page.getByLabel('Amount to Transfer').fill('2500.5');
  await phone.button('PROCEED').tap();

  for (const [upiID, complaint] of [
    ['a@bny', 'Please enter a valid UPI ID'],
    ['nobody', 'This UPI ID does not exist.'],
  ] as const) {
    await page.getByLabel('UPI ID').fill(upiID);
    await phone.button('ADD ₹ 2500.5').tap();
    await expect(shown(page, complaint)).toBeVisible();
  }
  await expectAccessible(page);
  await page.getByLabel('UPI ID').fill('asha@banyan');
  await phone.fail(OUTCOME, { kind: 'lostReply' }, 2);
  await phone.button('ADD ₹ 2500.5').tap();
  await expect(page.frameLocator('iframe').getByText('upi, asha@banyan')).toBeVisible();
  await phone.pressBack();
  await gateway(page, 'Pay').tap();
  await expect(shown(page, 'Confirming your transaction')).toBeVisible();
  await phone.pressBack();
  await expect(page.getByRole('alert')).toContainText(/Success₹ 2500.5Funds have been added.*ID: PG\d+/, {
    timeout: 20_000,
  });
  await phone.button('OK').tap();
  await expect(shown(page, '₹ 2,500.50')).toHaveCount(1);

  await phone.button('ADD FUNDS').tap();
  await expect(shown(page, 'Margin Available : ₹ 2,500.50')).toBeVisible();
  await page.getByLabel('Amount to Transfer').fill('100');
  await phone.button('PROCEED').tap();
  await expect(page.getByLabel('UPI ID')).toHaveValue('asha@banyan');
});

test('a checkout that fails or is closed credits nothing, and the next try leads back to the margin report', async ({
  page,
  phone,
}) => {
  await phone.enter('empty');
  await phone.choose('Margin');
  await phone.button('Add Funds').tap();
  // The client waits neither for this answer, nor for it before the next payment's.
  await phone.fail(OUTCOME, { kind: 'silence' });
  await askToPay(page, phone, '700');
  const tryAgain = () => phone.button('TRY AGAIN').tap();
  for (const [answer, wayBack] of [
    ['Fail', tryAgain] as const,
    ['Close', () => phone.pressBack()] as const,
  ]) {
    await gateway(page, answer).tap();
    await expect(page.getByRole('alert')).toContainText(/Transaction FailedID: PG\d+/);
    await wayBack();
    await phone.button('ADD ₹ 700').tap();
  }
  await gateway(page, 'Pay').tap();
  await expect(page.getByRole('alert')).toContainText('Success');
  await phone.fail('/Report/Margin', { kind: 'status', status: 503 });
  await phone.pressBack();
  await phone.button('This may not show the latest changes yet. Try Again').tap();
  await expect(rows(page).filter({ hasText: 'Funds available for trading' })).toHaveText(/trading700\.00$/);
  await expect.poll(() => phone.events('Margin_report_to_click_add_funds')).toHaveLength(1);
});

test('a payment that the server never answers waits with its ID, and bars others until it is confirmed', async ({
  page,
  phone,
}) => {
  test.slow();
  await phone.enter('empty');
  await phone.choose('Margin');
  await phone.button('Add Funds').tap();
  await phone.fail(OUTCOME, { kind: 'status', status: 503 }, 5);
  await askToPay(page, phone, '300');
  await gateway(page, 'Pay').tap();
  await expect(page.getByRole('alert')).toContainText(/Confirmation Pending.*ID: PG\d+/, { timeout: 30_000 });
  await phone.button('LATER').tap();
  await phone.button('Close').tap();

  await phone.choose('Funds');
  await page.getByRole('button', { name: /PG\d+\) is not confirmed yet/ }).tap();
  await phone.pressBack();
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('999');
  await phone.button('PROCEED').tap();
  await expect(shown(page, /another payment once this one is confirmed or dismissed/)).toBeVisible();
  await phone.button('CONFIRM AGAIN').tap();
  await expect(page.getByRole('alert')).toContainText('Success₹ 300');
  await phone.fail('/Report/Margin', { kind: 'status', status: 503 });
  await phone.button('OK').tap();
  await phone.button('The latest balance could not be loaded. Try Again').tap();
  await expect(shown(page, '₹ 300.00')).toHaveCount(1);

  await phone.button('ADD FUNDS').tap();
  await askToPay(page, phone, '999');
  await gateway(page, 'Pay').waitFor();
});

test('a payment during which the session expires waits for its own client, also when the server then disowns the app', async ({
  page,
  phone,
}) => {
  test.slow();
  const client = await phone.enter('empty');
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('400');
  await phone.button('PROCEED').tap();
  await page.getByLabel('UPI ID').fill('asha@banyan');
  await phone.button('ADD ₹ 400').tap();
  await gateway(page, 'Pay').waitFor();
  await phone.turn('expire');
  await gateway(page, 'Pay').tap();
  await expect(phone.button('LOGIN')).toBeVisible();

  await phone.logIn(await phone.newClient('empty'));
  await phone.button('ENABLE NOW').tap();
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('150');
  await phone.button('PROCEED').tap();
  await expect(page.getByLabel('UPI ID')).toHaveValue('');
  await page.getByRole('radio', { name: 'NET BANKING' }).tap();
  await phone.button('ADD ₹ 150').tap();
  await gateway(page, 'Pay').waitFor();

  await page.goto('about:blank');
  await phone.turn('forget-app');
  await phone.start();
  await phone.logIn(client);
  await phone.button('Accept').tap();
  await expect(page.getByRole('dialog')).toContainText(/payment of ₹\s400 \(ID:\sPG\d+\) is not confirmed/);
  await phone.button('VIEW').tap();
  await phone.button('CONFIRM AGAIN').tap();
  await phone.button('OK').tap();
  await phone.choose('Funds');
  await expect(shown(page, '₹ 400.00')).toHaveCount(1);
  await expect(shown(page, 'is not confirmed')).toHaveCount(0);
});

test('a checkout that is left, or under which the app is closed, is told with its ID until the client dismisses it', async ({
  page,
  phone,
}) => {
  const interrupted = /₹ 150This payment was interrupted.*once you have dismissed this one.*ID: PG\d+/;
  const outcomes = requestsTo(page, OUTCOME);
  await phone.enter('biometric');
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('150');
  await phone.button('PROCEED').tap();
  await page.getByRole('radio', { name: 'NET BANKING' }).tap();
  // What opens over the checkout couldn't be left.
  await doubleTap(phone.button('ADD ₹ 150'), 'Cancel payment', phone.button('NEFT / RTGS / IMPS'));
  await phone.button('Cancel payment').tap();
  await phone.button('CANCEL PAYMENT').tap();
  await phone.button('LATER').tap();
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('999');
  await phone.button('PROCEED').tap();
  await expect(page.getByRole('alert')).toContainText(interrupted);
  await phone.button('Dismiss this payment').tap();
  await phone.button('DISMISS').tap();
  await phone.button('ADD FUNDS').tap();
  await askToPay(page, phone, '150');
  await gateway(page, 'Pay').waitFor();

  await phone.start();
  await phone.button('Accept').tap();
  await phone.button('VIEW').tap();
  await expect(page.getByRole('alert')).toContainText(interrupted);
  await expect(page.getByRole('dialog')).toBeHidden();
  await phone.button('LATER').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
  expect(outcomes).toEqual([]);
});

test('a notification that is tapped during a payment leads on when the client is done with it', async ({
  page,
  phone,
}) => {
  await phone.enter('plain', { os: 'ios' });
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await phone.push({ title: 'Price reached', clickAction: 'MNU_ALERTS' });
  await askToPay(page, phone, '500');
  await gateway(page, 'Pay').waitFor();
  await phone.button('Price reached').tap();
  await gateway(page, 'Fail').tap();
  await phone.button('TRY AGAIN').tap();
  await phone.button('ADD ₹ 500').tap();
  await gateway(page, 'Pay').tap();
  await phone.button('OK').tap();
  await expect(page.getByRole('heading', { name: 'Alerts' })).toBeVisible();
  await phone.pressBack();
  await expect(phone.button('WITHDRAW FUNDS')).toBeVisible();
});

test('the broker’s account is copied, and the chosen bank keeps its own mode on the way back', async ({
  page,
  phone,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const payments = requestsTo(page, URL_PATHS.PAYINDETAILS);
  await phone.enter('empty');
  await phone.choose('Funds');
  // The first is asked in advance.
  await phone.fail('/Funds/BankList', { kind: 'refusal', infoID: 'EGN004' }, 2);
  await phone.button('ADD FUNDS').tap();
  await page.getByLabel('Amount to Transfer').fill('100');
  await phone.button('PROCEED').tap();
  await phone.button('Your bank accounts could not be loaded. Try Again').tap();
  await phone.button('Select Bank Account: Banyan Bank, XX4821').tap();
  await page.getByRole('radio', { name: 'Konkan Trust Bank, XX7305' }).tap();
  await expect(page.getByLabel('UPI ID')).toBeHidden();

  await phone.fail('/Payment/GetBeneficiaryDetails', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('NEFT / RTGS / IMPS').tap();
  await phone.button('The account could not be loaded. Try Again').tap();
  await expect(shown(page, 'BNYN0000060')).toBeVisible();
  await phone.button('Having problem in adding this ?').tap();
  await phone.button('Copy second account number').tap();
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe('00600340027781');
  await phone.pressBack();
  await expect(page.getByRole('radio', { name: 'NET BANKING' })).toBeChecked();
  await phone.button('ADD ₹ 100').tap();
  await gateway(page, 'Pay').waitFor();
  expect(payments).toMatchObject([
    { bankAccount: expect.stringMatching(/7305$/), bankCode: 'KNKT', ifsc: 'KNKT0007305' },
  ]);
});

test('exactly the limit can be withdrawn but not a paisa more, and the request can be cancelled', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter('empty');
  const withdrawals = requestsTo(page, '/Funds/WithdrawRequest');
  await phone.choose('Funds');
  await phone.button('ADD FUNDS').tap();
  await askToPay(page, phone, '1000.5');
  await gateway(page, 'Pay').tap();
  await phone.button('OK').tap();
  await phone.button('WITHDRAW FUNDS').tap();
  await phone.button('Select Your Account: Banyan Bank, XX4821').tap();
  await page.getByRole('radio', { name: 'Konkan Trust Bank, XX7305' }).tap();
  await askToWithdraw(page, phone, '-500');
  await expect(shown(page, 'Please enter a valid amount')).toBeVisible();
  await askToWithdraw(page, phone, '1000.51');
  await expect(shown(page, "Amount can't be more than withdrawable.")).toBeVisible();
  await phone.fail('/Funds/WithdrawRequest', { kind: 'drop' });
  await askToWithdraw(page, phone, '1000.5');
  await expect(shown(page, 'No answer from the server')).toBeVisible();
  await phone.button('OK').tap();
  // A single tap can't send it again, and the next try goes to the same account.
  await expect(page.getByLabel('Amount to Withdraw')).toHaveValue('');
  await askToWithdraw(page, phone, '1000.5');
  await expect(shown(page, 'Withdrawal request has been placed')).toBeVisible();
  await expect(shown(page, /^Under Process$/)).toBeVisible();
  expect((await phone.books(loginID)).funds.withdrawing).toBe(100_050);
  const asked = {
    amt: '1000.50',
    bankName: 'Konkan Trust Bank',
    bankAccountNo: expect.stringMatching(/7305$/),
  };
  expect(withdrawals).toMatchObject([asked, asked]);

  await expect(shown(page, 'To Konkan Trust Bank, XX7305')).toBeVisible();
  await expectAccessible(page);
  // The server doesn't say where a pending request goes. It can be cancelled even if the accounts don't load.
  await phone.pressBack();
  await phone.fail('/Funds/BankList', { kind: 'status', status: 503 });
  await phone.button('WITHDRAW FUNDS').tap();
  await expect(shown(page, 'The latest figures could not be loaded.')).toBeVisible();
  await expect(phone.button('CANCEL REQUEST')).toBeEnabled();
  await expect(page.getByText(/XX\d{4}/).filter({ visible: true })).toHaveCount(0);
  // A refusal may mean that the request has changed, so its state is read again.
  await phone.fail('/Funds/CancelWithdrawTransaction', { kind: 'refusal', infoID: 'EGN002' });
  await phone.button('CANCEL REQUEST').tap();
  await expect(shown(page, 'The latest figures could not be loaded.')).toBeHidden();
  await phone.button('CANCEL REQUEST').tap();
  await expect(shown(page, 'Fund withdrawal request has been cancelled')).toBeVisible();
  await expect(page.getByLabel('Amount to Withdraw')).toHaveValue('');
  expect((await phone.books(loginID)).funds.withdrawing).toBe(0);
});

test('after a withdrawal without an answer nothing can be sent until the pending state is known', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  await page.getByLabel('Amount to Withdraw').waitFor();
  await phone.fail('/Funds/WithdrawRequest', { kind: 'lostReply' });
  await phone.fail('/Funds/WithdrawableAmount', { kind: 'status', status: 503 }, 1);
  await askToWithdraw(page, phone, '1500');
  await expect(shown(page, 'The latest figures could not be loaded.')).toBeVisible();
  await expect(shown(page, 'No answer from the server.')).toBeVisible();
  await phone.button('OK').tap();
  await expect(phone.button('PROCEED')).toBeDisabled();
  await page.getByRole('button', { name: 'Try Again' }).tap();
  await expect(shown(page, '₹ 1,500.00')).toBeVisible();
  await expect(phone.button('CANCEL REQUEST')).toBeEnabled();
});

test('the balance and a pending withdrawal follow the client’s other phone on the return to the app', async ({
  page,
  phone,
}) => {
  const client = await phone.enter();
  const { second, other } = await otherPhone(page, client);
  await phone.choose('Funds');
  await other.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  const replaceRequest = async (told: string) => {
    await phone.button(/^Select Your Account/).tap();
    await page.getByRole('radio', { name: 'Konkan Trust Bank, XX7305' }).tap();
    await askToWithdraw(page, phone, '1500');
    await expect(shown(page, told)).toBeVisible();

    await phone.become('background');
    await other.button('WITHDRAW FUNDS').tap();
    await other.button('CANCEL REQUEST').tap();
    await askToWithdraw(second, other, '300000');
    await expect(shown(second, 'To Banyan Bank, XX4821')).toBeVisible();
    await phone.become('active');
    await expect(shown(page, '₹ 3,00,000.00')).toBeVisible();
    await expect(shown(page, /^To /)).toHaveCount(0);
  };
  await replaceRequest('To Konkan Trust Bank, XX7305');
  await other.pressBack();
  await phone.button('CANCEL REQUEST').tap();
  await page.getByLabel('Amount to Withdraw').waitFor();
  // This phone never learns which request was its own.
  await phone.fail('/Funds/WithdrawableAmount', { kind: 'status', status: 503 });
  await replaceRequest('The latest figures could not be loaded.');

  await phone.pressBack();
  await expect(shown(page, '₹ 2,00,000.00')).toHaveCount(1);
  await phone.become('background');
  await other.button('CANCEL REQUEST').tap();
  await expect(second.getByLabel('Amount to Withdraw')).toBeVisible();
  await phone.become('active');
  await expect(shown(page, '₹ 5,00,000.00')).toHaveCount(1);

  await phone.button('WITHDRAW FUNDS').tap();
  await page.getByLabel('Amount to Withdraw').waitFor();
  await askToWithdraw(second, other, '100000');
  await expect(shown(second, 'Under Process')).toBeVisible();
  await askToWithdraw(page, phone, '1500');
  await expect(shown(page, 'Another withdrawal is still under process.')).toBeVisible();
  await expect(shown(page, '₹ 1,00,000.00')).toBeVisible();

  await phone.pressBack();
  await phone.pressBack();
  await openPad(page, 'ARUNVI', 'BUY');
  await expect(shown(page, /^Avail.*₹\s4,00,000.00$/)).toBeVisible();
  await phone.become('background');
  await other.button('CANCEL REQUEST').tap();
  await expect(second.getByLabel('Amount to Withdraw')).toBeVisible();
  await phone.become('active');
  await expect(shown(page, /^Avail.*₹\s5,00,000.00$/)).toBeVisible();
});

test('a first balance call without an answer hides no balance on the next network, nor when it fails at last', async ({
  page,
  phone,
}) => {
  let lose = () => {};
  const lost = new Promise<void>((resolve) => {
    lose = resolve;
  });
  await page.route('**/Report/Margin/*', (route) => lost.then(() => route.abort()), { times: 1 });
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('/Report/Margin/'));
  await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  await phone.changeNetwork();
  const balance = shown(page, /^Avail.*₹\s5,00,000.00$/);
  await expect(balance).toBeVisible();
  lose();
  await failure;
  await page.waitForTimeout(500);
  await expect(balance).toBeVisible();
});

test('yesterday’s balance passes nowhere for today’s, and limits without data offer a retry', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  const balance = shown(page, /^Avail.*₹\s5,00,000.00$/);
  await expect(balance).toBeVisible();
  const spendDays = (days: number) => page.clock.setSystemTime(Date.now() + days * 24 * 60 * 60 * 1000);
  // Whoever fills in an order over midnight isn't left without one.
  await spendDays(1);
  await Promise.all([page.waitForResponse(/Report\/Margin/), page.getByLabel('Quantity').fill('2')]);
  await expect(balance).toBeVisible();

  await phone.become('background');
  // First, or the next price could still bring the new day's balance.
  await phone.fail('/Report/Margin', { kind: 'refusal', infoID: 'EGN004' }, 9);
  await spendDays(2);
  await phone.become('active');
  await expect(shown(page, /^Avail.*--$/)).toBeVisible();

  await goHome(page, phone);
  await phone.choose('Funds');
  const retry = phone.button('The latest balance could not be loaded. Try Again');
  await expect(retry).toBeVisible();
  await expect(shown(page, /₹/)).toHaveCount(0);
  await phone.mend();
  await retry.tap();
  await expect(shown(page, '₹ 5,00,000.00')).toHaveCount(1);
});

test('an order that is answered late leaves the account and the amount of a withdrawal, however the banks are listed then', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openPad(page, 'ARUNVI', 'BUY');
  const release = await hold(page, '/Order/NewOrder');
  await phone.button('BUY').tap();
  await phone.button('CONFIRMATION').tap();
  await phone.push({ title: 'Market open', clickAction: 'HOMEPAGE' });
  await phone.button('Market open').tap();
  await phone.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  await page.getByLabel('Amount to Withdraw').fill('150');
  await page.route('**/Funds/BankList/*', async (route) => {
    const reply = await route.fetch();
    const json = JSON.parse(plainText(reply.headers(), await reply.text()));
    json.response.data.bankList.reverse();
    await route.fulfill({ json });
  });

  await Promise.all([page.waitForResponse(/WithdrawableAmount/), release()]);
  await expect(phone.button('PROCEED')).toBeEnabled();
  await expect(phone.button('Select Your Account: Banyan Bank, XX4821')).toBeVisible();
  await expect(page.getByLabel('Amount to Withdraw')).toHaveValue('150');
});

test('the history says that it may lack a withdrawal without an answer, and looks for it once more', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  const carryOut = await loseCall(page, URL_PATHS.FUND_WITHDRAW);
  await phone.enter();
  await phone.choose('Funds');
  await phone.button('WITHDRAW FUNDS').tap();
  await askToWithdraw(page, phone, '1500');
  await phone.button('OK').tap();
  await phone.button('Back').tap();
  await phone.button('TRANSACTION HISTORY').tap();
  await expect(shown(page, 'This may not show the latest changes yet.')).toBeVisible();
  await carryOut();
  await page.clock.fastForward(11_000);
  await expect(rows(page).first()).toContainText('- ₹ 1,500.00');
  await expect(shown(page, 'This may not show the latest changes yet.')).toBeHidden();
});

test('the history goes back to the server’s earliest day, and is filtered and sorted', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.choose('Funds');
  await phone.fail('/Funds/FilterList', { kind: 'refusal', infoID: 'EGN004' });
  await phone.button('TRANSACTION HISTORY').tap();
  await phone.button('Try Again').tap();
  await page.getByRole('button', { name: /^Period \d/ }).tap();

  // The first of April, two financial years back.
  const today = new Date(Date.now() + 5.5 * 3_600_000);
  const year = today.getUTCFullYear() - (today.getUTCMonth() < 3 ? 3 : 2);
  await expect(phone.button(String(year - 1))).toBeDisabled();
  await phone.button(String(year)).tap();
  await page.getByRole('button', { name: /^apr$/i }).tap();
  await expect(phone.button('Mar')).toBeDisabled();
  await phone.button(`01 Apr ${year}`).tap();
  await phone.button('Done').tap();
  await expect(page.getByRole('button', { name: `Period 01 Apr ${year} - ` })).toBeVisible();
  await expect(rows(page).filter({ hasText: 'WITHDRAW' }).first()).toContainText('- ₹');

  await expectAccessible(page);
  await phone.button('Filter').tap();
  await page.getByRole('checkbox', { name: 'Pay In' }).tap();
  await phone.button('Amount').tap();
  await phone.button('Amount, Ascending').tap();
  await phone.button('Apply').tap();
  await expect(rows(page).filter({ hasText: 'WITHDRAW' })).toHaveCount(0);
  await expect(rows(page).nth(1)).toContainText('+ ₹');
  const amounts = (await rows(page).allInnerTexts()).map((row) =>
    Number(/₹ ([\d,.]+)/.exec(row)?.[1]?.replaceAll(',', '')),
  );
  expect(amounts).toEqual(amounts.toSorted((a, b) => b - a));

  await phone.button('Filter, in use').tap();
  await Promise.all([
    page.waitForResponse(`**${URL_PATHS.FUND_VIEW_TRANSACTION}`),
    phone.button('Apply').tap(),
  ]);
  await phone.button('Filter, in use').tap();
  await phone.button('Clear All').tap();
  await phone.pressBack();
  // A filter can be taken back even while the choices can't be loaded again.
  await phone.followAlert();
  await phone.fail('/Funds/FilterList', { kind: 'status', status: 503 }, 9);
  await phone.button('Close').tap();
  await phone.button('Filter, in use').tap();
  await expect(page.getByRole('checkbox', { name: 'Pay In' })).toBeChecked();
  await phone.button('Clear All').tap();
  await phone.button('Apply').tap();
  await expect(phone.button('Filter')).toBeVisible();
  const withdrawal = rows(page).filter({ hasText: 'WITHDRAW' }).first();
  await expect(withdrawal).toBeVisible();
  // Nor does a pull need them.
  await Promise.all([
    page.waitForResponse(`**${URL_PATHS.FUND_VIEW_TRANSACTION}`),
    phone.button('Refresh').tap(),
  ]);
  await expect(withdrawal).toBeVisible();
});
