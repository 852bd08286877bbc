import type { Page } from '@playwright/test';
import { tab } from './support/find';
import { hold } from './support/hold';
import { expect, type Phone, test } from './support/phone';
import { openPad } from './support/trading';
import { walk } from './support/walk';
import { WRITES } from './support/writeWays';

const UNKNOWN = 'No answer from the server. This may have gone through. Please check before you try again.';

async function addSymbol(page: Page, phone: Phone, text: string, name: string): Promise<void> {
  await page.getByRole('button', { name: /^Add or Search stocks/ }).tap();
  await page.getByRole('textbox').fill(text);
  await phone.button(`Add ${name}`).tap();
  await phone.button('Done').tap();
}

async function openEditor(phone: Phone): Promise<void> {
  await phone.button('MY WATCHLIST').tap();
  await phone.button('Edit Watchlist').tap();
}

async function rename(page: Page, phone: Phone, from: string, to: string): Promise<void> {
  await phone.button(`Rename ${from}`).tap();
  await page.getByRole('textbox').fill(to);
  await phone.button('Save name').tap();
}

/** The answer comes once the returned function is called. */
async function leaveWhileRenaming(page: Page, phone: Phone) {
  const release = await hold(page, '/Watchlist/RenameWatchlist');
  await openEditor(phone);
  await rename(page, phone, 'NEW IDEAS', 'Old ideas');
  await phone.pressBack();
  return release;
}

async function nameNewList(page: Page, phone: Phone): Promise<void> {
  await phone.button('MY WATCHLIST').tap();
  await phone.button('Create Watchlist').tap();
  await page.getByLabel('Enter Watchlist Name').fill('Banks');
}

test('a save whose reply is lost is told as unknown, and the next save keeps it', async ({ page, phone }) => {
  await phone.enter();
  await expect(page.getByText('(18/50)')).toBeVisible();
  await phone.fail('/Watchlist/UpdateWatchlist', { kind: 'lostReply' });
  await addSymbol(page, phone, 'arunvi', 'ARUNVI BSE');
  await expect(page.getByText(UNKNOWN)).toBeVisible();
  await phone.button('OK').tap();
  await expect(page.getByText('(19/50)')).toBeVisible();
  await addSymbol(page, phone, 'setu', 'SETU BANK BSE');
  await expect(page.getByText('(20/50)')).toBeVisible();
});

test('the word of an unknown outcome outlasts the failed loads after it; offline nothing is sent', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openEditor(phone);
  await page.context().setOffline(true);
  await rename(page, phone, 'NEW IDEAS', 'Old ideas');
  await expect(page.getByText('No internet connection. Try connecting again')).toBeVisible();
  await page.context().setOffline(false);

  await phone.fail('/Watchlist/RenameWatchlist', { kind: 'lostReply' });
  await phone.fail('/Watchlist/GetWatchlist', { kind: 'status', status: 503 });
  await rename(page, phone, 'NEW IDEAS', 'Old ideas');
  await expect(page.getByText(UNKNOWN)).toBeVisible();
  await phone.button('OK').tap();
  await rename(page, phone, 'NEW IDEAS', 'Good ideas');
  await expect(page.getByText('Watchlist renamed.')).toBeVisible();

  await phone.fail('/Watchlist/GetSymbols', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now.' });
  await phone.button('Delete GOOD IDEAS').tap();
  await expect(page.getByText('Not now.')).toBeVisible();
});

test('a write outlives its screen: it still runs on a return, and is told on another', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await leaveWhileRenaming(page, phone);
  await openEditor(phone);
  await expect(phone.button('Rename NEW IDEAS')).toBeVisible();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await phone.pressBack();
  await phone.button('Sort').tap();
  await phone.button('Alphabetically').tap();
  await phone.pressBack();
  await expect(page.getByLabel('Sorted')).toBeVisible();
  release();
  await expect(page.getByText('Watchlist renamed.')).toBeVisible();
  await expect(page.getByLabel('Sorted')).toBeVisible();
});

test('an answer that comes while the client types elsewhere leaves them the keyboard', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const release = await leaveWhileRenaming(page, phone);
  await page.getByRole('button', { name: /^Add or Search stocks/ }).tap();
  await page.getByRole('textbox').fill('arunvi');
  release();
  await expect(page.getByText('Watchlist renamed.')).toBeVisible();
  await expect(page.getByRole('textbox')).toBeFocused();
});

test('nothing closes the sheet of an order on its way, nor its answer for a second', async ({
  page,
  phone,
}) => {
  const sheet = page.getByRole('dialog', { name: 'Order details' });
  await page.clock.install();
  await phone.enter();
  await page.getByRole('tab', { name: 'Orders' }).tap();
  await page.getByRole('button', { name: /PENDING.*BHAVYOM/ }).tap();
  await phone.button('CANCEL').tap();
  const release = await hold(page, '/Order/CancelOrder');
  // Time stands still, since a busy machine would pause between the presses.
  await page.clock.pauseAt(Date.now() + 60_000);
  await phone.button('YES').tap();
  await expect(sheet.getByRole('progressbar')).toBeVisible();
  await phone.pressBack();
  await page.touchscreen.tap(195, 40);
  release();
  await expect(sheet.getByRole('status')).toHaveText(/has been cancelled/);
  // Whoever goes on hasn't read it yet.
  await page.touchscreen.tap(95, 40);
  await phone.pressBack();
  await page.clock.runFor(1000);
  // It would fade out first.
  await page.waitForTimeout(500);
  await expect(sheet).toBeVisible();
  await phone.pressBack();
  await page.clock.resume();
  await expect(sheet).toHaveCount(0);
});

const ORDER = { name: 'order', path: '/Order/NewOrder', write: WRITES['a new order'], field: 'Quantity' };
const WITHDRAWAL = {
  name: 'withdrawal',
  path: '/Funds/WithdrawRequest',
  write: WRITES['a withdrawal'],
  field: 'Amount to Withdraw',
};
const pressBack = (_: Page, phone: Phone) => phone.pressBack();
const tapArrow = (page: Page) => page.touchscreen.tap(30, 28);

for (const [{ name, path, write, field }, way, goBack] of [
  [ORDER, 'the back key', pressBack],
  [WITHDRAWAL, 'the back key', pressBack],
  [WITHDRAWAL, 'the arrow, under the loader', tapArrow],
] as const)
  test(`whoever goes on going back by ${way} stays to read that their ${name} was refused`, async ({
    page,
    phone,
  }) => {
    await page.clock.install();
    await phone.enter();
    await phone.fail(path, { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not today.' });
    const answer = await hold(page, path);
    const steps = write?.steps ?? [];
    await walk(page, steps.slice(0, -1));
    await page.clock.pauseAt(Date.now() + 60_000);
    // Until the last button is open.
    await page.clock.runFor(1000);
    await Promise.all([page.waitForRequest(`**${path}/*`), walk(page, steps.slice(-1))]);
    const refusal = page.getByText('Not today.');
    await goBack(page, phone);
    answer();
    await expect(async () => {
      await page.clock.runFor(10);
      expect(await refusal.isVisible()).toBe(true);
      // It covers the arrow.
      expect(await page.getByRole('progressbar').count()).toBe(0);
    }).toPass();
    for (const _ of ['second', 'third']) {
      await goBack(page, phone);
      await page.clock.runFor(450);
    }
    // The refusal would follow whoever left.
    await expect(page.getByLabel(field, { exact: true })).toBeVisible();
    // The way is open a second after the answer, also for whoever hasn't paused.
    await page.clock.runFor(100);
    await goBack(page, phone);
    await page.clock.resume();
    await expect(page.getByLabel(field, { exact: true })).toHaveCount(0);
  });

for (const [button, place, opened] of [
  ['YES, under which a tab lies,', undefined, { role: 'tab', name: 'WatchList', selected: true }],
  ['beside the sheet, where the bell is,', { x: 356, y: 28 }, { role: 'heading', name: 'Alerts' }],
  ['beside the sheet, where the menu is,', { x: 30, y: 28 }, { role: 'menuitem', name: 'Logout' }],
] as const)
  test(`whoever goes on tapping ${button} stays to read that their cancellation was refused`, async ({
    page,
    phone,
  }) => {
    await page.clock.install();
    await phone.enter();
    await phone.fail('/Order/CancelOrder', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not today.' });
    const { answer, tapYes } = await cancelSlowly(page, phone);
    const goOn = () => (place ? page.touchscreen.tap(place.x, place.y) : tapYes());
    await goOn();
    answer();
    await expect(async () => {
      await page.clock.runFor(10);
      expect(await page.getByText('Not today.').isVisible()).toBe(true);
    }).toPass();
    // Longer than a double tap's second half is held back.
    await page.clock.runFor(600);
    const { role, ...named } = opened;
    await goOn();
    await page.clock.runFor(300);
    await expect(page.getByRole(role, named)).toHaveCount(0);
    // The way is open a second after the answer, also for whoever hasn't paused.
    await page.clock.runFor(200);
    await goOn();
    await page.clock.resume();
    await expect(page.getByRole(role, named)).toBeVisible();
  });

test('whoever goes on tapping YES has a second to read the result, and can leave once they have closed it', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone.enter();
  const { answer, tapYes } = await cancelSlowly(page, phone);
  await tapYes();
  answer();
  const result = page.getByText(/has been cancelled/);
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await result.isVisible()).toBe(true);
  }).toPass();
  // Longer than a double tap's second half is held back. OK is there now.
  await page.clock.runFor(600);
  await tapYes();
  await page.clock.runFor(500);
  // It would go a moment later.
  await page.waitForTimeout(300);
  await expect(result).toBeVisible();
  await tapYes();
  await page.clock.runFor(500);
  await expect(result).toHaveCount(0);
  await tab(page, 'Portfolio').tap();
  await expect(page.getByRole('tab', { name: 'Portfolio', selected: true })).toBeVisible();
});

test('a refusal goes with whoever leaves before they can have read it', async ({ page, phone }) => {
  await page.clock.install();
  await phone.enter();
  await phone.fail('/Order/CancelOrder', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not today.' });
  const { answer, tapYes } = await cancelSlowly(page, phone);
  answer();
  await expect(async () => {
    await page.clock.runFor(10);
    expect(await page.getByText('Not today.').isVisible()).toBe(true);
  }).toPass();
  await page.clock.runFor(600);
  // A tab lies there.
  await tapYes();
  await page.clock.resume();
  await expect(page.getByRole('tab', { name: 'WatchList', selected: true })).toBeVisible();
  await expect(page.getByText('Cancellation of BUY 3 BHAVYOM: Not today.')).toBeVisible();
});

test('a refusal stays behind when the next try succeeds', async ({ page, phone }) => {
  await page.clock.install();
  await phone.enter();
  await phone.fail('/Watchlist/CreateWatchlist', {
    kind: 'refusal',
    infoID: 'EGN002',
    infoMsg: 'Not today.',
  });
  await nameNewList(page, phone);
  await phone.button('Add').tap();
  await phone.button('Done').tap();
  await expect(page.getByText('Not today.')).toBeVisible();
  await phone.button('Done').tap();
  const success = page.getByText('Watchlist Created Successfully.');
  await expect(success).toBeVisible();
  await page.clock.runFor(500);
  expect(await success.isVisible()).toBe(true);
});

/** Time stands still from YES on. The answer comes once the function is called. */
async function cancelSlowly(page: Page, phone: Phone) {
  const answer = await hold(page, '/Order/CancelOrder');
  await walk(page, WRITES['a cancelled order']?.steps.slice(0, -1) ?? []);
  await page.clock.pauseAt(Date.now() + 60_000);
  const yes = await phone.button('YES').boundingBox();
  const tapYes = () => page.touchscreen.tap((yes?.x ?? 0) + 20, (yes?.y ?? 0) + 30);
  await Promise.all([page.waitForRequest('**/Order/CancelOrder/*'), tapYes()]);
  return { answer, tapYes };
}

test('a list that was made gets the symbols chosen after its reload failed', async ({ page, phone }) => {
  await phone.enter();
  await nameNewList(page, phone);
  await phone.button('Add').tap({ trial: true });
  const add = await phone.button('Add').boundingBox();
  for (const _ of ['first', 'second']) await page.touchscreen.tap((add?.x ?? 0) + 25, (add?.y ?? 0) + 25);

  await page.getByPlaceholder(/search/i).fill('setu');
  await phone.fail('/Watchlist/GetWatchlist', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'One moment.' });
  await phone.button('Done').tap();
  await expect(page.getByText('One moment.')).toBeVisible();
  await phone.button('Add SETU BANK BSE').tap();
  await phone.button('Done').tap();
  await expect(page.getByText('Watchlist Created Successfully.')).toBeVisible();
  await expect(phone.button('SETU BANK BSE')).toBeVisible();
  await expect(page.getByText('(1/50)')).toBeVisible();
});

test('a list that was made is in the picker, though the client left when its reload failed', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await nameNewList(page, phone);
  await phone.button('Add').tap();
  await phone.fail('/Watchlist/GetWatchlist', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'One moment.' });
  await phone.button('Done').tap();
  await expect(page.getByText('One moment.')).toBeVisible();
  await phone.pressBack();
  await phone.button('MY WATCHLIST').tap();
  await expect(page.getByRole('radio', { name: 'BANKS', exact: true })).toBeVisible();
});

test('an order on its way when its session expires never reaches the next client’s books', async ({
  page,
  phone,
}) => {
  const [, next] = await Promise.all([phone.enter(), phone.newClient('empty')]);
  await openPad(page, 'ARUNVI', 'BUY');
  await phone.button('BUY').tap();
  const release = await hold(page, '/Order/NewOrder');
  const sent = page.waitForRequest(/NewOrder/);
  await phone.button('CONFIRMATION').tap();
  await sent;
  await phone.turn('expire');
  await phone.followAlert();
  await phone.logIn(next);
  // Long enough for a login that doesn't wait.
  await page.waitForTimeout(500);
  release();

  await expect(phone.button('ENABLE NOW')).toBeVisible();
  expect((await phone.books(next.loginID)).orders).toEqual([]);
});

test('a client who leaves a slow reset learns that the password has changed', async ({ page, phone }) => {
  const [client] = await Promise.all([phone.newClient('expired'), phone.start()]);
  const release = await hold(page, '/User/ChangePassword');
  await phone.logIn(client);
  await phone.button('CHANGE PASSWORD').tap();
  await page.getByLabel('New Password').fill('Monsoon7');
  await page.getByLabel('Confirm Password').fill('Monsoon7');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await phone.pressBack();
  await expect(phone.button('LOGIN')).toBeVisible();
  release();
  await expect(page.getByText('Your Password has been changed successfully')).toBeVisible();
});
