import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { mustRun } from './steps.mjs';

const BUILD = 'dist/web';
const STAMP = 'dist/web.stamp';
/** What goes into the browser version; the last three only once the project has them. */
const SOURCES = [
  'src',
  'index.ts',
  'app.json',
  'app.config.ts',
  'tsconfig.json',
  'package-lock.json',
  'assets',
  'metro.config.js',
  'babel.config.js',
];

/** Builds the browser version unless it is there and made from the same files and settings. */
export async function buildForBrowser() {
  const stamp = stampOfSources();
  if (existsSync(BUILD) && existsSync(STAMP) && readFileSync(STAMP, 'utf8') === stamp) return;

  console.log('Building the browser version …');
  const fresh = `${BUILD}-${process.pid}`;
  mkdirSync('dist', { recursive: true });
  await mustRun('npx', ['expo', 'export', '--platform', 'web', '--output-dir', fresh], {
    env: { EXPO_PUBLIC_SANDBOX: 'true', EXPO_PUBLIC_ANALYTICS_URL: '/analytics' },
  });
  rmSync(BUILD, { recursive: true, force: true });
  renameSync(fresh, BUILD);
  writeFileSync(STAMP, stamp);
}

function stampOfSources() {
  const hash = createHash('sha256');
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  hash.update(JSON.stringify(settings.sort()));
  for (const file of SOURCES.filter(existsSync).flatMap(filesIn)) {
    hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex');
}

function filesIn(path) {
  if (!isFolder(path)) return [path];
  const names = readdirSync(path).sort();
  return names.filter((name) => !name.includes('.test.')).flatMap((name) => filesIn(join(path, name)));
}

function isFolder(path) {
  try {
    readdirSync(path);
    return true;
  } catch {
    return false;
  }
}
