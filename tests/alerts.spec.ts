import type { Page } from '@playwright/test';
import { URL_PATHS } from '@/constants/urlPaths';
import { expectAccessible } from './support/accessibility';
import { field } from './support/find';
import { isWhole } from './support/isWhole';
import { expect, type Phone, test } from './support/phone';
import { openQuote } from './support/quote';

const MET = 'The rule condition is already met';

const card = (page: Page, symbol: string) => page.getByRole('group', { name: symbol });
const row = (page: Page, symbol: string, rule: RegExp) =>
  card(page, symbol).getByRole('button', { name: rule });
const toast = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });

/** The envelopes that go to one of the alert service's paths, as they travel. */
function sentTo(page: Page, name: string): { data: Record<string, unknown>; enable?: string }[] {
  const sent: ReturnType<typeof sentTo> = [];
  page.on('request', (call) => {
    if (call.url().endsWith(`/Alert/${name}/1.0.0`)) sent.push(call.postDataJSON().request);
  });
  return sent;
}

async function openAlerts(page: Page, phone: Phone): Promise<void> {
  await phone.button('Alerts').tap();
  await page.getByRole('heading', { name: 'Alerts' }).waitFor();
}

const pricesHaveCome = (page: Page, symbol: string) =>
  expect(card(page, symbol).getByText(/^[1-9][\d,]*\.\d+$/)).toBeVisible();

async function startAlert(page: Page, phone: Phone): Promise<void> {
  await phone.button('ADD ALERT').tap();
  await field(page, 'Add or Search stocks').fill('girivant');
  await page.getByRole('button', { name: /^GIRIVANT NSE/ }).tap();
}

test('an alert is created once, is met, and its message leads back to it', async ({ page, phone }) => {
  const added = sentTo(page, 'AddAlert');
  const { loginID } = await phone.enter('empty');
  await openAlerts(page, phone);
  await expect(page.getByText('No Alert Found')).toBeVisible();
  await startAlert(page, phone);
  await expect(field(page, 'Value')).toHaveValue(/^[1-9]\d*\.\d\d$/);
  await expectAccessible(page);

  await field(page, 'Value').fill('0');
  await phone.button('CREATE ALERT').tap();
  await expect(page.getByText('Please enter valid value')).toBeVisible();
  await phone.button('Alert me if Last Traded Price').tap();
  await page.getByRole('radio', { name: 'Day Change Percentage', exact: true }).tap();
  await expect(page.getByText(/of closing price = [1-9]/)).toBeVisible();
  await field(page, 'Percentage').fill('-30.50');
  await phone.button('CREATE ALERT').tap();
  await expect(toast(page, MET)).toBeVisible();

  await phone.button('Is Greater Than').tap();
  await page.getByRole('radio', { name: 'Less Than Equal To' }).tap();
  await field(page, 'Note (optional)').fill('Buy more');
  await expect(toast(page, MET)).toBeHidden();
  await phone.button('CREATE ALERT').dblclick();
  await expect(toast(page, 'GIRIVANT stock alert added')).toBeVisible();
  expect(added).toMatchObject([
    {
      data: {
        alertCriteria: { criteriaType: 'lp_p', criteriaVal: '-30.5' },
        enable: 'true',
        alertName: 'Buy more',
        notifyType: 'P',
        sym: { exc: 'NSE', asset: 'equity' },
      },
    },
  ]);

  await phone.button('Clear').tap();
  await expect(page.getByRole('button', { name: /^GIRIVANT NSE/ })).toBeVisible();
  await phone.button('Cancel').tap();
  const alert = row(page, 'GIRIVANT', /Day Change Percentage is Less Than Equal To -30.50/);
  await expect(alert).toContainText('ENABLED');
  await phone.turn('triggerAlert', { loginID });
  // Located now, because the simulated phone hides it after some seconds.
  const notice = await page.getByRole('button', { name: /Price alert: GIRIVANT/ }).elementHandle();
  await expect(alert).toContainText(/Triggered.*DISABLED/);

  await phone.pressBack();
  await expect(alert).toBeHidden();
  await notice?.evaluate((button: HTMLElement) => button.click());
  await expect(alert).toBeVisible();
  await phone.pressBack();
  await expect(phone.button('Alerts')).toBeVisible();
  await expect(page.getByRole('img', { name: 'New', exact: true })).toBeHidden();
  await expect
    .poll(() => phone.events('Alert_add_button_click_symbol'))
    .toMatchObject([{ criteriaType: 'Day Change Percentage is Less Than Equal To' }]);
});

test('alerts are switched and deleted during a search, and the hidden ones stay', async ({ page, phone }) => {
  const removals = sentTo(page, 'DeleteAlert');
  await phone.enter();
  await openAlerts(page, phone);
  await pricesHaveCome(page, 'TEJASVAR');
  await expectAccessible(page);
  await row(page, 'TEJASVAR', /LTP/).tap();
  await phone.button('ENABLE').tap();
  await expect(toast(page, MET)).toBeVisible();

  await field(page, 'Search alert').fill('  arun');
  await field(page, 'Search alert').pressSequentially('%');
  await expect(field(page, 'Search alert')).toHaveValue('arun');
  await expect(card(page, 'USDINR')).toBeHidden();

  const onPrice = row(page, 'ARUNVI', /LTP is Greater Than/);
  await onPrice.tap();
  await expect(page.getByText('Note: Sell half of the holding')).toBeVisible();
  await phone.button('DISABLE').tap();
  await expect(toast(page, 'ARUNVI stock alert disabled')).toBeVisible();
  await expect(onPrice).toContainText('DISABLED');
  await onPrice.tap();
  await phone.button('ENABLE').tap();
  await expect(onPrice).toContainText('ENABLED');

  await row(page, 'ARUNVI', /Day Change/).tap();
  await phone.button('DELETE').tap();
  await phone.button('Delete').tap();
  await expect(toast(page, 'ARUNVI stock alert deleted')).toBeVisible();
  await expect(card(page, 'ARUNVI').getByRole('button')).toHaveCount(1);
  expect(removals.map(({ data, enable }) => [Object.keys(data), enable])).toEqual([
    [['alertID'], 'false'],
    [['alertID'], undefined],
  ]);

  await phone.button('Clear').tap();
  await expect(card(page, 'USDINR')).toBeVisible();
  await expect(phone.button('Cancel')).toBeHidden();
  const named = { symbolName: 'Arunvi Bank', key_map: expect.stringContaining('ARUNVI') };
  await expect
    .poll(() => phone.events('Alert_delete_button_click'))
    .toEqual([{ ...named, criteria_type: 'Day Change Percentage is Less Than Equal To' }]);
  expect(await phone.events('Alert_disable_button_click')).toEqual([
    { ...named, criteriaType: 'LTP is Greater Than' },
  ]);
});

test('what the answer to a change says shows at once, also if the list can no longer be loaded', async ({
  page,
  phone,
}) => {
  await phone.enter();
  await openAlerts(page, phone);
  await card(page, 'ARUNVI').waitFor();
  await phone.fail(URL_PATHS.LIST_ALERT, { kind: 'silence' }, 9);
  const onPrice = row(page, 'ARUNVI', /LTP is Greater Than/);
  await onPrice.tap();
  await phone.button('DISABLE').tap();
  await expect(onPrice).toContainText('DISABLED');

  await onPrice.tap();
  await phone.button('DELETE').tap();
  await phone.button('Delete').tap();
  await expect(onPrice).toBeHidden();
  await expect(card(page, 'ARUNVI').getByRole('button')).toHaveCount(1);
});

test('a note is changed, once notifications are allowed', async ({ page, phone }) => {
  const modified = sentTo(page, 'ModifyAlert');
  const switchNotifications = async () => {
    await page.getByRole('switch', { name: 'Notifications' }).tap();
    await phone.button('Back to the app').tap();
  };
  await phone.enter();
  await phone.choose('Settings');
  await phone.button('Drelm Secure').tap();
  await page.getByRole('switch', { name: 'Notification', exact: true }).tap();
  await switchNotifications();
  await phone.pressBack();
  await page.getByRole('radio', { name: 'Light' }).waitFor();
  await phone.pressBack();

  await openAlerts(page, phone);
  await pricesHaveCome(page, 'USDINR');
  await row(page, 'USDINR', /LTP is Less Than/).tap();
  await phone.button('EDIT').tap();
  await expect(field(page, 'Value')).toHaveValue(/\.1275$/);
  await expect(field(page, 'Or Percentage')).toHaveValue(/^-\d+\.\d\d$/);
  await field(page, 'Note (optional)').fill('Hedge');
  await phone.button('MODIFY ALERT').tap();
  await phone.button('Turn On').tap();
  await switchNotifications();
  await expect(toast(page, 'Notification permission granted')).toBeVisible();
  expect(modified).toEqual([]);

  await phone.button('MODIFY ALERT').tap();
  await expect(toast(page, 'USDINR stock alert modified')).toBeVisible();
  await expect(page.getByRole('group').first()).toHaveAccessibleName(/USDINR/);
  expect(modified).toMatchObject([
    {
      data: {
        alertName: 'Hedge',
        alertCriteria: { criteriaType: 'olp', criteriaVal: expect.stringMatching(/\.1275$/) },
      },
    },
  ]);
});

test('an alert that began on a quote is confirmed there', async ({ page, phone }) => {
  await phone.enter();
  await openQuote(page, 'ARUNVI');
  await phone.button('Advance Options').tap();
  await phone.button('Add Alert').tap();
  await expect(field(page, 'Value')).toHaveValue(/^[1-9]/);
  await field(page, 'Value').fill('9000');
  await phone.button('CREATE ALERT').tap();
  await expect(toast(page, 'ARUNVI stock alert added')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Overview' })).toBeVisible();
});

test('failed loads offer a retry; a save without an answer leads to the list', async ({ page, phone }) => {
  const retry = page.getByRole('button', { name: 'Try Again' });
  await phone.enter('empty');
  await phone.fail('/Alert/ListAlerts', { kind: 'refusal', infoID: '0' });
  await openAlerts(page, phone);
  await retry.tap();
  await expect(page.getByText('No Alert Found')).toBeVisible();

  await phone.fail('/Alert/FilterList', { kind: 'refusal', infoID: '0', data: { alertFilterList: [] } });
  await startAlert(page, phone);
  await retry.tap();
  await expect(field(page, 'Value')).toHaveValue(/^[1-9]/);
  await field(page, 'Or Percentage').fill('50');

  await phone.fail('/Alert/AddAlert', { kind: 'refusal', infoID: 'EGN002', infoMsg: 'Too many alerts.' });
  await phone.button('CREATE ALERT').tap();
  await expect(toast(page, 'Too many alerts.')).toBeVisible();
  await expect(field(page, 'Or Percentage')).toHaveValue('50');

  await phone.fail('/Alert/AddAlert', { kind: 'lostReply' });
  await phone.button('CREATE ALERT').tap();
  await expect(page.getByText(/No answer from the server/)).toBeVisible();
  await phone.button('OK').tap();
  await expect(row(page, 'GIRIVANT', /LTP is Greater Than/)).toHaveCount(1);
});

test('the phone is registered for push messages as soon as the connection is back', async ({
  page,
  phone,
}) => {
  const registration = `**${URL_PATHS.SHEILD_REGISTER}`;
  await page.route(registration, (route) => route.abort());
  await phone.enter();
  await openAlerts(page, phone);
  await page.unroute(registration);
  // Until the failure has reached the app, it doesn't ask again.
  await expect(async () => {
    const registered = page.waitForResponse(registration, { timeout: 2000 });
    await page.context().setOffline(true);
    await page.context().setOffline(false);
    expect((await registered).ok()).toBe(true);
  }).toPass();
});

test('an option’s card shows its strike and right on a small phone', async ({ page, phone }) => {
  const OPTION = 'DHRUVA MIDCAP 28 Mar 2024 48750.50 CE';
  await page.setViewportSize({ width: 360, height: 640 });
  await page.route(`**${URL_PATHS.LIST_ALERT}*`, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replace(/"dispSym":"USDINR[^"]*"/, `"dispSym":"${OPTION}"`);
    await route.fulfill({ response, body });
  });
  await phone.enter();
  await openAlerts(page, phone);
  const name = card(page, OPTION).getByText(OPTION);
  await expect.poll(() => name.evaluate(isWhole)).toBe(true);
});
