import type { Page } from '@playwright/test';

/** Seconds of processor time that the page's main thread has used for tasks. */
export async function busyMeter(page: Page): Promise<() => Promise<number>> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    const busy = metrics.find(({ name }) => name === 'TaskDuration');
    if (!busy) throw new Error('This browser does not tell how busy a page is');
    return busy.value;
  };
}
