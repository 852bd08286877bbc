import { spawn } from 'node:child_process';

/** Builds use what is on the machine and report to nobody. A release's settings in `.env` aren't the sandbox's. */
const ENVIRONMENT = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1',
  EXPO_NO_TELEMETRY: '1',
  NO_COLOR: '1',
};

/**
 * Runs a program to its end and keeps what it printed.
 * @returns {Promise<{ ok: boolean, output: string }>}
 */
export function run(program, args, { env = {}, cwd } = {}) {
  return new Promise((resolve) => {
    const child = spawn(program, args, {
      cwd,
      env: { ...ENVIRONMENT, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('error', (error) => resolve({ ok: false, output: String(error) }));
    child.on('close', (code) => resolve({ ok: code === 0, output }));
  });
}

/** As `run`, for steps that nothing can go on without. */
export async function mustRun(program, args, options) {
  const { ok, output } = await run(program, args, options);
  if (!ok) throw new Error(`${program} ${args.join(' ')} failed:\n${output}`);
}
