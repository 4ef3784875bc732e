import { test as base } from '@playwright/test'
import { startJourneyServer, type JourneyServer } from './journeyServer'
import { PhoneApp } from './phoneApp'

export { expect } from '@playwright/test'

/**
 * Each journey gets a fresh world behind the server of its worker, and the app on a phone of its own.
 * It fails on any script error, console error or missing endpoint that it does not allow.
 */
export const test = base.extend<{ app: PhoneApp }, { server: JourneyServer }>({
  server: [
    async ({}, use) => {
      const server = await startJourneyServer()
      await use(server)
      await server.close()
    },
    { scope: 'worker' },
  ],
  app: async ({ page, server }, use) => {
    const app = new PhoneApp(page, server.url, server.newWorld())
    await use(app)
    app.assertNoTrouble()
  },
})
