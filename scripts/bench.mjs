import { argv, chdir } from 'node:process';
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
const ALL = ['startUp', 'decode', 'watchlist', 'orderPad', 'quote', 'holdings', 'statement', 'markets'];
// `npm run bench -- quote` runs that one alone.
for (const bench of argv.length > 2 ? argv.slice(2) : ALL) await vite.ssrLoadModule(`/bench/${bench}.ts`);
process.exit();
