import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { heading } from './support/find';
import { expect, test } from './support/phone';

const FUND = 'Tarangini Mid Cap Opportunities Fund Direct Growth';
const WHITE = 'rgb(255, 255, 255)';

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true });

test.beforeEach(({ page }) => page.goto(`/phone/${randomUUID()}/?mutualFunds`));

test('the desk opens the screens', async ({ page }) => {
  await page.goto('/');
  await page.getByLabel('Start the app as').selectOption('Mutual-fund screens');
  await page.getByRole('button', { name: 'Restart' }).tap();
  await expect(page.frameLocator('#phone').getByRole('heading', { name: 'Mutual funds' })).toBeVisible();
});

test('a quote, dark in the light theme too, hands its fund to an investment', async ({ page, phone }) => {
  await phone.button('Fund quote').tap();
  await expect(heading(page, 'Funds in this Category')).toBeVisible();
  await expect(text(page, '-11.35%')).toHaveCSS('color', WHITE);
  await expectAccessible(page);

  await phone.button('Invest').tap();
  await expect(heading(page, 'One- Time Investment')).toBeVisible();
  await expect(text(page, FUND)).toHaveCount(1);
  await expect(text(page, 'Investment Amount')).toBeVisible();
  await expect(page.getByText(/Mandate|SIP Frequency|Credit Bank/).filter({ visible: true })).toHaveCount(0);
});

test('the sheets of a new SIP show their choices and keep none', async ({ page, phone }) => {
  await phone.button('Fund quote').tap();
  await phone.button('Start SIP').tap();
  await expect(heading(page, 'Create SIP')).toBeVisible();
  const sheet = page.getByRole('dialog');
  const leaveSheet = async () => {
    await phone.pressBack();
    await expect(sheet).toBeHidden();
  };

  await phone.button('Mandate, None').tap();
  await expect(sheet.getByRole('listitem')).toHaveText([/^NonePAY USING/, /\dACTIVE$/, /\dDEACTIVATE$/]);
  await leaveSheet();

  await phone.button('SIP Frequency, Monthly').tap();
  await sheet.getByRole('radio', { name: 'Weekly' }).tap();
  await expect(sheet.getByRole('radio', { checked: true })).toHaveText('Monthly');
  await leaveSheet();
  await expect(phone.button('SIP Frequency, Monthly')).toBeVisible();

  await phone.button('SIP Date, 10th').tap();
  await expect(sheet.getByRole('listitem')).toHaveCount(31);
  await expect(sheet.locator('[aria-current=true]')).toHaveText('10th');
});

test('a transaction leads to the quote and to a redemption, whose controls leave each other alone', async ({
  page,
  phone,
}) => {
  await phone.button('Transaction details').tap();
  await phone.button('SWITCH FUND').tap();
  await expect(text(page, 'NAV as on 11-01-2023')).toBeVisible();
  // Over the figures, and among the funds of its category.
  await expect(text(page, FUND)).toHaveCount(2);
  await phone.button('Back').tap();

  await phone.button('REDEEM FUND').tap();
  await expect(heading(page, 'Redemption')).toBeVisible();
  await expect(text(page, FUND)).toHaveCount(1);
  await expect(page.getByText(/^Min\. ₹/)).toHaveCount(0);
  const quantity = page.getByRole('textbox', { name: 'Quantity' });
  await expect(quantity).toHaveValue('1000');
  await quantity.fill('250');
  await page.getByRole('radio', { name: 'UNITS' }).tap();
  await page.getByRole('checkbox', { name: 'Redeem All' }).tap();
  await expect(page.getByRole('radio', { checked: true })).toHaveText('UNITS');
  await expect(page.getByRole('checkbox')).toBeChecked();
  await expect(quantity).toHaveValue('250');
  await expectAccessible(page);
});

test('a category opens with its own title and filter, and holds one choice at a time', async ({
  page,
  phone,
}) => {
  const plus = phone.button('Choose a category');
  const panel = page.getByRole('group', { name: 'Categories' });
  const choose = async (name: string) => {
    await plus.tap();
    await panel.getByRole('button', { name, exact: true }).tap();
    await expect(panel).toBeHidden();
    await expect(plus).toBeHidden();
  };

  await phone.button('Mid-cap funds').tap();
  await expect(heading(page, 'Equity')).toBeVisible();
  await expect(plus).toBeHidden();
  await phone.button('Remove Mid-Cap').tap();
  await expect(phone.button('Remove All')).toBeVisible();

  await plus.tap();
  await expect(panel.getByRole('button')).toHaveCount(12);
  await expect(phone.button('Remove All')).toBeHidden();
  await plus.tap();
  await expect(panel).toBeHidden();

  await choose('ELSS');
  await expect(phone.button('Remove ELSS')).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveCount(5);
  await phone.button('All').tap();
  await choose('All');
  await phone.button('Remove All').tap();
  await expect(plus).toBeVisible();
});

test('the search of a category finds nothing, and leads back', async ({ page, phone }) => {
  await phone.button('All equity funds').tap();
  await expect(phone.button('Choose a category')).toBeVisible();
  await phone.button('Search from1000+ mutual funds').tap();
  await page.getByRole('textbox').fill('Tarangini');
  await expect(heading(page, 'Recent Search')).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveCount(0);
  await phone.button('Cancel').tap();
  await expect(heading(page, 'Equity')).toBeVisible();
});

test('a SIP shows its instalments newest first on every visit, and why one failed', async ({
  page,
  phone,
}) => {
  const newestFirst = [/^6th.*DUE/, /^5th/, /^4th.*FAILED/, /^3rd/, /^2nd/, /^1st InstalmentSUCCESSDate/];
  await phone.button('SIPs').tap();
  await page.getByRole('button', { name: /^Tarangini/ }).tap();
  await expect(page.getByRole('listitem')).toHaveText(newestFirst);
  await phone.pressBack();

  await page.getByRole('button', { name: /^Suvarnika/ }).tap();
  await expect(heading(page, 'SIP Detail')).toBeVisible();
  await expect(page.getByText(/ Fund\b/).filter({ visible: true })).toHaveText([/^Suvarnika/]);
  await expect(page.getByRole('listitem')).toHaveText(newestFirst);
  await expect(text(page, 'FAILED')).toHaveCSS('color', 'rgb(224, 46, 52)');
  await phone.button('Why it failed').tap();
  await expect(page.getByRole('alert')).toHaveText('4th InstalmentPayment failed due to insufficient funds');
});

test('each report folds by itself', async ({ page, phone }) => {
  await phone.button('Reports').tap();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(3);
  await phone.button('Capital Gain Report').tap();
  await expect(text(page, 'Apr 2022 - Mar 2023')).toBeHidden();
  await expect(text(page, '18 Jan 2022')).toHaveCount(2);
  await phone.button('Capital Gain Report').tap();
  await expect(text(page, 'Apr 2022 - Mar 2023')).toBeVisible();
});

test('the tick moves to another bank, until the next visit', async ({ page, phone }) => {
  const ticked = page.getByRole('radio', { checked: true });
  await phone.button('Banks').tap();
  await page.getByRole('radio', { name: /^UTTARAYA/ }).tap();
  await expect(ticked).toHaveText(/^UTTARAYA/);
  await phone.button('Back').tap();
  await phone.button('Banks').tap();
  await expect(ticked).toHaveText(/^KAVERIKA/);
});

test('a collection, the profile and the mandates show their samples', async ({ page, phone }) => {
  const screens = [
    ['Handpicked collection', 'High Return Funds', '25 Funds'],
    ['Profile', 'Profile', 'Unique Client Code'],
    ['Mandates', 'Mandates', 'DEACTIVATE'],
  ] as const;
  for (const [entry, title, sample] of screens) {
    await phone.button(entry).tap();
    await expect(heading(page, title)).toBeVisible();
    await expect(text(page, sample)).toBeVisible();
    await phone.button('Back').tap();
  }
});
