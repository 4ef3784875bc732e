/*
 * Checks that mirrorHistory still opens an address typed while its own step back is under way.
 * slowBrowser plays a window whose history, location and navigation work on one list of entries
 * and one index. A push takes effect at once, a traversal only after the delay, and the fake clock
 * lets the test type in between.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { mirrorHistory } from '@/platform/pages/browserHistory'

/** A browser that takes its time for each step, as a busy one does. */
function slowBrowser(delay: number) {
  const entries = [{ key: '0', hash: '', state: null as unknown }]
  let index = 0
  const location = { pathname: '/', search: '', hash: '' }
  const events = new EventTarget()

  // Index and hash change before popstate is sent, because a listener reads them while it runs.
  function arrive(position: number) {
    index = position
    location.hash = entries[position]!.hash
    events.dispatchEvent(Object.assign(new Event('popstate'), { state: entries[position]!.state }))
  }
  function push(state: unknown, hash = location.hash) {
    // As in a browser, a push drops the entries ahead: from index 1 of four entries, the last two
    // go and the new one becomes index 2.
    entries.splice(++index, Infinity, { key: `${Math.random()}`, hash, state })
    location.hash = hash
  }
  const host = {
    location,
    history: {
      // A getter, since index moves on after host has been built; a plain value would stay at the
      // first entry.
      get state() {
        return entries[index]!.state
      },
      pushState: (state: unknown, _: string, hash?: string) => push(state, hash),
      replaceState(state: unknown, _: string, hash = location.hash) {
        Object.assign(entries[index]!, { state, hash })
        location.hash = hash
      },
    },
    navigation: {
      entries: () => entries,
      get currentEntry() {
        return { index }
      },
      traverseTo(key: string) {
        // The position is looked up when the delay is over, so entries pushed in the meantime are
        // taken into account.
        setTimeout(() => arrive(entries.findIndex((entry) => entry.key === key)), delay)
        // committed is fulfilled from the start, long before the step arrives; popstate is what
        // marks the arrival.
        return { committed: Promise.resolve() }
      },
    },
    addEventListener: events.addEventListener.bind(events),
    removeEventListener: events.removeEventListener.bind(events),
  }
  return {
    host: host as unknown as Window,
    location,
    // An entry that no script has made carries the state null, and the browser announces it by
    // popstate.
    type(hash: string) {
      push(null, hash)
      arrive(index)
    },
  }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it.each([100, 2000])('opens an address typed while a step back of %i ms is under way', async (delay) => {
  const { host, location, type } = slowBrowser(delay)
  const back = vi.fn(() => true)
  const opened: string[] = []
  const browser = mirrorHistory(host, {
    back,
    address(link) {
      opened.push(link)
      void browser.follow(1, link)
    },
  })
  await browser.follow(1, '/one')

  // Not awaited, as the step needs the clock to move. With a delay of 100 the address is typed at
  // 50 ms and the outcome is checked at 350 ms, well after the step has landed.
  void browser.follow(0, '/tab')
  await vi.advanceTimersByTimeAsync(delay / 2)
  type('#/two')
  await vi.advanceTimersByTimeAsync(3 * delay)

  expect(opened).toEqual(['/two'])
  expect(location.hash).toBe('#/two')
  // The step was asked for by follow, so its late arrival must not be taken for the user going
  // back.
  expect(back).not.toHaveBeenCalled()
})
