import { expect, test } from './support/phone';

test('a client comes in with the password, then with the phone’s lock, and logs out', async ({
  page,
  phone,
}) => {
  const { loginID } = await phone.enter();

  await phone.start();
  await phone.button('Cancel').tap();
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

  await phone.logIn({ loginID, password: 'Trade321' });
  await expect(page.getByText('Invalid login ID or password.')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue(loginID);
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
  await phone.enter();
  let registrations = 0;
  page.on('request', (request) => {
    if (request.url().includes('/Init/Base')) registrations += 1;
  });
  await phone.turn('forget-app');
  await phone.start();

  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(page.getByLabel('Login ID')).toHaveValue('');
  expect(registrations).toBe(1);
});

test('whoever goes on typing while a sheet fades out types into the field that was tapped', async ({
  page,
  phone,
}) => {
  await phone.start();
  await phone.button('LOGIN').waitFor();
  await phone.pressBack();
  // Only a sheet that has come in whole holds on to the focus.
  await page.waitForTimeout(400);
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
