import { watch } from 'vue'
import { usePageLoads } from './pageLoads'

/**
 * Runs whenever the page shows to somebody else than before, a visitor included, so that nothing which the server has
 * told the one is left for the other. Loaders and pagers see to that themselves; what was typed stays with `onOtherUser`.
 */
export function onOtherViewer(forget: () => void) {
  const page = usePageLoads()
  watch(() => page.viewer, forget, { flush: 'sync' })
}
