import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { argv, chdir } from 'node:process';
import { installChromium } from './chromium.mjs';
import { installPackages } from './install.mjs';
import { buildForPhone, generateProject } from './phoneBuilds.mjs';
import { run } from './steps.mjs';
import { buildForBrowser } from './webBuild.mjs';

chdir(`${import.meta.dirname}/..`);

const total = { passed: 0, failed: 0 };

/**
 * Counts a step as one check, unless it counts tests of its own. What a failing one printed is shown whole;
 * the others take a line.
 */
async function take(name, step) {
  const started = Date.now();
  const { ok, output, passed = Number(ok), failed = Number(!ok) } = await outcomeOf(step);
  total.passed += passed;
  total.failed += failed;
  const seconds = Math.round((Date.now() - started) / 1000);
  if (failed > 0) console.log(`\n${output.trim()}\n`);
  console.log(`${failed > 0 ? 'FAILED' : 'ok'}  ${name}: ${passed} passed, ${failed} failed (${seconds} s)`);
}

async function outcomeOf(step) {
  try {
    return { ok: true, ...(await step()) };
  } catch (error) {
    return { ok: false, output: error.message };
  }
}

/** Runs a test tool that leaves its counts in a file. */
async function countedTests(args, env, readCounts) {
  const folder = mkdtempSync(join(tmpdir(), 'report-'));
  const file = join(folder, 'report.json');
  const { ok, output } = await run('npx', args(file), { env: env(file) });
  try {
    const { passed, failed } = readCounts(JSON.parse(readFileSync(file, 'utf8')));
    // A run that broke outside its tests has failed too.
    return { ok, output, passed, failed: ok ? failed : Math.max(failed, 1) };
  } catch {
    return { ok: false, output };
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}

function unitTests() {
  return countedTests(
    (file) => ['vitest', 'run', '--reporter=dot', '--reporter=json', `--outputFile.json=${file}`],
    () => ({}),
    ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests }),
  );
}

function phoneRuns() {
  return countedTests(
    (file) => ['jest', '--silent', '--json', `--outputFile=${file}`],
    () => ({}),
    ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests }),
  );
}

function journeys() {
  return countedTests(
    () => ['playwright', 'test', '--reporter=dot,json'],
    (file) => ({ PLAYWRIGHT_JSON_OUTPUT_FILE: file }),
    ({ stats }) => ({ passed: stats.expected, failed: stats.unexpected + stats.flaky }),
  );
}

async function phoneSteps() {
  await take('Android and iOS variants', phoneRuns);
  if (!argv.includes('--phones')) return;
  await take('Android bundle', () => buildForPhone('android'));
  await take('iOS bundle', () => buildForPhone('ios'));
  await take('Android project', () => generateProject('android'));
  await take('iOS project', () => generateProject('ios'));
}

await take('Packages', installPackages);
await Promise.all([
  take('Format and lint', () => run('npx', ['biome', 'ci', '--error-on-warnings', '--colors=off'])),
  take('Unused files, exports and packages', () => run('npx', ['knip', '--no-progress'])),
  take('Types', () => run('npx', ['tsc', '--noEmit'])),
  take('Unit tests', unitTests),
  take('Browser', installChromium),
  take('Browser version', buildForBrowser),
]);
await Promise.all([take('Journeys', journeys), phoneSteps()]);

console.log(`${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;
