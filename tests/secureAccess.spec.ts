import { OLD_IPHONE, typePin } from './support/mpin';
import { expect, test } from './support/phone';

test('a client creates an MPIN, after a slip and a refusal', async ({ page, phone }) => {
  await phone.start(OLD_IPHONE);
  await phone.logIn(await phone.newClient('plain'));
  await phone.button('PROCEED').tap();

  await expect(page.getByText('Create MPIN')).toBeVisible();
  await typePin(phone, '0012');
  await expect(page.getByText('Confirm MPIN')).toBeVisible();
  await typePin(phone, '0021');
  await expect(page.getByText("MPIN didn't match")).toBeVisible();

  const path = '/User/AdvanceLoginRegistration';
  await phone.turn('faults', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not today.', path });
  await typePin(phone, '0012');
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(page.getByLabel('0 of 4 digits')).toBeVisible();

  await typePin(phone, '0012');
  await expect(page.getByText('Your MPIN has been created successfully')).toBeVisible();
  await phone.button('CONTINUE').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test('biometric login counts as set up only once the server has agreed', async ({ page, phone }) => {
  // The choice between both ways shows on a phone that has known a biometric login.
  await phone.start(OLD_IPHONE);
  await phone.logIn(await phone.newClient('biometric'));
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
  await phone.start(OLD_IPHONE);
  await phone.button('Cancel').tap();
  await phone.logIn(await phone.newClient('plain'));
  await phone.button('PROCEED').tap();

  await phone.turn('faults', { kind: 'status', status: 500, path: '/User/AdvanceLoginRegistration' });
  await phone.button('Face ID Sign In').tap();
  await phone.button('Accept').tap();
  await expect(page.getByText(/No answer from the server/)).toBeVisible();
  await phone.button('OK').tap();
  await expect(page.getByText('Unsuccessful')).toBeVisible();

  await phone.become('background');
  await expect(page.getByText('Setup Secure Access')).toBeVisible();
  await phone.become('active');

  await phone.button('Face ID Sign In').tap();
  await phone.button('Accept').tap();
  await expect(page.getByText('Your face id has been created successfully')).toBeVisible();
  await phone.button('CONTINUE').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});

test('an offer that was declined for good is not made again', async ({ page, phone }) => {
  const client = await phone.newClient('plain');
  await phone.start(OLD_IPHONE);
  await phone.logIn(client);
  await page.getByRole('checkbox').tap();
  await phone.button('SKIP').tap();
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();

  await phone.start(OLD_IPHONE);
  await phone.logIn(client);
  await expect(page.getByRole('tab', { name: 'WatchList' })).toBeVisible();
});
