import { effectScope, getCurrentScope, onScopeDispose, shallowReactive, watch } from 'vue'
import { pageAround, type Page } from '@/platform/pages'
import { loginStore } from '@/store/login'

/** Something that a page has from the server. */
interface Load {
  /** It was asked for and did not come, or came for somebody else. */
  readonly isMissing: boolean
  retry: () => Promise<unknown>
}

/** What a page has asked for, and whom it shows it to. */
interface PageLoads {
  /** An ended login leaves the page as it is until it is left: whoever logs in again wants to go on there. */
  readonly viewer: number
  add: (load: Load) => void
  /** Asks again for whatever did not come. Answers whether nothing is missing any more. */
  retryMissing: () => Promise<boolean>
}

const withoutPage: PageLoads = {
  get viewer() {
    return loginStore.userId
  },
  add() {},
  retryMissing: () => Promise.resolve(true),
}

const known = new WeakMap<Page, PageLoads>()

export function usePageLoads(): PageLoads {
  const page = pageAround()
  if (!page) return withoutPage
  const loads = known.get(page) ?? createPageLoads(page)
  known.set(page, loads)
  return loads
}

function createPageLoads(page: Page): PageLoads {
  const loads = new Set<Load>()
  const state = shallowReactive({
    viewer: loginStore.userId,
    add(load: Load) {
      loads.add(load)
      if (getCurrentScope()) onScopeDispose(() => loads.delete(load))
    },
    async retryMissing() {
      await Promise.all([...loads].filter(({ isMissing }) => isMissing).map((load) => load.retry()))
      return ![...loads].some(({ isMissing }) => isMissing)
    },
  })

  function showTo(user: number) {
    state.viewer = user
    // What the page itself asks for at its show is then on its way already.
    queueMicrotask(() => void state.retryMissing())
  }

  page.on('show', () => showTo(loginStore.userId))
  const scope = effectScope(true)
  scope.run(() => {
    watch(
      () => loginStore.userId,
      (user) => user && page.shown && showTo(user),
      { flush: 'sync' },
    )
  })
  page.on('unload', () => scope.stop())
  return state
}
