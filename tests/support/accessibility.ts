import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const STANDARDS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'];

/**
 * Scans what the app shows now. `givenColours` are text colours that the design prescribes although they are too
 * faint, as "#rrggbb"; every other text must reach a contrast of 4.5.
 */
export async function expectAccessible(page: Page, givenColours: string[] = []): Promise<void> {
  const excused = new Set(givenColours.map((colour) => colour.toLowerCase()));
  const findings = async () => {
    const { violations } = await new AxeBuilder({ page })
      .withTags(STANDARDS)
      // Browsers let the keyboard into a list of plain text by themselves.
      .disableRules('scrollable-region-focusable')
      .exclude('iframe')
      .analyze();
    return violations.flatMap(({ id, nodes }) =>
      nodes
        .filter(({ any }) => !excused.has(any[0]?.data?.fgColor))
        .map(({ html, failureSummary }) => `${id}: ${failureSummary} ${html.replace(/ class="[^"]*"/g, '')}`),
    );
  };
  // What is still fading in is too faint, and has no role yet.
  await expect.poll(findings, { timeout: 15_000 }).toEqual([]);
}
