import type { AnchorRoom } from '@contract/records/anchor'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { buildLink, navigateTo, showAgain } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'

export const statusText = (status: number) => ['未开始', '直播中', '已结束'][status] ?? ''

const ENDED = 2

/** An anchor gets to the desk behind his room or to what became of it, everybody else to the room, if somebody is there. */
export const enterRoom = oneAtATime(async ({ id, anchor_id, status }: AnchorRoom) => {
  if (!clickLogin()) return
  if (sameId(anchor_id, loginStore.userId)) {
    const page = Number(status) === ENDED ? '/pages/live/afterLive/afterLive' : '/pages/live/live_room'
    return void navigateTo(buildLink(page, { room_id: id }))
  }
  const reply = await answerToTap(getData(apiTable.applive.click_room, 'POST', { room_id: id }), { leadsOn: true })
  if (reply?.code === 0) await navigateTo(buildLink('/pages/live/room', { room_id: id }))
  else if (reply) {
    void showToast({ title: reply.msg ?? '' })
    // The list still shows the room as it was.
    showAgain()
  }
})

/** What is bought from here on was sold in this room, until its buyer opens a goods from somewhere else. */
export function openLiveGoods(id: number, room_id: number, anchor_id: number) {
  setStorage('room_id', room_id)
  setStorage('anchor_id', anchor_id)
  return navigateTo(buildLink('/pages/goods/goods', { id, pagefrom: 'live' }))
}
