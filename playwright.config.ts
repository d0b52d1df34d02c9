import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium';

/** The browser, the tests and their servers must agree on what day it is, wherever the machine stands. */
const ZONE = 'Europe/Moscow';
process.env.TZ = ZONE;

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildOnce.ts',
  fullyParallel: true,
  timeout: 60_000,
  expect: { timeout: 15_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'ru-RU',
    timezoneId: ZONE,
    launchOptions: {
      executablePath: findChromium(),
      // New tabs are blocked as they are for customers.
      ignoreDefaultArgs: ['--disable-popup-blocking'],
    },
  },
});
