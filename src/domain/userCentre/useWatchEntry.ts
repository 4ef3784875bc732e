import { LOGIN_ENDED } from '@contract/api/endpoint'
import { computed, ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { useWatchPrompt } from '@/domain/watch/guide/useWatchPrompt'
import { loadConnectedDevice } from '@/domain/watch/savedWatch'
import { apiSummary } from '@/domain/watch/uploads/summary'
import { buildLink, navigateTo, onHide, onShow, topPage } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'

/** What the user's own tab has of the watch: its latest readings, the way to it, and the guide for newcomers. */
export function useWatchEntry() {
  const cards = createLoader({ ask: () => getData(apiTable.watch.health_cards, 'GET', { mode: '' }) })
  const entry = createLoader({
    ask: () => getData(apiTable.watch.entry_check, 'GET'),
    // An answer without a word on it leaves the entry as it was.
    read: ({ data }) => ({ isShown: 'show' in Object(data) ? data.show === true : isEntryShown.value }),
  })
  const isEntryShown = computed((): boolean => entry.record?.isShown ?? true)

  const showGuide = ref(false)
  onOtherViewer(() => void (showGuide.value = false))
  const prompt = useWatchPrompt(() => (showGuide.value = true))
  const isGuided = computed(() => showGuide.value || prompt.isShown)

  const goMyDevice = oneAtATime(async () => {
    const page = topPage()
    const reply = await answerToTap(getData(apiTable.watch.my_device, 'GET'))
    if (reply?.code === LOGIN_ENDED || topPage() !== page) return
    if (reply?.code === 0 && reply.data?.bound === true) return navigateTo('/pages/bluetooth/myDevice')
    if (reply) setStorage('bt_bound_false_entry', '1')
    return navigateTo(buildLink('/pages/bluetooth/index', { source: showGuide.value ? 'guide_user' : undefined }))
  })

  /** The home tab has sent the user here for the guide. */
  function takeGuideRequest() {
    if (!loginStore.userId || !getStorage('WATCH_GUIDE_PENDING')) return false
    removeStorage('WATCH_GUIDE_PENDING')
    prompt.isSettled = showGuide.value = true
    return true
  }

  let isInFront = false
  onHide(() => void (isInFront = false))
  // The watch has brought new readings home meanwhile.
  watch(apiSummary, (counts) => void (counts && isInFront && cards.load()))

  onShow(() => {
    isInFront = true
    if (loginStore.userId) {
      void cards.load()
      void entry.load()
      // Only who has a watch needs what looks for it.
      if (loadConnectedDevice()) {
        void import('@/domain/watch/trySilentReconnect').then(({ trySilentReconnect }) => trySilentReconnect())
      }
    }
    if (!isGuided.value && !takeGuideRequest()) void prompt.check()
  })

  return { cards, isEntryShown, showGuide, prompt, isGuided, goMyDevice }
}
