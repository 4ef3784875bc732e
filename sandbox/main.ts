import { parseArgs } from 'node:util'
import { createSandbox } from './createSandbox'
import { keptKey } from './keptKey'
import { listen } from './listen'
import { orderBook } from './orders/book'
import { serveApp } from './serveApp'

const { values } = parseArgs({
  options: { port: { type: 'string', default: '5180' }, dist: { type: 'string' } },
})

const sandbox = createSandbox({
  tokenKey: process.env.SANDBOX_TOKEN_KEY ?? keptKey('.cache/sandbox-token-key'),
  smsKey: process.env.SANDBOX_SMS_KEY,
})
// Sample orders name patients, addresses and goods, which their users have yet to change.
orderBook(sandbox.world)
if (values.dist) serveApp(sandbox.app, values.dist)
await listen(sandbox, Number(values.port))

// All that has happened since the start lives in this process, so that no fault of a moment may end it.
process.on('uncaughtException', (error) => console.error('[sandbox]', error))
