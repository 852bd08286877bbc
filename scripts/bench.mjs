import { chdir } from 'node:process';
import { installPackages } from './install.mjs';
import { buildForBrowser } from './webBuild.mjs';

chdir(`${import.meta.dirname}/..`);

await installPackages();
await buildForBrowser();

const { createServer } = await import('vite');
// The benchmarks run the app's own modules, as the unit tests do.
const vite = await createServer({
  configFile: 'vitest.config.ts',
  logLevel: 'error',
  server: { middlewareMode: true, ws: false, watch: null },
});
for (const bench of ['decode', 'watchlist', 'orderPad', 'quote', 'holdings', 'statement', 'markets'])
  await vite.ssrLoadModule(`/bench/${bench}.ts`);
process.exit();
