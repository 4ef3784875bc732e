import type { Id } from '@contract/records/id'
import { ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { collectClass } from './collectClass'

/** One talk, and whether the user has collected it. */
export function useVideoClass(video_class_id: Id | undefined) {
  const isCollected = ref(false)
  const detail = createLoader({
    ask: () => getData_silent(apiTable.video_class.get_detail, 'POST', { video_class_id }),
    onRecord: ({ is_favorite }) => (isCollected.value = !!Number(is_favorite)),
  })

  // A visitor who has logged in may have collected it before.
  const loads = usePageLoads()
  watch(
    () => loads.viewer,
    (viewer) => viewer && detail.record && detail.load(),
  )

  const collect = oneAtATime(async () => {
    const isWanted = !isCollected.value
    const reply = await answerToTap(collectClass(video_class_id, isWanted), { showsAtOnce: true })
    if (reply?.code !== 0) return
    isCollected.value = isWanted
    void showToast({ title: reply.msg ?? '' })
  })

  return { detail, isCollected, collect: () => clickLogin() && collect() }
}
