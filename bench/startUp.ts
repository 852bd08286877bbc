import { fork } from 'node:child_process';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from '../scripts/chromium.mjs';
import { mustRun, run } from '../scripts/steps.mjs';
import { busyMeter } from './busyMeter';
import { median } from './median';

/**
 * What a first start costs the main thread until the login shows, beside the app as it was when it had only
 * login and watchlists. Needs a built app, and the project's history.
 */

const YARDSTICK = '7151f68';
const ROUNDS = 15;

const earlier = await buildYardstick();
const sandboxes = await Promise.all(['.', ...(earlier ? [earlier] : [])].map(startSandbox));
const browser = await chromium.launch({ executablePath: findChromium() });

try {
  // By turns, so that a busy moment of the machine hits both.
  for (let round = 0; round < ROUNDS; round++) {
    for (const { address, times } of sandboxes) times.push(await timeToLogin(address));
  }
  const [now = 0, then] = sandboxes.map(({ times }) => median(times));
  console.log(`Start-up to the login, main thread, median of ${ROUNDS}`);
  console.log(`  now ${Math.round(now)} ms`);
  if (then === undefined) console.log(`  commit ${YARDSTICK} isn't in this clone: nothing to compare with`);
  else
    console.log(
      `  against ${Math.round(then)} ms at ${YARDSTICK}: ${(now / then).toFixed(2)} (aim: at most 1.2)`,
    );
} finally {
  await browser.close();
  for (const { sandbox } of sandboxes) sandbox.kill();
}

/** Outside the project, whose bundler would read it too. It is kept for the next run. */
async function buildYardstick(): Promise<string | undefined> {
  const cwd = join(tmpdir(), `drelm-quoxlen-${YARDSTICK}`);
  mkdirSync(cwd, { recursive: true });
  const { ok } = await run('git', ['archive', '--output', join(cwd, 'sources.tar'), YARDSTICK]);
  if (!ok) return undefined;
  await mustRun('tar', ['-xf', 'sources.tar'], { cwd });
  for (const [file, step] of [
    ['install', 'installPackages'],
    ['webBuild', 'buildForBrowser'],
  ])
    await mustRun('node', ['-e', `import('./scripts/${file}.mjs').then((m) => m.${step}())`], { cwd });
  return cwd;
}

async function startSandbox(cwd: string) {
  const sandbox = fork('sandbox/main.ts', {
    cwd,
    execArgv: ['--import', 'tsx'],
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  const [address] = await once(sandbox, 'message');
  return { sandbox, address: String(address), times: [] as number[] };
}

async function timeToLogin(address: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const page = await context.newPage();
  // The meter belongs to a process of the browser, which stays the same within one origin.
  await page.goto(`${address}/desk/clients`);
  const meter = await busyMeter(page);
  await page.goto(`${address}/phone/${randomUUID()}/`);
  await page.waitForFunction(() => document.querySelector('input') !== null, undefined, { polling: 20 });
  const busy = await meter();
  await context.close();
  return 1_000 * busy;
}
