import { defineConfig } from '@playwright/test'
import { browserArguments, findBrowser, phoneWindow } from './scripts/support/browser.mjs'

export default defineConfig({
  testDir: 'tests/journeys',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: 6,
  // Generous, since a busy machine is no fault of the app.
  timeout: 60_000,
  expect: { timeout: 15_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  use: {
    ...phoneWindow,
    launchOptions: { executablePath: findBrowser(), args: browserArguments },
    screenshot: 'only-on-failure',
  },
})
