import type { Page } from '@playwright/test';
import type { ClientKind } from '@sandbox/clients/accounts';
import { ALERT_MESSAGES } from '@/constants/messages';
import { expectAccessible } from './support/accessibility';
import { doubleTap, tapQuickly } from './support/doubleTap';
import { field, heading } from './support/find';
import { hold } from './support/hold';
import { otherPhone } from './support/otherPhone';
import { expect, type Phone, test } from './support/phone';
import { requestsTo } from './support/requests';
import { passDepository } from './support/trading';

const REFUSAL = { kind: 'refusal', infoID: 'EBK001', infoMsg: 'Not just now.' } as const;

const cards = (page: Page) => page.getByRole('button', { name: /^(BUY|SELL) Qty\./ });
const basketRow = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name} Created on`) });

async function openBasket(page: Page, phone: Phone, name: string, kind: ClientKind = 'plain') {
  const { loginID } = await phone.enter(kind);
  await phone.choose('Basket Orders');
  await basketRow(page, name).tap();
  return async () => (await phone.books(loginID)).orders.filter(({ source }) => source === 'basket');
}

test('a first basket is created and filled, and one of two clones is changed', async ({ page, phone }) => {
  await phone.enter('empty');
  const saves = requestsTo(page, '/Basket/UpdateBasketSymbol');
  const margins = requestsTo(page, '/Order/MarginInfo');
  await phone.choose('Basket Orders');
  await expect(page.getByText('Basket Order is Empty')).toBeVisible();
  await phone.button('CREATE BASKET').tap();
  const create = page.getByRole('dialog').getByRole('button', { name: 'CREATE BASKET' });
  await field(page, 'Basket Name').fill('  ');
  await create.tap();
  await expect(page.getByText('Please enter a basket name')).toBeVisible();
  await field(page, 'Basket Name').pressSequentially(' Blue-chips ');
  await create.tap();
  await expect(page.getByText('Basket created successfully')).toBeVisible();
  await expect(heading(page, 'Bluechips')).toBeVisible();
  await expect(page.getByText('0/20 Items')).toBeVisible();

  await phone.button('Add symbols to your basket').tap();
  await field(page, 'Add Stocks to Basket').fill('ARUNVI');
  await page.getByRole('button', { name: /^ARUNVI NSE [A-Z]/ }).tap();
  await phone.fail('/Order/GetOrderPadDetails', { kind: 'drop' });
  await phone.button('ADD BUY').tap();
  await expect(phone.button('BUY')).toBeDisabled();
  await phone.button('Try Again').tap();
  await expect(page.getByText(/^Approx margin: ₹\s[1-9]/)).toBeVisible();
  expect(margins).toHaveLength(1);
  await expectAccessible(page);
  await page.getByRole('radio', { name: 'BSE' }).tap();
  await expect.poll(() => margins.length).toBe(2);
  await field(page, 'Quantity').fill('3');
  await page.getByRole('checkbox', { name: 'Market' }).tap();
  await phone.button('BUY').tap();
  await expect(page.getByText('Symbol added successfully')).toBeVisible();
  await expect(cards(page)).toHaveText([/Qty\. 3.*ARUNVI.*BSE.*DELIVERY.*MARKET/]);
  await expect(page.getByText(/^Created on \d\d \w+ \d{4}$/).filter({ visible: true })).toBeVisible();
  const terms = {
    orderAction: 'BUY',
    orderType: 'Market',
    productType: 'DELIVERY',
    orderQty: '3',
    price: '0.00',
  };
  expect(saves).toEqual([
    { basketId: expect.any(String), symbols: [{ symObj: margins[1]?.symObj, ...terms }] },
  ]);

  await cards(page).tap();
  await phone.button('CLONE').tap();
  await expect(page.getByText('Symbol cloned successfully')).toBeVisible();
  await cards(page).nth(1).tap();
  await phone.button('MODIFY').tap();
  await field(page, 'Quantity').fill('7');
  await phone.button('Switch to SELL').tap();
  await phone.button('SELL').tap();
  await expect(page.getByText('Basket updated successfully.')).toBeVisible();
  await expect(cards(page)).toHaveText([/^BUY.*Qty\. 3/, /^SELL.*Qty\. 7/]);
  await expectAccessible(page);

  const removal = phone.button('Remove ARUNVI BSE');
  await phone.button('Edit').tap();
  await removal.first().tap();
  // Nothing is sent before "Save", so nobody has to wait for it.
  expect(await phone.button('YES').isEnabled()).toBe(true);
  await phone.button('YES').tap();
  await expect(removal).toHaveCount(1);
  await phone.pressBack();
  await phone.button('Add Stocks to Basket').tap();
  await expect(page.getByRole('button', { name: /^ARUNVI NSE [A-Z]/ })).toBeVisible();
  await phone.button('Cancel').tap();
  await phone.button('Back').tap();
  await expect(basketRow(page, 'Bluechips')).toContainText('2 items');
  await phone.button('New Basket').tap();
  await field(page, 'Basket Name').fill('BLUECHIPS ');
  await create.tap();
  await expect(page.getByText('Basket name already exists.')).toBeVisible();
  await expect(create).toBeDisabled();
});

test('a basket is executed once, and its orders stand in the order book', async ({ page, phone }) => {
  const placed = await openBasket(page, phone, 'Long term');
  const checks = requestsTo(page, '/Basket/ValidateEDIS');
  const release = await hold(page, '/Order/PlaceBasketOrder');
  await Promise.all([page.waitForRequest(/PlaceBasketOrder/), phone.button('EXECUTE').dblclick()]);
  await phone.pressBack();
  release();
  await expect(page.getByText('3 items has been submitted')).toBeVisible();
  await expect(page.getByRole('button', { name: /BASKET/ })).toHaveCount(3, { timeout: 15_000 });
  expect(await placed()).toMatchObject([
    { symbol: 'ARUNVI', quantity: 2, status: 'executed' },
    { symbol: 'GIRIVANT', quantity: 10, status: 'executed' },
    { symbol: 'TEJASVAR', quantity: 5, type: 'RL' },
  ]);
  expect(checks).toEqual([]);
});

test('quick taps neither execute, clone nor delete a basket', async ({ page, phone }) => {
  await phone.enter();
  const writes = ['/Order/PlaceBasketOrder', '/Basket/UpdateBasketSymbol', '/Basket/DeleteBasket'].map(
    (path) => requestsTo(page, path),
  );
  await phone.choose('Basket Orders');
  await basketRow(page, 'Long term').tap();
  await expect(phone.button('EXECUTE')).toBeEnabled();
  await doubleTap(cards(page).first(), 'CLONE');
  expect(writes.flat()).toEqual([]);
  // EXECUTE is right behind the sheet's buttons.
  await tapQuickly(phone.button('CLONE'), 5);
  await expect(cards(page)).toHaveCount(4);
  await phone.button('Edit').tap();
  await doubleTap(phone.button('DELETE BASKET'), 'YES');
  await phone.button('NO').tap();
  expect(writes.map(({ length }) => length)).toEqual([0, 1, 0]);
});

test('a sale waits for the depository; a lost answer is told as unknown', async ({ page, phone }) => {
  // Only a power of attorney spares the check, not a reply that says nothing of one.
  await page.route('**/Basket/ListBasketSymbols/*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replace('"isPOAUser":false', '"other":0'),
    });
  });
  const placed = await openBasket(page, phone, 'Rebalance', 'noPOA');
  const checks = requestsTo(page, '/Basket/ValidateEDIS');
  const notices = page.getByText('EDIs authorization required');
  await cards(page).first().tap();
  await phone.button('CLONE').tap();
  await expect(cards(page)).toHaveCount(3);
  await phone.button('EXECUTE').tap();
  await expect(notices).toHaveCount(2);
  await expect(phone.button('EXECUTE')).toBeDisabled();
  expect(checks).toMatchObject([{ originatedFrom: 'web', orders: { length: 3 } }]);

  await phone.fail('/Basket/UpdateBasketSymbol', REFUSAL);
  await phone.button('Delete Scrip').first().tap();
  await phone.button('EXECUTE').tap();
  await expect(phone.button('EXECUTE')).toBeDisabled();
  await expect(page.getByText('The sale of ARUNVI is not authorized.')).toBeVisible();

  await phone.button('Delete Scrip').first().tap();
  await expect(page.getByText('Script deleted successfully')).toBeVisible();
  await phone.button('EXECUTE').tap();
  const authorised = requestsTo(page, '/EDIS/GetEDISConfigDetails');
  await phone.button('Authorize').tap();
  await passDepository(page, 'wrong');
  expect(authorised).toMatchObject([{ isApproveAll: 'false', approvalDetails: { length: 1 } }]);
  await expect(page.getByText('Transaction Failed. Please try again.')).toBeVisible();
  await expect(notices).toHaveCount(0);
  await phone.button('EXECUTE').tap();
  await phone.button('Authorize').tap();
  await passDepository(page);
  expect(await placed()).toEqual([]);

  const release = await hold(page, '/Basket/ValidateEDIS');
  await Promise.all([page.waitForRequest('**/Basket/ValidateEDIS/*'), phone.button('EXECUTE').tap()]);
  await phone.pressBack();
  release();
  await page.getByText('Basket of 2 orders: You left before this could be sent').waitFor();
  await phone.button('OK').tap();
  await basketRow(page, 'Rebalance').tap();
  await phone.fail('/Order/PlaceBasketOrder', { kind: 'lostReply' });
  await phone.button('EXECUTE').tap();
  await expect(heading(page, 'Status unknown')).toBeVisible();
  await phone.button('VIEW ORDERBOOK').tap();
  await expect(page.getByRole('button', { name: /^EXECUTED.*BASKET/ })).toHaveCount(2);
});

test('a basket is executed only as the client has seen it, and while they stay', async ({ page, phone }) => {
  await page.clock.install();
  const client = await phone.enter();
  await phone.choose('Basket Orders');
  await basketRow(page, 'Long term').tap();
  await expect(cards(page)).toHaveCount(3);
  const { second, other } = await otherPhone(page, client);
  await other.choose('Basket Orders');
  await basketRow(second, 'Long term').tap();
  for (const name of ['Edit', 'Remove GIRIVANT NSE', 'YES', 'Save']) await other.button(name).tap();
  await expect(second.getByText('Basket updated successfully.')).toBeVisible();

  await page.clock.fastForward(11_000);
  await phone.button('EXECUTE').tap();
  await expect(page.getByText(ALERT_MESSAGES.ROW_CHANGED)).toBeVisible();
  await expect(cards(page)).toHaveCount(2);

  await cards(second).filter({ hasText: 'TEJASVAR' }).tap();
  await other.button('MODIFY').tap();
  await field(second, 'Price').fill('2700');
  await other.button('BUY').tap();
  await expect(cards(second).filter({ hasText: '2,700' })).toBeVisible();
  await page.clock.fastForward(11_000);
  await expect(page.getByText(ALERT_MESSAGES.ROW_CHANGED)).toBeHidden();
  await phone.button('EXECUTE').tap();
  await expect(page.getByText(ALERT_MESSAGES.ROW_CHANGED)).toBeVisible();
  await expect(cards(page).filter({ hasText: '2,700' })).toBeVisible();

  await page.clock.fastForward(11_000);
  const release = await hold(page, '/Basket/ListBasketSymbols');
  await Promise.all([page.waitForRequest(/ListBasketSymbols/), phone.button('EXECUTE').tap()]);
  await phone.pressBack();
  release();
  await expect(page.getByText(/^Basket of 2 orders: You left before this could be sent/)).toBeVisible();
  const { orders } = await phone.books(client.loginID);
  expect(orders.filter(({ source }) => source === 'basket')).toEqual([]);
});

test('a basket that could not be read is neither changed nor executed', async ({ page, phone }) => {
  await phone.enter();
  await phone.fail('/Basket/ListBaskets', { kind: 'drop' });
  await phone.choose('Basket Orders');
  // The name of a new one is compared with the others.
  await expect(phone.button('CREATE BASKET')).toBeDisabled();
  await phone.button('Try Again').tap();
  await phone.fail('/Basket/ListBasketSymbols', { kind: 'refusal', infoID: '0' });
  await basketRow(page, 'Long term').tap();
  await expect(phone.button('Try Again')).toBeVisible();
  await expect(phone.button('Add Stocks to Basket')).toBeDisabled();
  await expect(phone.button('Edit')).toBeDisabled();
  await phone.button('Try Again').tap();

  await cards(page).first().tap();
  await phone.fail('/Basket/ListBasketSymbols', REFUSAL);
  await phone.button('CLONE').tap();
  await phone.button('Try Again').waitFor();
  await expect(cards(page)).toHaveCount(0);
  await expect(phone.button('EXECUTE')).toBeDisabled();
  await phone.button('Try Again').tap();
  await expect(cards(page)).toHaveCount(4);

  await phone.fail('/Order/PlaceBasketOrder', REFUSAL);
  await phone.button('EXECUTE').tap();
  await expect(heading(page, REFUSAL.infoMsg)).toBeVisible();
});

test('an edit that is half saved stays, and the next try sends the rest', async ({ page, phone }) => {
  const client = await phone.enter();
  await phone.choose('Basket Orders');
  await basketRow(page, 'Long term').tap();
  const saves = requestsTo(page, '/Basket/UpdateBasketSymbol');
  const renames = requestsTo(page, '/Basket/RenameBasket');
  await phone.button('Edit').tap();
  await phone.button('Remove GIRIVANT NSE').tap();
  await phone.button('YES').tap();
  await expect(page.getByText('Symbol deleted successfully')).toBeVisible();
  await phone.button('Move ARUNVI NSE').hover();
  await page.mouse.down();
  await phone.button('Move TEJASVAR NSE').hover();
  await page.mouse.move(360, 320, { steps: 5 });
  await page.mouse.up();
  await expect(page.getByRole('button', { name: /^Move / }).first()).toHaveAccessibleName(
    'Move TEJASVAR NSE',
  );

  await phone.become('background');
  const { second, other } = await otherPhone(page, client);
  await other.choose('Basket Orders');
  await basketRow(second, 'Long term').tap();
  await cards(second).first().tap();
  await other.button('CLONE').tap();
  await expect(cards(second)).toHaveCount(4);
  await phone.become('active');

  await field(page, 'Basket Name').fill('rebalance');
  const releaseNames = await hold(page, '/Basket/ListBaskets');
  await phone.button('Save').tap();
  await phone.pressBack();
  releaseNames();
  await expect(page.getByText('Basket name already exists.')).toBeVisible();
  await expect(page.getByText('The basket items are saved.')).toBeVisible();
  await field(page, 'Basket Name').fill('Pension ');
  await phone.fail('/Basket/RenameBasket', { kind: 'lostReply' });
  await phone.button('Save').tap();
  await phone.button('OK').tap();
  await phone.button('Save').tap();
  await expect(page.getByText('Basket updated successfully.')).toBeVisible();
  await expect(heading(page, 'Pension')).toBeVisible();
  // With what the other phone has added.
  await expect(cards(page)).toHaveText([/TEJASVAR/, /ARUNVI/, /ARUNVI/]);
  expect(saves).toMatchObject([{ symbols: [{ orderType: 'LIMIT' }, { orderType: 'MARKET' }, {}] }]);
  expect(renames).toEqual([{ basketId: saves[0]?.basketId, newBasketName: 'Pension' }]);

  await phone.button('Edit').tap();
  await phone.button('DELETE BASKET').tap();
  await phone.button('YES').tap();
  await expect(page.getByText('Basket deleted successfully.')).toBeVisible();
  await expect(page.getByRole('button', { name: /Created on/ })).toHaveText([/^Rebalance/]);
});

test('a basket whose items are refused says that its new name is saved', async ({ page, phone }) => {
  await openBasket(page, phone, 'Long term');
  await phone.button('Edit').tap();
  await phone.button('Remove GIRIVANT NSE').tap();
  await phone.button('YES').tap();
  await field(page, 'Basket Name').fill('Pension');
  await phone.fail('/Basket/UpdateBasketSymbol', REFUSAL);
  await phone.button('Save').tap();
  await expect(page.getByText(REFUSAL.infoMsg)).toBeVisible();
  await expect(page.getByText('The new basket name is saved.')).toBeVisible();
});

test('an edit that is saved while a notification has led away ends on the return', async ({
  page,
  phone,
}) => {
  await openBasket(page, phone, 'Long term');
  await phone.button('Edit').tap();
  await phone.button('Remove GIRIVANT NSE').tap();
  await phone.button('YES').tap();
  const release = await hold(page, '/Basket/UpdateBasketSymbol');
  await phone.button('Save').tap();
  await phone.followAlert();
  await expect(heading(page, 'Alerts')).toBeVisible();
  release();
  await expect(page.getByText('Basket updated successfully.').filter({ visible: true })).toBeVisible();
  await phone.pressBack();
  await expect(cards(page)).toHaveText([/ARUNVI/, /TEJASVAR/]);
});
