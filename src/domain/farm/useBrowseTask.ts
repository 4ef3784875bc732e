import { LOGIN_ENDED } from '@contract/api/endpoint'
import { onBeforeUnmount, ref } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { createLookingTime } from '@/domain/timing/lookingTime'
import { onHide, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

/** Water for looking at the page that calls this, which the garden has opened for so many seconds. */
export function useBrowseTask() {
  const { options } = usePage()
  const clock = createLookingTime(oneAtATime(send), { atOnce: true })
  const finish = ref(false)
  clock.set(Number(options.timing) || 0)

  /** What got lost, or came from a visitor, is sent again soon after the page's next show. */
  async function send() {
    const { id, page_id } = options
    const reply = await forAsker(unlessLost(getData_silent(apiTable.plant.flow_task, 'GET', { id, page_id })))
    if (!reply || reply.code === LOGIN_ENDED) return
    finish.value = true
    if (reply.code === 0) void showToast({ title: '获取水滴成功', duration: 3000 })
  }

  onShow(() => finish.value || clock.start())
  onHide(clock.stop)
  onBeforeUnmount(clock.stop)
  return { clock, finish }
}
