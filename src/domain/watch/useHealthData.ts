/*
 * Loads the latest readings from the server, shows them as cards and then has the watch asked for
 * newer ones through an event. Showing the page and tapping sync both go through
 * `loadHealthLatest`, but only the tap reports its outcome to the user and sets `syncTime`.
 */
import { computed, ref } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { apiTable } from '@/domain/server/apiTable'
import { clickLogin } from '@/domain/session/loginGuard'
import { emitEvent } from '@/platform/events'
import { hideLoading, showLoading } from '@/platform/loading'
import { onHide, onShow } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { timestampToTime } from '@/utils/dates'
import { oneAtATime } from '@/utils/oneAtATime'
import { healthCards } from './healthCards'
import { sharedSession } from './link/sharedSession'
import { createWatchLoader } from './watchLoader'

const LAST_SYNC = 'bt_last_sync_date'

/** The server's latest readings as cards. */
export function useHealthData() {
  const latest = createWatchLoader(apiTable.watch.health_latest)
  const metrics = computed(() => healthCards(latest.record?.indicators))
  const warnings = computed(() => metrics.value.filter(({ status }) => status === 'is-warn' || status === 'is-danger').length)
  const syncTime = ref('')
  onOtherViewer(() => void (syncTime.value = ''))

  /** The first time in a day asks for a whole week. */
  function syncFromWatch() {
    if (!sharedSession.connected) return
    const today = new Date().toDateString()
    // The stored date must be read before it is overwritten below. The first call of a day asks
    // for 7 days, the following ones for 1.
    emitEvent('bt-trigger-sync', { days: getStorage(LAST_SYNC) === today ? 1 : 7 })
    setStorage(LAST_SYNC, today)
  }

  async function loadHealthLatest() {
    const outcome = await latest.load()
    if (outcome === 'failed') console.warn('[健康数据页] health/latest 失败')
    // The watch is asked whatever the server's outcome was, so a failed load does not hold up its
    // readings.
    syncFromWatch()
    return outcome
  }

  const onSync = oneAtATime(async () => {
    showLoading({ title: '同步中…' })
    const outcome = await loadHealthLatest()
    const isLoggedOut = latest.problem?.kind === 'loggedOut'
    if (isLoggedOut) clickLogin()
    // This comes before the check for failure, so that a user who has just been sent to the login
    // does not get a failure message as well.
    if (isLoggedOut || outcome === 'overtaken') return hideLoading()
    if (outcome === 'failed') return void showToast({ title: '同步失败，请稍后重试' })
    // The function is given seconds, hence the division, and the last three characters of its text
    // are cut off.
    syncTime.value = timestampToTime(Date.now() / 1000).slice(0, -3)
    void showToast({ title: '同步完成', icon: 'success' })
  })

  onShow(() => void loadHealthLatest())
  onHide(hideLoading)

  return { latest, metrics, warnings, syncTime, onSync }
}
