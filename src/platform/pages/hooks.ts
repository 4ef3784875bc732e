import { onBeforeMount, onBeforeUnmount, onMounted, watchEffect } from 'vue'
import type { PageOptions } from './link'
import { usePage, type Offers, type PageHooks } from './page'

function register<Name extends keyof PageHooks>(name: Name, hook: PageHooks[Name]) {
  const remove = usePage().on(name, hook)
  onBeforeUnmount(remove)
}

/** Runs once with the page's options, after setup and before the first render. */
export function onLoad(hook: (options: PageOptions) => void) {
  const { options } = usePage()
  onBeforeMount(() => hook(options))
}

/** A component built into a page that already shows gets its show at once. */
export function onShow(hook: () => void) {
  const page = usePage()
  register('show', hook)
  onMounted(() => {
    if (page.shown) hook()
  })
}

export const onHide = (hook: () => void) => register('hide', hook)
export const onUnload = (hook: () => void) => register('unload', hook)
/** The page ends the refresh itself with `stopPullDownRefresh`. */
export const onPullDownRefresh = (hook: () => void) => register('pullDownRefresh', hook)
export const onReachBottom = (hook: () => void) => register('reachBottom', hook)
export const onPageScroll = (hook: (top: number) => void) => register('pageScroll', hook)
export const onBackKey = (hook: () => boolean | void) => register('backKey', hook)
export const onTitleButton = (hook: (index: number) => void) => register('titleButton', hook)

/** For what lies above the page's content: while it is open, the back key closes it and keeps the page. */
export function closeOnBackKey(isOpen: () => boolean, close: () => void) {
  const page = usePage()
  watchEffect((onCleanup) => {
    if (!isOpen()) return
    const remove = page.on('backKey', () => {
      close()
      return true
    })
    onCleanup(remove)
  })
}

/** Lets the page above write these fields and call these methods. */
export function offerToPages(offers: Offers) {
  usePage().offer(offers)
}
