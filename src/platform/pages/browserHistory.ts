/**
 * Mirrors the depth of the page stack in the browser's history, so that the browser's back button
 * is the phone's back key and the address bar holds the current page.
 */
export interface BrowserHistory {
  /** The page link that the address bar held when the app started, or "". */
  readonly launchLink: string
  /** Brings history to this depth, with this link in the address bar. */
  follow: (depth: number, link: string) => Promise<void>
  /** Returns to what the browser showed before the app. */
  leave: () => void
}

interface Listeners {
  /** The user went back by so many steps; answer false to stay. History has already moved. */
  back: (steps: number) => boolean
  /** The user typed another address. */
  address: (link: string) => void
}

interface State {
  run: string
  depth: number
}

/** In ms. A step out of history's range fires no event. */
const STEP_TIMEOUT = 500
/** A step to a known entry comes for certain, however busy the phone is, and would undo what was opened before it. */
const KNOWN_STEP_TIMEOUT = 10_000

function linkOf(location: Location) {
  const text = location.hash.slice(1)
  try {
    return decodeURI(text)
  } catch {
    return text
  }
}

export function mirrorHistory(host: Window, listeners: Listeners): BrowserHistory {
  const run = Math.random().toString(36).slice(2)
  const { history, location } = host
  let depth = 0
  let awaited: (() => void) | undefined
  let going = Promise.resolve()

  const stateAt = (position: number): State => ({ run, depth: position })
  const address = (link: string) => `#${encodeURI(link)}`

  /** One after the other, since an event does not say whose it is. */
  const go = (steps: number) => (going = going.then(() => move(steps)))

  /** Web pages inside the app leave entries of their own behind, which a mere count would take for the app's. */
  const move = (steps: number) =>
    new Promise<void>((resolve) => {
      const { navigation } = host
      const entry = navigation?.entries()[navigation.currentEntry!.index + steps]
      const timer = setTimeout(done, entry ? KNOWN_STEP_TIMEOUT : STEP_TIMEOUT)
      function done() {
        clearTimeout(timer)
        awaited = undefined
        resolve()
      }
      awaited = done
      if (entry) navigation.traverseTo(entry.key).committed?.catch(done)
      else history.go(steps)
    })

  /** A step that was under way has left the typed address already. */
  const leaveTyped = () => (going = going.then(() => (history.state ? undefined : move(-1))))

  const launchLink = linkOf(location)
  // The entry below the first page is there for its back key, which something above the page may want.
  history.replaceState(stateAt(-1), '', location.pathname + location.search)
  history.pushState(stateAt(0), '')

  const onPopState = async (event: PopStateEvent) => {
    const state = event.state as State | null
    if (!state) {
      const link = linkOf(location)
      await leaveTyped()
      return listeners.address(link)
    }
    if (awaited) return awaited()
    // The entries of an earlier run lie below the first page, too.
    const reached = state.run === run ? state.depth : -1
    const steps = depth - reached
    if (steps < 0) return go(steps)
    // Who goes on below is on his way out.
    if (!steps) return depth < 0 ? history.back() : undefined
    depth = reached
    if (listeners.back(steps)) return
    depth += steps
    await go(steps)
  }
  host.addEventListener('popstate', onPopState)
  window.addEventListener('pagehide', () => host.removeEventListener('popstate', onPopState))

  return {
    launchLink,
    async follow(target, link) {
      const current = depth
      depth = target
      await going
      if (target < current) await go(target - current)
      if (target > current) history.pushState(stateAt(target), '', address(link))
      else history.replaceState(stateAt(target), '', address(link))
    },
    leave: () => history.back(),
  }
}
