import { tsImport } from 'tsx/esm/api'
import { startBuilt } from '../support/server.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {Awaited<ReturnType<typeof startApp>>} App */

/** The built app with its server. */
export async function startApp() {
  const { addressOf, launchApp } = await tsImport('../support/launch.ts', import.meta.url)
  const { address, stop } = await startBuilt({ port: 5400, quiet: true })

  return {
    stop,
    /**
     * @param {Page} page
     * @param {string} link
     * @param {import('../support/launch.ts').Launch} [options]
     * @returns {Promise<void>}
     */
    launch: (page, link, options) => launchApp(page, address, link, options),
    /** Opens a page above the others.
     * @param {Page} page
     * @param {string} link */
    visit: (page, link) => page.goto(addressOf(address, link)),
    /**
     * @param {'POST' | 'DELETE'} method
     * @param {object} [fault]
     */
    lever: (method, fault) =>
      fetch(`${address}/sandbox/levers`, {
        method,
        headers: { 'content-type': 'application/json' },
        body: fault && JSON.stringify(fault),
      }),
    /** What the app's server answers to a user.
     * @param {string} path
     * @param {Record<string, string>} fields
     * @param {string} [token] */
    async ask(path, fields, token = '') {
      // Some fields are read from the address, others from the form.
      const query = new URLSearchParams({ store_id: '1', access_token: token, ...fields })
      const reply = await fetch(`${address}/api/${path}?${query}`, { method: 'POST', body: new URLSearchParams(fields) })
      return reply.json()
    },
    /** @param {number} id */
    async loginOf(id) {
      const reply = await fetch(`${address}/sandbox/login-as`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ id }),
      })
      return /** @type {Promise<{ access_token: string }>} */ (reply.json())
    },
  }
}
