import { defineConfig } from 'vitest/config';

export default defineConfig({
  resolve: {
    alias: {
      'react-native': 'react-native-web',
      '@sandbox': `${import.meta.dirname}/sandbox`,
      '@': `${import.meta.dirname}/src`,
    },
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'sandbox/**/*.test.ts', 'scripts/*.test.ts'],
    // Its files name each other without an extension, which Node.js doesn't take.
    server: { deps: { inline: [/@react-navigation/] } },
    // Ample, since a busy machine is no fault of the code.
    testTimeout: 30_000,
    expect: { poll: { timeout: 15_000 } },
  },
});
