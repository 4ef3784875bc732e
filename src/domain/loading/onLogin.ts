import { watch } from 'vue'
import { usePageLoads } from './pageLoads'

/** Runs when a visitor of the page has logged in: what came for him stays, but says nothing of what is his. */
export function onLogin(act: () => void) {
  const page = usePageLoads()
  watch(
    () => page.viewer,
    (viewer, before) => viewer && !before && act(),
  )
}
