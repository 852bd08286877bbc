import { expect, test } from './support/phone';

test('a changed password is the one that counts', async ({ page, phone }) => {
  const { loginID, password } = await phone.enter();
  await phone.choose('Settings');
  await phone.button('Change Password').tap();
  await page.getByLabel('Current Password').fill('Trade321');
  await page.getByLabel('New Password', { exact: true }).fill('Monsoon7');
  await page.getByLabel('Re-type New Password').fill('Monsoon7');
  await expect(page.getByLabel('New Password', { exact: true })).toHaveAttribute('type', 'password');
  await phone.button('SAVE CHANGES').tap();
  await expect(page.getByText('The current password is not right.')).toBeVisible();
  await page.getByLabel('Current Password').fill(password);
  await phone.button('SAVE CHANGES').tap();
  await expect(page.getByText('Password updated Successfully.')).toBeVisible();

  await phone.button('Close').tap();
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await phone.logIn({ loginID, password });
  await expect(page.getByText('Invalid login ID or password.')).toBeVisible();
  await phone.logIn({ loginID, password: 'Monsoon7' });
  await phone.button('Accept').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test('after a change of password that may have gone through, only a password leads in', async ({
  page,
  phone,
}) => {
  const change = async (password: string, newPassword: string) => {
    await phone.choose('Settings');
    await phone.button('Change Password').tap();
    await page.getByLabel('Current Password').fill(password);
    await page.getByLabel('New Password', { exact: true }).fill(newPassword);
    await page.getByLabel('Re-type New Password').fill(newPassword);
    await phone.button('SAVE CHANGES').tap();
  };
  const { password } = await phone.enter();
  for (const [current, outcome] of [
    ['Trade321', 'The current password is not right.'],
    [password, 'Password updated Successfully.'],
  ] as const) {
    await change(current, 'Monsoon7');
    await expect(page.getByText(outcome)).toBeVisible();
    // Whoever starts the app again before they could read it would be told once more.
    await page.waitForTimeout(1500);
    await phone.start();
    await phone.button('Accept').tap();
  }

  await phone.fail('/User/ChangePassword', { kind: 'lostReply' });
  await change('Monsoon7', 'Monsoon8');
  await expect(page.getByText(/No answer from the server/)).toBeVisible();
  await phone.button('OK').tap();
  await expect(page.getByRole('alert')).toContainText('Please log out and log in again');
  await phone.start();
  await expect(phone.button('SIGN UP')).toBeVisible();
  await expect(phone.button('Accept')).toBeHidden();
});

test('the theme changes at once and lasts', async ({ page, phone }) => {
  await phone.enter();
  await phone.choose('Settings');
  await page.getByRole('radio', { name: 'Dark' }).tap();
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();

  await phone.start();
  await phone.button('Accept').tap();
  await phone.choose('Settings');
  await expect(page.getByRole('radio', { name: 'Dark' })).toBeChecked();
});

test('the switch for notifications follows the phone, and the back key leads out step by step', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await phone.choose('Settings');
  await phone.button('Drelm Secure').tap();
  const notification = page.getByRole('switch', { name: 'Notification', exact: true });
  await expect(notification).toBeChecked();
  await notification.tap();
  await page.getByRole('switch', { name: 'Notifications' }).tap();
  await phone.button('Back to the app').tap();
  await expect(notification).not.toBeChecked();

  await phone.pressBack();
  await expect(page.getByRole('radio', { name: 'Light' })).toBeVisible();
  await phone.pressBack();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test('the broker’s pages open inside the app, and a missing one says so', async ({ page, phone }) => {
  await phone.enter();
  for (const [entry, heading] of [
    ['IPO', 'IPO'],
    ['Pledge', 'Pledge'],
    ['Help & Support', 'Help and Support'],
    ['Profile', 'Your profile'],
  ] as const) {
    await phone.choose(entry);
    await expect(page.frameLocator('iframe').getByRole('heading', { name: heading, level: 1 })).toBeVisible();
    await phone.button('Close').tap();
  }

  await phone.turn('faults', { kind: 'refusal', path: '/User/MyProfileLink', infoMsg: 'Closed for today.' });
  await phone.choose('Profile');
  await expect(page.getByText('Closed for today.')).toBeVisible();
});
