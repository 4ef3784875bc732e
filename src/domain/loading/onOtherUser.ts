import { watch } from 'vue'
import { usePageLoads } from './pageLoads'

/** Runs when the page shows to another user than before, so that nothing he typed or chose is left for this one. */
export function onOtherUser(forget: () => void) {
  const page = usePageLoads()
  let user = page.viewer
  watch(
    () => page.viewer,
    (viewer) => {
      if (!viewer || viewer === user) return
      if (user) forget()
      user = viewer
    },
    { flush: 'sync' },
  )
}
