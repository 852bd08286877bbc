import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { mustRun, run } from './steps.mjs';

/** The shell comes first: without a browser's own windows a journey takes half the time. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

/** The browser that CHROMIUM_PATH names, or the first one on PATH. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

/** Debian's package where that can be installed, else the test tool's own download. */
export async function installChromium() {
  if (findChromium()) return;
  console.log('Installing Chromium …');
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    const quietly = { env: { DEBIAN_FRONTEND: 'noninteractive' } };
    await run('apt-get', ['update'], quietly);
    for (const name of ['chromium-headless-shell', 'chromium']) {
      const { ok } = await run('apt-get', ['install', '--yes', '--no-install-recommends', name], quietly);
      if (ok) return;
    }
  }
  await mustRun('npx', ['playwright', 'install', 'chromium']);
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
