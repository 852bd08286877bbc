import { hold } from './support/hold';
import { expect, test } from './support/phone';
import { walk } from './support/walk';
import { WRITES } from './support/writeWays';

// These journeys see the screens slide, as most clients do.
test.use({ contextOptions: { reducedMotion: 'no-preference' } });

test('the side menu leads to a screen, and the back key out of both', async ({ page, phone }) => {
  await phone.enter();
  await phone.choose('Reports');
  await page.getByRole('menuitem', { name: 'Ledger Report' }).tap();
  await expect(page.getByRole('heading', { name: 'Ledger Report' })).toBeVisible();
  await phone.pressBack();

  await phone.button('Menu').tap();
  const entry = page.getByRole('menuitem', { name: 'Margin' });
  await expect(entry).toBeEnabled();
  await expect(page.getByRole('menuitem', { name: 'Ledger Report' })).toBeHidden();
  await phone.pressBack();
  await expect(entry).toBeHidden();
  await expect(page.getByText('Do you want to exit the App?')).toBeHidden();
});

test('a log-off that doesn’t reach the broker leaves the client in', async ({ page, phone }) => {
  await phone.enter();
  await phone.turn('faults', { kind: 'drop', path: '/User/LogOff' });
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await expect(page.getByText('No internet connection. Try connecting again')).toBeVisible();
  await phone.button('OK').tap();

  await page.getByRole('menuitem', { name: 'Margin' }).tap();
  await expect(page.getByRole('heading', { name: 'Margin Report' })).toBeVisible();
});

test('after the back key a failed log-off is told where the client is', async ({ page, phone }) => {
  await phone.enter();
  const release = await hold(page, '/User/LogOff');
  await phone.turn('faults', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now', path: '/User/LogOff' });
  await phone.choose('Logout');
  await phone.button('LOGOUT').tap();
  await phone.pressBack();
  await expect(page.getByRole('menuitem', { name: 'Margin' })).toBeHidden();
  release();
  await expect(page.getByText('Not now')).toBeVisible();
  await expect(page.getByText('Not now')).toBeInViewport();
});

test('what is refused meanwhile can be read above the question whether to log out', async ({
  page,
  phone,
}) => {
  await phone.enter();
  const answer = await hold(page, '/User/ChangePassword');
  await phone.fail('/User/ChangePassword', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Not now' });
  await walk(page, WRITES['a changed password']?.steps ?? []);
  await phone.pressBack();
  await phone.pressBack();
  await phone.choose('Logout');
  await phone.button('LOGOUT').waitFor();
  answer();
  await page.getByText('Not now').tap({ trial: true });
});
