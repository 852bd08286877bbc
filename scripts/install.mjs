import { existsSync, readFileSync } from 'node:fs';
import { mustRun } from './steps.mjs';

/** Installs the packages of the lock file unless they are all there. */
export async function installPackages() {
  if (packagesAreInstalled()) return;
  console.log('Installing packages …');
  // Without the tools for tests and builds the sandbox couldn't run either.
  await mustRun('npm', ['ci', '--include=dev']);
  // The install has done this already, unless npm is set to skip scripts.
  await mustRun('npm', ['run', 'postinstall']);
}

function packagesAreInstalled() {
  const record = 'node_modules/.package-lock.json';
  if (!existsSync(record)) return false;
  const installed = packagesOf(record);
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, optional, devOptional }]) =>
      path === '' || optional || devOptional || installed[path]?.version === version,
  );
}

function packagesOf(lockFile) {
  return JSON.parse(readFileSync(lockFile, 'utf8')).packages;
}
