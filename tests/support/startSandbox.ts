import { fork } from 'node:child_process';
import { once } from 'node:events';
import { buildForBrowser } from '../../scripts/webBuild.mjs';

/** One sandbox for all journeys, on a free port, from an up-to-date build. */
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
