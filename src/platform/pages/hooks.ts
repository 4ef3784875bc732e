import { onBeforeMount, onBeforeUnmount, onMounted } from 'vue'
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

export const onReady = (hook: () => void) => register('ready', hook)
export const onHide = (hook: () => void) => register('hide', hook)
export const onUnload = (hook: () => void) => register('unload', hook)
/** The page ends the refresh itself with `stopPullDownRefresh`. */
export const onPullDownRefresh = (hook: () => void) => register('pullDownRefresh', hook)
export const onReachBottom = (hook: () => void) => register('reachBottom', hook)
export const onPageScroll = (hook: (top: number) => void) => register('pageScroll', hook)
export const onBackKey = (hook: () => boolean | void) => register('backKey', hook)
export const onTitleButton = (hook: (index: number) => void) => register('titleButton', hook)
export const onResize = (hook: () => void) => register('resize', hook)

/** Lets the page above write these fields and call these methods. */
export function offerToPages(offers: Offers) {
  usePage().offer(offers)
}
