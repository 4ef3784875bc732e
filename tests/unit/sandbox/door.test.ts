/*
 * Starts the sandbox on a real port and checks which requests it lets in, judged by the headers
 * that tell where they come from. One server is shared by all cases and closed at the end.
 */
import { request, type OutgoingHttpHeaders } from 'node:http'
import { createSandbox } from '@sandbox/createSandbox'
import { listen } from '@sandbox/listen'
import { afterAll, beforeAll, expect, it } from 'vitest'

let server: Awaited<ReturnType<typeof listen>>
beforeAll(async () => void (server = await listen(createSandbox())))
afterAll(() => server.close())

/** `fetch` would not let a foreign page be played. */
const statusOf = (path: string, headers: OutgoingHttpHeaders, method = 'GET') =>
  new Promise<number | undefined>((resolve, reject) => {
    // Only the status matters, and `resume` throws the body away so that the reply can finish.
    const call = request(server.url + path, { method, headers }, (reply) => resolve(reply.resume().statusCode))
    call.once('error', reject).end()
  })

const users = '/sandbox/users'
const here = { host: 'localhost:5180' }

// A missing `origin` or `sec-fetch-site` is let in, as programs send neither, while a foreign
// value is refused unless it only opens a page. `%61` is an encoded `a`, so that path must be
// judged like `/api`. In the last case no body is ever sent, hence 413 has to follow from the
// declared length alone.
it.each<[who: string, status: number, path: string, headers: OutgoingHttpHeaders, method?: string]>([
  ['a program', 200, users, {}],
  ['the app', 200, users, { ...here, origin: 'http://localhost:5180', 'sec-fetch-site': 'same-origin' }],
  ['a name that leads here', 403, users, { host: 'elsewhere.example:5180' }],
  ['a local name in front of another', 403, users, { host: 'localhost.elsewhere.example' }],
  ['a form of another site', 403, '/sandbox/login-as', { ...here, origin: 'https://elsewhere.example' }, 'POST'],
  ['a page without a site', 403, users, { ...here, origin: 'null' }],
  ['another port of this machine', 403, users, { ...here, 'sec-fetch-site': 'same-site' }],
  ['a link to a request', 403, '/api/default/store', { ...here, 'sec-fetch-site': 'cross-site' }],
  ['a link that hides one', 403, '/%61pi/default/store', { ...here, 'sec-fetch-site': 'cross-site' }],
  ['a link to a page', 200, '/site/', { ...here, 'sec-fetch-site': 'cross-site', 'sec-fetch-mode': 'navigate' }],
  ['more text than it can bear', 413, '/api/default/store', { ...here, 'content-length': 20e6 }, 'POST'],
])('answers %s with %i', async (_, status, path, headers, method) => {
  expect(await statusOf(path, headers, method)).toBe(status)
})
