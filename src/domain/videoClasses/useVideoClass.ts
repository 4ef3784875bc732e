import type { Id } from '@contract/records/id'
import { computed, ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { lookUpOften } from '@/domain/loading/lookUpOften'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent, lookUp } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { ClassStatus } from './classStatus'
import { collectClass } from './collectClass'

/** In ms. */
const LOOK_EVERY = 10_000

/** One talk, and whether the user has collected it. */
export function useVideoClass(video_class_id: Id | undefined) {
  const isCollected = ref(false)
  const detail = createLoader({
    ask: () => getData_silent(apiTable.video_class.get_detail, 'POST', { video_class_id }),
    onRecord: ({ is_favorite }) => (isCollected.value = !!Number(is_favorite)),
  })

  /** Whether a talk that people wait for has begun. Whether it is collected, a tap may know better by then. */
  const latest = createLoader({ ask: () => lookUp(apiTable.video_class.get_detail, 'POST', { video_class_id }) })
  const lesson = computed(() => latest.record ?? detail.record)
  const isToCome = computed(() => !!lesson.value && Number(lesson.value.video_status) === ClassStatus.ToCome)
  lookUpOften(latest, LOOK_EVERY, () => isToCome.value)

  // A visitor who has logged in may have collected it before.
  const loads = usePageLoads()
  watch(
    () => loads.viewer,
    (viewer) => viewer && detail.record && detail.load(),
  )

  const collect = oneAtATime(async () => {
    const isWanted = !isCollected.value
    const reply = await answerToTap(collectClass(video_class_id, isWanted))
    if (reply?.code !== 0) return
    isCollected.value = isWanted
    void showToast({ title: reply.msg ?? '' })
  })

  return { detail, lesson, isToCome, isCollected, collect: () => clickLogin() && collect() }
}
