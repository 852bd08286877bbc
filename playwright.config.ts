import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

/** The journeys share one sandbox; each test has a phone and clients of its own. */
export default defineConfig({
  testDir: 'tests',
  globalSetup: './tests/support/startSandbox.ts',
  fullyParallel: true,
  // A journey spends much of its time waiting.
  workers: '75%',
  // Ample, since a busy machine is no fault of the app.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    baseURL: process.env.SANDBOX_URL,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    // The broker's day is India's; elsewhere the phone would be on another date for a part of each day.
    timezoneId: 'Asia/Kolkata',
    // A tap aimed at a screen that is still sliding in lands beside its button.
    contextOptions: { reducedMotion: 'reduce' },
    // The short way in: most of a start is the browser's new process and compiling the app, not the login. A page
    // that is emptied between journeys keeps both, and what a phone stores hangs on its own address anyway.
    reuseContext: true,
    // No journey runs long enough for the optimising compilers to earn their cost.
    launchOptions: { executablePath: findChromium(), args: ['--js-flags=--max-opt=1'] },
    screenshot: 'only-on-failure',
  },
});
