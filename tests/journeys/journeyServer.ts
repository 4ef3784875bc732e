import { createSandbox, type Sandbox } from '@sandbox/createSandbox'
import { listen } from '@sandbox/listen'
import { serveApp } from '@sandbox/serveApp'

/** One address for all journeys of a worker, each with a world of its own behind it. */
export async function startJourneyServer() {
  let sandbox: Sandbox
  const { url, close } = await listen({
    fetch: (request) => sandbox.fetch(request),
    connect: (path) => sandbox.connect(path),
  })
  return {
    url,
    close,
    newWorld() {
      sandbox = createSandbox()
      serveApp(sandbox.app, 'dist')
      return sandbox
    },
  }
}

export type JourneyServer = Awaited<ReturnType<typeof startJourneyServer>>
