import { watch } from 'vue'
import { usePageLoads } from './pageLoads'

/**
 * Runs when a visitor sees the page after its user's login has ended, and when he logs in: nothing that the server has told
 * the one is left for the other. Loaders and pagers see to that themselves.
 */
export function onOtherViewer(forget: () => void) {
  const page = usePageLoads()
  watch(() => page.viewer, forget, { flush: 'sync' })
}
