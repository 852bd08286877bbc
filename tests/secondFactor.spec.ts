import type { Locator } from '@playwright/test';
import { hold } from './support/hold';
import { expect, test } from './support/phone';

/** A browser takes the focus away only some time after Enter, and would cut short what is typed into the field then. */
async function pressEnter(field: Locator): Promise<void> {
  await field.press('Enter');
  await expect(field).not.toBeFocused();
}

test('a one-time password lets a client in: refused, resent, filled in over a typed digit', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone.start();
  await phone.logIn(await phone.newClient('otp'));
  await expect(page.getByLabel('One-time password')).toBeFocused();
  const sent = await phone.oneTimePassword();
  await page.keyboard.type(sent === '0000' ? '1111' : '0000');
  await expect(page.getByText('Invalid OTP. Please try again.')).toBeVisible();
  await page.keyboard.press('Backspace');
  await expect(page.getByText('Invalid OTP. Please try again.')).toBeHidden();

  // The phone sleeps through the whole wait.
  await page.clock.fastForward(60_000);
  await page.getByText('Resend OTP').tap();
  await expect.poll(async () => (await phone.outbox()).length).toBe(2);
  await expect(page.getByText('Resend OTP')).toHaveText(/\d/);
  const [second] = await phone.outbox();
  // The code counts once, whatever becomes of the step after it.
  await phone.turn('faults', { kind: 'status', path: '/User/GetAdvanceLoginDetails' });
  const code = second?.secret ?? '';
  await page.keyboard.type(code.slice(0, 1));
  await page.getByLabel('One-time password').fill(code);
  await expect(page.getByText('Unable to connect. Please try again later.')).toBeVisible();
  await page.keyboard.press('Enter');
  await phone.button('ENABLE NOW').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test("an iPhone's keyboard closes with each code, and only a tap on the boxes opens it after a refusal", async ({
  page,
  phone,
}) => {
  await phone.start({ os: 'ios' });
  await phone.logIn(await phone.newClient('otp'));
  const field = page.getByLabel('One-time password');
  await expect(field).toBeFocused();
  const code = await phone.oneTimePassword();
  await page.keyboard.type(code.slice(0, 3) + (code.endsWith('0') ? '1' : '0'));
  await expect(page.getByText('Invalid OTP. Please try again.')).toBeVisible();
  await phone.become('background');
  await phone.become('active');
  await expect(field).not.toBeFocused();

  await field.tap();
  await page.keyboard.press('Backspace');
  await expect(page.getByText('Invalid OTP. Please try again.')).toBeHidden();
  // As if the code had been looked up in another app.
  await phone.become('background');
  await phone.become('active');
  await page.keyboard.type(code.slice(3));
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test('during a slow check Resend does nothing, and a corrected digit is sent after it', async ({
  page,
  phone,
}) => {
  await page.clock.install();
  await phone.start();
  await phone.logIn(await phone.newClient('otp'));
  const field = page.getByLabel('One-time password');
  await expect(field).toBeFocused();
  const code = await phone.oneTimePassword();
  // The wait begins with the server's reply, which would time out if the phone slept before.
  const counter = page.getByText('Resend OTP');
  await expect(counter).not.toHaveText((await counter.textContent()) ?? '');
  await page.clock.fastForward(60_000);
  const resend = phone.button('Resend OTP');
  await expect(resend).toBeEnabled();

  const answer = await hold(page, '/User/Validate2FA');
  const slip = code.slice(0, 3) + (code.endsWith('0') ? '1' : '0');
  await page.keyboard.type(slip);
  await resend.dispatchEvent('click');
  await expect(resend).toBeEnabled();
  await expect(field).toHaveValue(slip);
  await page.keyboard.press('Backspace');
  await page.keyboard.type(code.slice(3));
  answer();
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test("a slow request for one client's code sends the next client no second one", async ({ page, phone }) => {
  const [first, next] = [await phone.newClient('otp'), await phone.newClient('otp')];
  await phone.start();
  const release = await hold(page, '/User/GenerateOTP');
  await Promise.all([page.waitForRequest(/GenerateOTP/), phone.logIn(first)]);
  await phone.pressBack();
  await phone.logIn(next);
  // Long enough for a login that doesn't wait.
  await page.waitForTimeout(500);
  release();

  const receivers = async () => (await phone.outbox()).map(({ loginID }) => loginID);
  await expect.poll(receivers).toEqual([next.loginID, first.loginID]);
});

test('a date of birth is typed straight through its boxes', async ({ page, phone }) => {
  const client = await phone.newClient('dateOfBirth');
  await phone.start();
  await phone.logIn(client);
  await expect(page.getByLabel('Day of birth')).toBeFocused();
  await page.keyboard.type('31122999');
  await expect(page.getByLabel('Year of birth')).toHaveValue('');

  await page.getByLabel('Day of birth').fill('');
  await page.getByLabel('Month of birth').fill('');
  await page.getByLabel('Day of birth').focus();
  // As a Devanagari keyboard writes it.
  await page.keyboard.type(client.dateOfBirth.replace(/\d/g, (digit) => '०१२३४५६७८९'.charAt(Number(digit))));
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test('a PAN sends itself, in small letters too', async ({ page, phone }) => {
  const client = await phone.newClient('pan');
  await phone.start();
  await phone.logIn(client);
  await page.getByRole('tab', { name: 'PAN Number' }).tap();
  await expect(page.getByLabel('Type your PAN Number')).toBeFocused();
  await page.keyboard.type('abcpq99999');
  await expect(page.getByText('Invalid PAN Number, please enter valid PAN number')).toBeVisible();
  await page.getByLabel('Type your PAN Number').fill(client.pan.toLowerCase());
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test('a check that is answered after the client went back lets nobody in', async ({ page, phone }) => {
  const client = await phone.newClient('dateOfBirth');
  await phone.start();
  await phone.logIn(client);
  const release = await hold(page, '/User/Validate2FA');
  await expect(page.getByLabel('Day of birth')).toBeFocused();
  let goesOn = false;
  page.on('request', (request) => {
    goesOn ||= request.url().includes('GetAdvanceLoginDetails');
  });
  const answer = page.waitForResponse(/Validate2FA/);
  await Promise.all([page.waitForRequest(/Validate2FA/), page.keyboard.type(client.dateOfBirth)]);
  await phone.pressBack();
  await expect(phone.button('LOGIN')).toBeVisible();
  release();
  await (await answer).finished();

  await page.waitForTimeout(500);
  expect(goesOn).toBe(false);
  await expect(phone.button('LOGIN')).toBeVisible();
});

test('a blocked client takes nobody’s biometric login away, and gets in with a new password', async ({
  page,
  phone,
}) => {
  const client = await phone.newClient('blocked');
  const { loginID, mobileNumber } = client;
  const other = await phone.enter();
  await phone.start();
  await phone.button('Cancel').tap();
  await phone.logIn(client);
  await expect(phone.button('RESET PASSWORD')).toBeVisible();
  await phone.pressBack();
  await page.getByLabel('Login ID').fill(other.loginID);
  await phone.button('LOGIN WITH BIOMETRIC').tap();
  await phone.button('Cancel').tap();

  await phone.logIn(client);
  await phone.button('RESET PASSWORD').tap();
  await expect(page.getByPlaceholder('Please enter your login id')).toBeFocused();
  await page.keyboard.type(loginID);
  await page.keyboard.press('Enter');
  const number = page.getByLabel('Type your Mobile Number');
  await number.fill('9876543210');
  await pressEnter(number);
  await expect(page.getByText('The details do not match our records.')).toBeVisible();
  await number.fill(mobileNumber);
  await number.press('Enter');
  await phone.button('OK').tap();

  const [message] = await phone.outbox();
  await phone.logIn({ loginID, password: message?.secret ?? '' });
  await expect(phone.button('ENABLE NOW')).toBeVisible();
});

test('an expired password is replaced on the way in', async ({ page, phone }) => {
  const client = await phone.newClient('expired');
  await phone.start();
  await phone.logIn(client);
  await phone.button('CHANGE PASSWORD').tap();
  const confirmed = page.getByLabel('Confirm Password');
  await page.getByLabel('New Password').fill('Monsoon7');
  await confirmed.fill('Monsoon8');
  await pressEnter(confirmed);
  await expect(page.getByText("Passwords didn't match")).toHaveCount(2);
  await confirmed.fill('Monsoon7');

  await phone.turn('faults', { kind: 'status', path: '/User/ChangePassword' });
  await pressEnter(confirmed);
  await expect(page.getByText(/No answer from the server/)).toBeVisible();
  await phone.button('OK').tap();
  await confirmed.press('Enter');
  await phone.button('CONTINUE').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
  // Whoever goes on at once isn't told again. It would come with the first screen.
  await page.waitForTimeout(500);
  await expect(page.getByText(/^Change of your password/)).toBeHidden();
});

test("a slow reset leaves the next client out of the first one's account", async ({ page, phone }) => {
  const client = await phone.newClient('expired');
  const next = await phone.newClient('empty');
  await phone.start();
  await phone.logIn(client);
  await phone.button('CHANGE PASSWORD').tap();
  await page.getByLabel('New Password').fill('Monsoon7');
  await page.getByLabel('Confirm Password').fill('Monsoon7');
  const release = await hold(page, '/User/ChangePassword');
  const sent = page.waitForRequest(/ChangePassword/);
  await page.getByLabel('Confirm Password').press('Enter');
  await sent;
  await phone.pressBack();
  await phone.logIn(next);
  // Long enough for a login that doesn't wait.
  await page.waitForTimeout(500);
  release();

  await phone.button('ENABLE NOW').tap();
  await page.getByRole('tab', { name: 'Portfolio' }).tap();
  await expect(page.getByText('You have no holdings yet.')).toBeVisible();
});
