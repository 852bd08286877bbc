import { afterEach, expect, test, vi } from 'vitest';
import { silenceConsole } from './silenceConsole';

afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

test.each([
  ['production', 0],
  ['development', 2],
])('a %s build writes %i lines', (build, lines) => {
  const write = vi.fn();
  const output = { log: write, warn: write };
  vi.stubGlobal('console', output);
  vi.stubEnv('NODE_ENV', build);
  silenceConsole();
  output.log('started');
  output.warn("Can't open url: upi://pay");
  expect(write).toHaveBeenCalledTimes(lines);
});
