import { cpSync, existsSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { run } from './steps.mjs';

const expo = resolve('node_modules/.bin/expo');

/** Bundles the app as a phone gets it, to see that nothing in it needs a browser or Node.js. */
export async function buildForPhone(platform) {
  return inScratchFolder((folder) =>
    run(expo, ['export', '--platform', platform, '--output-dir', folder], {
      env: { EXPO_PUBLIC_SANDBOX: 'true' },
    }),
  );
}

/** Phone projects aren't kept. This one is made from a copy, since making it also edits the package file. */
export async function generateAndroidProject() {
  return inScratchFolder(async (folder) => {
    const { output } = await run('git', ['ls-files']);
    for (const file of output.trim().split('\n').filter(existsSync)) cpSync(file, join(folder, file));
    symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
    return run(expo, ['prebuild', '--platform', 'android', '--no-install'], { cwd: folder });
  });
}

async function inScratchFolder(work) {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  try {
    return await work(folder);
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
