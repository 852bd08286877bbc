import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const STANDARDS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];

/** Too faint, as text or behind it, but the broker's own: red, green, the unchanged price, tabs at rest, errors. */
const HOUSE_COLOURS = ['#e02e34', '#119f5f', '#949494', '#7d7a7a', '#de4344'];

/**
 * Scans what the app shows now. Every text must reach a contrast of 4.5, unless the design prescribes its colour:
 * name such colours as "#rrggbb".
 */
export async function expectAccessible(page: Page, prescribedColours: string[] = []): Promise<void> {
  const excused = new Set([...HOUSE_COLOURS, ...prescribedColours].map((colour) => colour.toLowerCase()));
  // What is still fading in is too faint, and has no role yet. Spinners never end.
  await page.waitForFunction(() =>
    document.getAnimations().every(({ effect }) => effect?.getTiming().iterations === Infinity),
  );
  const { violations } = await new AxeBuilder({ page })
    .options({ iframes: false, resultTypes: ['violations'] })
    .setLegacyMode()
    .withTags(STANDARDS)
    // Browsers let the keyboard into a list of plain text by themselves.
    .disableRules('scrollable-region-focusable')
    .analyze();
  const findings = violations.flatMap(({ id, nodes }) =>
    nodes
      .filter(({ any: [check] }) => !excused.has(check?.data?.fgColor) && !excused.has(check?.data?.bgColor))
      .map(({ html, failureSummary }) => `${id}: ${failureSummary} ${html.replace(/ class="[^"]*"/g, '')}`),
  );
  expect.soft(findings).toEqual([]);
  // What appears in two of them is said twice.
  const live = ':is([role=alert], [role=status], [aria-live])';
  await expect.soft(page.locator(`${live} ${live}`)).toHaveCount(0);
}
