import { computed } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { onShow, onUnload } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { healthDisplay } from './display/healthDisplay'
import type { HealthRecord } from './health/healthRecord'
import { attachHealth, beginDay } from './health/shownHealth'
import { apiSummary } from './uploads/summary'

/** The readings as a page shows them for as long as it lives. */
export function useWatchHealth(fromServer?: () => HealthRecord | undefined) {
  const page = usePageLoads()
  // What a covered page still holds of its former viewer says nothing about the next user's watch.
  const isOthers = () => !!loginStore.userId && loginStore.userId !== page.viewer
  const { health, refill, beginAnew, detach } = attachHealth(() => (isOthers() ? undefined : fromServer?.()))
  onOtherViewer(beginAnew)
  onShow(beginDay)
  onUnload(detach)
  return { health, refill, display: computed(() => healthDisplay(health, apiSummary.value)) }
}

/** What a tap on a feature answers that the app does not have yet. */
export const showFeatureTip = (label: string) => void showToast({ title: `${label}待接入` })
