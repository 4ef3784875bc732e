/*
 * Three steps build on each other: creating the packet yields `lp_id` and `lpl_id`, these fetch
 * the title and picture, and both ids go into the shared link. A step that fails ends the run, so
 * no chat opens with incomplete data.
 */
import type { Id } from '@contract/records/id'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { buildLink } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'

/** Puts the red packet of paid orders into a chat, where friends open it on the web site. */
export const envelopes = oneAtATime(async (order_id: Id) => {
  const created = await answerToTap(getData(apiTable.packet.createactive, 'POST', { order_id }), { leadsOn: true })
  if (!created) return
  if (created.code !== 0) return void showToast({ title: created.msg ?? '' })
  const { lp_id, lpl_id } = created.data
  const shared = await answerToTap(getData(apiTable.packet.shareactive, 'POST', { lp_id, lpl_id }), { leadsOn: true })
  // Covers a missing reply and a refusal alike; unlike a refused creation, neither shows a toast
  // from here.
  if (shared?.code !== 0) return
  const { title, share_img } = shared.data
  await shareToWeChat('WXSceneSession', {
    title,
    picture: share_img,
    href: settings.web_url + buildLink('packet/sharepacket/sharepacket', { lp_id, lpl_id }),
  })
})
