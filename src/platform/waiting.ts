import { computed, shallowReactive } from 'vue'
import type { Notice } from './notice'
import { topPage } from './pages'

/** In ms. Quicker answers pass without a sign. */
const PATIENCE = 500

const waits = shallowReactive(new Set<{ page: ReturnType<typeof topPage> }>())

const sign: Notice = { kind: 'waiting', title: '加载中', icon: 'loading', mask: false }

/** Lies below every other notice, and shows only on the page that waits. */
export const waitingNotice = computed(() => ([...waits].some(({ page }) => page === topPage()) ? sign : undefined))

/** Shows that a tap has been heard while its answer is on the way. The function that it answers ends that. */
export function startWaiting() {
  const wait = { page: topPage() }
  // What a tap asks for next goes on under the same sign.
  if (waitingNotice.value) waits.add(wait)
  const timer = setTimeout(() => waits.add(wait), PATIENCE)
  return () => {
    clearTimeout(timer)
    setTimeout(() => waits.delete(wait))
  }
}

/** The same, until this much of what the tap has started is done. */
export const waitVisibly = <Result>(work: Promise<Result>) => work.finally(startWaiting())
