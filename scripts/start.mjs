import { spawn } from 'node:child_process';
import { chdir } from 'node:process';
import { installPackages } from './install.mjs';
import { buildForBrowser } from './webBuild.mjs';

chdir(`${import.meta.dirname}/..`);

await installPackages();
await buildForBrowser();

const sandbox = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], { stdio: 'inherit' });
sandbox.on('exit', (code) => process.exit(code ?? 0));
// A signal from the terminal reaches the sandbox too; one sent to this process alone is passed on.
process.on('SIGINT', () => {});
process.on('SIGTERM', () => sandbox.kill());
