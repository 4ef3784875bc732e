import { defineConfig } from '@playwright/test'
import { launchOptions, phoneWindow } from './scripts/support/browser.mjs'

export default defineConfig({
  testDir: 'tests/journeys',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: '100%',
  // Generous, since a busy machine is no fault of the app.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  use: {
    ...phoneWindow,
    launchOptions,
    screenshot: 'only-on-failure',
  },
})
