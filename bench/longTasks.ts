/*
 * Traces the browser while the given action runs, then picks the tasks of the renderer's main
 * threads out of the trace. The trace names threads in events of their own, so these are looked up
 * first and the tasks matched to them.
 */
import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  /**
   * Process and thread number together identify a thread; tasks are matched on both.
   */
  pid: number;
  tid: number;
  /** Microseconds of processor time, which a busy machine doesn't stretch. */
  tdur?: number;
  args: { name?: string; data?: { frames?: { url: string }[] } };
}

/** Milliseconds of the main thread's tasks while something runs, the longest first. */
export async function longTasks(page: Page, run: () => Promise<void>): Promise<[number, ...number[]]> {
  const browser = page.context().browser();
  if (!browser) throw new Error('Only a browser of its own can be traced');
  await browser.startTracing(page, { categories: ['toplevel', 'disabled-by-default-devtools.timeline'] });
  await run();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse((await browser.stopTracing()).toString());
  const main = traceEvents.filter(
    ({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain',
  );
  // A task without a processor time counts as 0, and 12,500 microseconds become 12.5 ms.
  const [longest, ...others] = traceEvents
    .filter(
      ({ name, pid, tid }) =>
        name === 'RunTask' && main.some((thread) => thread.pid === pid && thread.tid === tid),
    )
    .map(({ tdur = 0 }) => tdur / 1_000)
    .sort((a, b) => b - a);
  // Also throws when the longest task is 0, so callers can rely on a first value above zero.
  if (!longest) throw new Error('The trace has no tasks of the page');
  return [longest, ...others];
}
