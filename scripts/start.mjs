import './support/nodeVersion.mjs'
import { buildApp } from './support/build.mjs'
import { installPackages } from './support/packages.mjs'
import { startBuilt, startFromSources } from './support/server.mjs'

const port = Number(process.env.PORT ?? 5180)
const dev = process.argv.includes('--dev')

await installPackages()
if (!dev) await buildApp()
const server = await (dev ? startFromSources({ port, watch: true }) : startBuilt({ port }))
console.log(`\n  霁禾健康 runs at ${server.address}   (Ctrl-C ends it)\n`)

// A request that a server cannot read may not end it, and with it all that has happened in the shop.
process.on('uncaughtException', (error) => console.error(error))
