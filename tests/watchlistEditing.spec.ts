import type { Page } from '@playwright/test';
import { ALERT_MESSAGES } from '@/constants/messages';
import { hold } from './support/hold';
import { expect, type Phone, test } from './support/phone';

const openSearch = (page: Page) => page.getByRole('button', { name: /^Add or Search stocks/ }).tap();

async function pickList(page: Page, phone: Phone, open: string, next: string): Promise<void> {
  await phone.button(open).tap();
  await page.getByRole('radio', { name: next, exact: true }).tap();
}

async function beginList(phone: Phone, os?: 'ios'): Promise<void> {
  await phone.enter('plain', { os });
  await phone.button('MY WATCHLIST').tap();
  await phone.button('Create Watchlist').tap();
}

test('symbols are found, added and removed, and count once they are saved', async ({ page, phone }) => {
  await phone.enter();
  await openSearch(page);
  const field = page.getByRole('textbox');
  await field.fill('arunvi');
  await phone.button('Add ARUNVI BSE').tap();
  await phone.button('Remove ARUNVI NSE').tap();
  await phone.pressBack();
  await expect(phone.button('SAVE')).toBeVisible();
  // A notice waits until the open question has its answer.
  await phone.fail('/Watchlist/GetSymbols', { kind: 'refusal', infoID: '' });
  await phone.become('background');
  await phone.become('active');
  await phone.faultsMet();
  await phone.button('CANCEL').tap();
  await expect(page.getByText(ALERT_MESSAGES.SERVER_DOWN)).toBeVisible();
  await phone.button('OK').tap();
  await expect(page.getByText('(18/50)')).toBeVisible();

  await openSearch(page);
  await expect(page.getByText('Recent Search')).toBeVisible();
  await phone.button('Add ARUNVI BSE').tap();
  await phone.button('Done').tap();
  await expect(page.getByText('Watchlist updated successfully.')).toBeVisible();
  await expect(page.getByText('(19/50)')).toBeVisible();

  await openSearch(page);
  await field.fill('nosuch');
  await expect(page.getByText('No search results found for "nosuch"')).toBeVisible();
  await phone.turn('faults', { kind: 'refusal', path: '/Watchlist/UpdateWatchlist', infoMsg: 'Not today.' });
  await field.fill('arunvi');
  await phone.button('Remove ARUNVI BSE').tap();
  await phone.button('Done').tap();
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(page.getByText('(19/50)')).toBeVisible();
});

test('a list can be changed only once its symbols are there, and the broker’s own never', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await expect(page.getByText('(18/50)')).toBeVisible();
  await phone.turn('faults', { kind: 'silence', path: '/Watchlist/GetSymbols' });
  await pickList(page, phone, 'MY WATCHLIST', 'FUTURES');
  await openSearch(page);
  await page.getByRole('textbox').fill('arunvi');
  await expect(phone.button('Add ARUNVI BSE')).toBeDisabled();
  await phone.button('Cancel').tap();

  await pickList(page, phone, 'FUTURES', 'Dhruva 50');
  await openSearch(page);
  await page.getByRole('textbox').fill('arunvi');
  await phone.button('Add ARUNVI BSE').tap();
  await expect(page.getByText('Cannot add symbols to Predefined watchlist.')).toBeVisible();
  await phone.button('Cancel').tap();
  await expect(phone.button('Dhruva 50')).toBeVisible();
});

test('a new watchlist is named, filled and opened, even if the way to it fails at first', async ({
  page,
  phone,
}) => {
  await beginList(phone);
  const name = page.getByLabel('Enter Watchlist Name');
  await name.fill('Futures');
  await phone.button('Add').tap();
  await expect(page.getByText('Watchlist name already exist')).toBeVisible();
  await name.fill(' Banks ');
  await phone.button('Add').tap();

  await page.getByRole('textbox').fill('setu');
  await phone.button('Add SETU BANK BSE').tap();
  await phone.turn('faults', { kind: 'refusal', path: '/Watchlist/GetWatchlist', infoMsg: 'One moment.' });
  await phone.button('Done').tap();
  await expect(page.getByText('One moment.')).toBeVisible();
  await phone.button('Done').tap();
  await expect(page.getByText('Watchlist Created Successfully.')).toBeVisible();
  await expect(phone.button('BANKS')).toBeVisible();
  await expect(phone.button('SETU BANK BSE')).toBeVisible();
});

test('on an iPhone, which has no back key, a list that can’t be made is left by a button', async ({
  page,
  phone,
}) => {
  await beginList(phone, 'ios');
  await page.getByLabel('Enter Watchlist Name').fill('Banks');
  await phone.button('Add').tap();
  await phone.fail('/Watchlist/CreateWatchlist', {
    kind: 'refusal',
    infoID: 'EGN002',
    infoMsg: 'Not today.',
  });
  await phone.button('Done').tap();
  await expect(page.getByText('Not today.')).toBeVisible();
  await phone.button('Cancel').tap();
  await expect(phone.button('MY WATCHLIST')).toBeVisible();
});

test('a list that is made while a notification has led away is opened, not made again', async ({
  page,
  phone,
}) => {
  await beginList(phone);
  await page.getByLabel('Enter Watchlist Name').fill('Banks');
  await phone.button('Add').tap();
  const release = await hold(page, '/Watchlist/CreateWatchlist');
  await phone.button('Done').tap();
  await phone.followAlert();
  await expect(page.getByRole('heading', { name: 'Alerts', exact: true })).toBeVisible();
  release();
  await expect(page.getByText('Watchlist Created Successfully.')).toBeVisible();
  await phone.pressBack();
  await expect(phone.button('BANKS')).toBeVisible();
});

test('symbols are dragged into another order and removed, with a chance to undo', async ({ page, phone }) => {
  await phone.enter();
  await phone.button('Edit symbols').tap();
  const order = async () => {
    const handles = await page.getByRole('button', { name: /^Move / }).all();
    return Promise.all(handles.slice(0, 3).map((handle) => handle.getAttribute('aria-label')));
  };
  await expect.poll(order).toEqual(['Move ARUNVI NSE', 'Move BHAVYOM NSE', 'Move CHITRANK NSE']);

  await phone.button('Remove CHITRANK NSE').tap();
  await phone.button('Remove BHAVYOM NSE').tap();
  await expect(page.getByText('BHAVYOM Removed')).toBeVisible();
  await phone.button('Undo').tap();
  await phone.button('Move ARUNVI NSE').hover();
  await page.mouse.down();
  await phone.button('Move BHAVYOM NSE').hover();
  await page.mouse.move(360, 190, { steps: 5 });
  await page.mouse.up();
  await expect.poll(order).toEqual(['Move BHAVYOM NSE', 'Move ARUNVI NSE', 'Move DEVSAGRA NSE']);

  await phone.pressBack();
  await phone.button('SAVE').tap();
  await expect(page.getByText('(17/50)')).toBeVisible();
  await phone.button('Edit symbols').tap();
  await expect.poll(order).toEqual(['Move BHAVYOM NSE', 'Move ARUNVI NSE', 'Move DEVSAGRA NSE']);
});

test('a long press opens the editor, and the finger that lifts removes nothing', async ({ page, phone }) => {
  await phone.enter();
  const place = { x: 30, y: (await page.getByText('BHAVYOM').boundingBox())?.y ?? 0 };
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place] });
  await page.waitForFunction(
    ({ x, y }) => document.elementFromPoint(x, y)?.closest('[aria-label^=Remove]'),
    place,
  );
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });

  await phone.button('Remove ARUNVI NSE').tap();
  await phone.button('Done').tap();
  await expect(page.getByText('(17/50)')).toBeVisible();
});

test('the pencil opens the holdings list, and none of the broker’s own', async ({ page, phone }) => {
  await phone.enter();
  await pickList(page, phone, 'MY WATCHLIST', 'Dhruva 50');
  await phone.button('Edit symbols').tap();
  await expect(page.getByText('Cannot modify predefined watchlist.')).toBeVisible();
  await pickList(page, phone, 'Dhruva 50', 'MY HOLDINGS');
  await phone.button('Edit symbols').tap();
  await expect(page.getByRole('heading', { name: 'MY HOLDINGS' })).toBeVisible();
});

test('watchlists are renamed where they stand, and deleted once the client has agreed', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await pickList(page, phone, 'MY WATCHLIST', 'NEW IDEAS');
  await phone.button('NEW IDEAS').tap();
  await phone.button('Edit Watchlist').tap();
  await phone.button('Rename NEW IDEAS').tap();
  const name = page.getByRole('textbox');
  await name.fill('dhruva 50');
  await phone.button('Save name').tap();
  await expect(page.getByText('Watchlist name already exists.')).toBeVisible();
  await phone.button('Rename NEW IDEAS').tap();
  await name.fill('Old ideas');
  await phone.button('Save name').tap();
  await expect(page.getByText('Watchlist renamed.')).toBeVisible();

  await phone.button('Delete OLD IDEAS').tap();
  await expect(page.getByText('Are you sure you want to delete OLD IDEAS (0 symbols)?')).toBeVisible();
  await phone.button('DELETE').tap();
  await expect(page.getByText('Watchlist deleted successfully.')).toBeVisible();
  await phone.pressBack();
  await expect(phone.button('MY HOLDINGS')).toBeVisible();
});
