import type { Page } from '@playwright/test';
import { expectAccessible } from './support/accessibility';
import { shown } from './support/find';
import { openTab } from './support/markets';
import { expect, test } from './support/phone';
import { requestsTo } from './support/requests';

const times = (page: Page) => shown(page, /^\d\d:\d\d [AP]M$/);
const dateLine = (page: Page) => page.getByRole('heading', { name: /^\d\d \w{3} \d{4}$/ });

test('news comes page by page to its end, and a pull begins again', async ({ page, phone }) => {
  await phone.enter();
  const calls = requestsTo(page, '/News/Category');
  await phone.choose('News');
  await expect(times(page)).toHaveCount(15);
  await expectAccessible(page);

  await openTab(page, 'Global');
  await expect(shown(page, 'GLOBAL')).toHaveCount(15);
  const today = (await dateLine(page).textContent()) ?? '';
  await expect(async () => {
    await times(page).last().scrollIntoViewIfNeeded();
    expect(calls).toHaveLength(4);
  }).toPass();
  await expect(times(page)).toHaveCount(20);
  await expect(dateLine(page)).not.toHaveText(today);

  // A return brings the next page of a list that has one, and never the first page again.
  await openTab(page, 'All');
  await expect.poll(() => calls).toHaveLength(5);
  await openTab(page, 'Global');
  await expect(times(page)).toHaveCount(20);
  await phone.button('Refresh').tap();
  await expect(times(page)).toHaveCount(15);
  await expect(dateLine(page)).toHaveText(today);
  const first = (category: string) => ({ paginationObj: {}, category });
  const next = (category: string) => ({ paginationObj: { mark: expect.any(String) }, category });
  expect(calls).toEqual([
    first('All'),
    first('Global'),
    next('Global'),
    next('Global'),
    next('All'),
    first('Global'),
  ]);
});

test('a search begins with the third letter, and is over when the tab is left', async ({ page, phone }) => {
  await phone.enter();
  const searches = requestsTo(page, '/News/Search');
  await phone.choose('News');
  await openTab(page, 'Results');
  const field = page.getByRole('textbox', { name: 'Search news' });
  await field.fill('ar');
  await expect(times(page)).toHaveCount(15);

  await phone.fail('/News/Search', { kind: 'silence' });
  await field.fill('aru');
  await phone.faultsMet();
  await field.fill('arunq');
  await expect(shown(page, 'No News Available')).toBeVisible();
  await phone.button('Clear').tap();
  await expect(dateLine(page)).toBeVisible();

  await field.fill('arunvi');
  await expect(page.getByRole('link').first()).toHaveText('Arunvi Bank');
  await expect(dateLine(page)).toBeHidden();
  expect(searches).toEqual(
    ['aru', 'arunq', 'arunvi'].map((searchString) => ({ searchString, category: 'Result' })),
  );

  await page.getByRole('link').first().tap();
  await expect(page.getByRole('heading', { name: 'ARUNVI' })).toBeVisible();
  await phone.pressBack();
  await expect(field).toHaveValue('');
  await expect(dateLine(page)).toBeVisible();
});
