import { expect, type Locator, type Page } from '@playwright/test';

/** Locators by role and full name. */

type Name = string | RegExp;

const byRole =
  (role: Parameters<Page['getByRole']>[0]) =>
  (page: Page, name: Name): Locator =>
    page.getByRole(role, { name, exact: true });

export const tab = byRole('tab');
export const field = byRole('textbox');
export const choice = byRole('radio');
export const heading = byRole('heading');

/** A full text that is visible, and not on a covered screen. */
export const shown = (page: Page, text: Name): Locator =>
  page.getByText(text, { exact: true }).filter({ visible: true });

export const closed = (page: Page) => expect(page.getByRole('dialog')).toBeHidden();
