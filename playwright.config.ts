import { defineConfig } from '@playwright/test';
import { installedBrowser } from './backend/http/printing';

export default defineConfig({
  testDir: 'tests/flows',
  outputDir: '.build/flow-results',
  fullyParallel: true,
  // A flow waits about as long as it computes.
  workers: '75%',
  timeout: 120_000,
  expect: { timeout: 15_000 },
  reporter: [['list']],
  use: {
    // A click on something that never comes ends a flow early.
    actionTimeout: 30_000,
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: installedBrowser(),
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
  },
});
