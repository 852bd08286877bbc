import type { Page } from '@playwright/test';
import { field } from './support/find';
import { hold } from './support/hold';
import { otherPhone } from './support/otherPhone';
import { expect, test } from './support/phone';
import { requestsToFeed } from './support/requests';
import { fill, menu, see, tap } from './support/steps';
import { goHome, walk } from './support/walk';
import { WAYS } from './support/ways';

/** Everything that the app has stored, with its names. */
const stored = (page: Page) => page.evaluate(() => JSON.stringify(localStorage));

test('a client comes in with the password, then with the phone’s lock, and logs out', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();

  await phone.start();
  await phone.button('Accept').waitFor();
  await phone.pressBack();
  await phone.button('LOGIN WITH BIOMETRIC').tap();
  await phone.button('Accept').tap();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();

  await expect(page.getByText('User logged off successfully.')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue(loginID);
  await expect(phone.button('SIGN UP')).toBeVisible();
});

test('a form that can’t be right is never sent, and a refusal leaves it as it was', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.newClient('plain');
  await phone.start();
  await phone.button('LOGIN').tap();
  await expect(page.getByText('Login ID cannot be empty')).toBeVisible();
  await expect(page.getByText('Password cannot be empty')).toBeVisible();

  const release = await hold(page, '/User/Login');
  await phone.logIn({ loginID, password: 'Trade321' });
  // The button beneath it has the spinner's colour.
  await expect(page.getByRole('progressbar')).toHaveCSS('background-color', 'rgb(255, 255, 255)');
  release();
  await expect(page.getByText('Invalid login ID or password.')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue(loginID);
  await expect(page.getByLabel('Password', { exact: true })).toHaveAttribute('type', 'password');
  await expect.poll(() => phone.events('Login_Button_Click')).toEqual([{ userId: loginID }]);
});

test('whoever sends the same form again no longer reads why it failed before', async ({ page, phone }) => {
  await phone.start();
  await phone.fail('/User/Login', { kind: 'drop' });
  await phone.logIn(await phone.newClient('biometric'));
  const failure = page.getByText('No network. Please try again later.');
  await expect(failure).toBeVisible();
  await phone.button('LOGIN').tap();
  await phone.button('Cancel').tap();
  await expect(phone.button('LOGIN WITH BIOMETRIC')).toBeVisible();
  await expect(failure).toBeHidden();
});

test('a start that failed is made good at the login, with the update it offers', async ({
  page,
  phone,
  context,
}) => {
  const client = await phone.newClient('plain');
  await phone.turn('faults', { kind: 'status', status: 503, path: '/Init/Base' });
  await phone.turn('update', { offer: 'optional' });
  await phone.start();
  await expect(page.getByText('Unable to connect. Please try again later.')).toBeVisible();

  await phone.logIn(client);
  const store = context.waitForEvent('page');
  await phone.button('UPDATE').tap();
  await (await store).close();
  await phone.button('LOGIN').tap();
  await phone.button('SKIP').tap();
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test('a disowned app registers once, and forgets its client', async ({ page, phone }) => {
  const { loginID } = await phone.enter();
  expect(await stored(page)).toContain(loginID);
  // Closed first: a call that is still on its way would be refused, and begin a registration of its own.
  await page.goto('about:blank');
  let registrations = 0;
  page.on('request', (request) => {
    if (request.url().includes('/Init/Base')) registrations += 1;
  });
  await phone.turn('forget-app');
  await phone.start();

  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue('');
  expect(registrations).toBe(1);
  expect(await stored(page)).not.toContain(loginID);
});

test('whoever goes on typing while a sheet fades out types into the field that was tapped', async ({
  page,
  phone,
}) => {
  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.pressBack();
  // A sheet keeps the focus once its animation has ended.
  await expect(page.getByRole('dialog')).toBeVisible();
  await phone.button('CANCEL').tap();
  await page.getByLabel('Login ID').tap();
  await page.keyboard.type('PLAIN');
  await page.getByLabel('Password', { exact: true }).tap();
  await expect(page.getByText('Do you want to exit App ?')).toBeHidden();
  await page.keyboard.type('Trade123');
  await expect(page.getByLabel('Login ID')).toHaveValue('PLAIN');
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('Trade123');
});

test('a mandatory update stays on offer', async ({ page, phone, context }) => {
  await phone.turn('update', { offer: 'mandatory' });
  await phone.start();
  await expect(page.getByText('Update Available')).toBeVisible();
  await expect(phone.button('SKIP')).toBeHidden();
  const store = context.waitForEvent('page');
  await phone.button('UPDATE').tap();
  await (await store).close();
  await expect(phone.button('UPDATE')).toBeVisible();
});

test('trying again gets nobody past a mandatory update', async ({ page, phone, context }) => {
  const client = await phone.newClient('plain');
  const update = async () => {
    await expect(phone.button('UPDATE')).toBeVisible();
    const store = context.waitForEvent('page');
    await phone.button('UPDATE').tap();
    await (await store).close();
    await expect(phone.button('UPDATE')).toBeHidden();
  };
  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.turn('update', { offer: 'mandatory' });
  await phone.turn('forget-app');
  await phone.logIn(client);
  await expect(page.getByText('This app is not registered.')).toBeVisible();
  for (const _attempt of [1, 2]) {
    await phone.button('LOGIN').tap();
    await update();
  }

  await phone.button('FORGOT PASSWORD').tap();
  await page.getByPlaceholder('Please enter your login id').fill(client.loginID);
  await page.keyboard.press('Enter');
  const number = page.getByLabel('Type your Mobile Number');
  await number.fill(client.mobileNumber);
  for (const _attempt of [1, 2]) {
    await number.press('Enter');
    await update();
  }
  expect(await phone.outbox()).toEqual([]);
});

test('after a login whose answer was lost, only a password leads in', async ({ page, phone }) => {
  const biometric = phone.button('LOGIN WITH BIOMETRIC');
  const { loginID } = await phone.enter();
  const other = await phone.newClient('biometric');
  await phone.start();
  await phone.button('Cancel').tap();
  await phone.logIn({ ...other, password: 'Trade321' });
  await expect(page.getByText('Invalid login ID or password.')).toBeVisible();
  // It would open the first client's account.
  await expect(biometric).toBeHidden();
  await page.getByLabel('Login ID').fill(loginID);
  await expect(biometric).toBeVisible();
  await phone.start();
  await phone.button('Cancel').tap();

  // The server's session is now the other client's, and the phone remembers the first.
  await phone.fail('/User/Login', { kind: 'lostReply' });
  await phone.logIn(other);
  await expect(phone.button('SIGN UP')).toBeVisible();
  await phone.start();
  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(biometric).toBeHidden();

  await phone.logIn(other);
  await phone.button('Accept').tap();
  await page.getByRole('tab', { name: 'WatchList' }).waitFor();
  await phone.start();
  // Two clients share the phone now, so no prompt covers the form that names the one whose account it opens.
  await expect(page.getByLabel('Login ID')).toHaveValue(other.loginID);
  await biometric.tap();
  await phone.button('Accept').tap();
  await page.getByRole('tab', { name: 'WatchList' }).waitFor();
});

test('a phone that has lost the password asks for it, since the prices need it', async ({ page, phone }) => {
  const client = await phone.enter();
  expect(await stored(page)).not.toContain(client.password);
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.startsWith('secret|')) localStorage.removeItem(key);
  });
  await phone.start();
  await expect(page.getByLabel('Login ID')).toHaveValue(client.loginID);
  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(phone.button('Accept')).toBeHidden();
});

test('a password that was changed on another phone is tried twice, then asked for', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  const asked = requestsToFeed(page);
  const logons = () => asked.filter((text) => text.includes('64=101')).length;
  const client = await phone.enter();
  const price = page.getByText(/^[1-9][\d,]*\.\d\d$/).first();
  const moves = async () =>
    expect(price).not.toHaveText((await price.textContent()) ?? '', { timeout: 10_000 });
  await moves();
  await walk(page, menu('Funds'), see('ADD FUNDS'));
  const { second } = await otherPhone(page, client);
  const password = 'Monsoon7';
  await walk(
    second,
    menu('Settings'),
    tap('Change Password'),
    fill('Current Password', client.password),
    fill('New Password', password),
    fill('Re-type New Password', password),
    tap('SAVE CHANGES'),
    see('Password updated Successfully.'),
  );
  const before = logons();

  await phone.changeNetwork();
  // The feed's refusal has come.
  await expect.poll(async () => (await stored(page)).includes('Session In Doubt')).toBe(true);
  for (const _ of [1, 2, 3]) {
    await phone.become('background');
    await page.waitForTimeout(500);
    await phone.become('active');
    await page.clock.fastForward('00:10');
  }
  await goHome(page, phone);
  await walk(page, WAYS['order pad'].steps);
  await expect(field(page, 'Price')).toHaveValue('');
  // Once if the feed has been asked for a sign of life just before.
  expect(logons() - before).toBeLessThanOrEqual(2);

  await phone.start();
  await expect(page.getByLabel('Login ID')).toHaveValue(client.loginID);
  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(phone.button('Accept')).toBeHidden();
  await phone.logIn({ ...client, password });
  await phone.button('Accept').tap();
  await moves();
});

test('a client who was sent a new password comes in with it, not with the phone’s lock', async ({
  page,
  phone,
}) => {
  const { loginID, pan } = await phone.enter();
  await phone.start();
  await phone.button('Cancel').tap();
  await expect(phone.button('LOGIN WITH BIOMETRIC')).toBeVisible();
  await phone.button('FORGOT PASSWORD').tap();
  await page.getByPlaceholder('Please enter your login id').fill(loginID);
  await page.keyboard.press('Enter');
  await page.getByRole('tab', { name: 'PAN Number' }).tap();
  await page.getByLabel('Type your PAN Number').fill(pan);
  await phone.button('OK').tap();
  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(phone.button('LOGIN WITH BIOMETRIC')).toBeHidden();
});

test('a session that the server ends leads back to the login', async ({ page, phone }) => {
  const client = await phone.newClient('plain');
  await phone.turn('faults', { kind: 'refusal', infoID: 'EGN003', path: '/Watchlist' });
  await phone.start();
  await phone.logIn(client);
  await phone.button('ENABLE NOW').tap();

  await expect(page.getByText('Your session has expired. Please log in again.')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue(client.loginID);
  await expect(phone.button('SIGN UP')).toBeVisible();
});

test('a session that ends under the login form leaves the form in use', async ({ page, phone }) => {
  const client = await phone.newClient('plain');
  await phone.turn('faults', { kind: 'status', status: 503, path: '/Init/Base' });
  await phone.turn('faults', { kind: 'refusal', infoID: 'EGN003', path: '/Config/Base' });
  await phone.start();
  await phone.logIn(client);
  await expect(page.getByText('Session expired, Please login again')).toBeVisible();
  await phone.logIn(client);
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});
