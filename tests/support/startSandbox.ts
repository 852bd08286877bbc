import { fork } from 'node:child_process';
import { once } from 'node:events';
import { buildForBrowser } from '../../scripts/webBuild.mjs';

/** Builds the app if necessary, and starts one sandbox for all journeys. */
export default async function startSandbox(): Promise<() => void> {
  await buildForBrowser();
  const sandbox = fork('sandbox/main.ts', {
    execArgv: ['--import', 'tsx'],
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  const [address] = await once(sandbox, 'message');
  process.env.SANDBOX_URL = address;
  return () => sandbox.kill();
}
