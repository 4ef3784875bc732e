import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { foundIn } from '@/domain/loading/found'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { buildLink } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'

/** Joins a team, or opens one where none is named. Answers the team; a refusal is told. */
export async function participate(unpack_packet_list_id: Id = '', isTold = true): Promise<Id | undefined> {
  const reply = await answerToTap(getData(apiTable.packet.participate, 'POST', { unpack_packet_list_id }))
  if (!reply || reply.code === LOGIN_ENDED) return undefined
  if (reply.code !== 0) return void (await tell(reply.msg))
  if (isTold) void showToast({ title: reply.msg ?? '', icon: 'success', duration: 3000 })
  return foundIn(reply)?.unpackPacketListId
}

interface Invitation {
  /** Without a team, or with one that is over, a new one is opened. */
  team?: Id
  /** The packet page says that a new team stands, and marks its links. */
  fromPacketPage?: boolean
}

/** Puts a link to a team into a chat. */
export const inviteToTeam = oneAtATime(async ({ team, fromPacketPage = false }: Invitation) => {
  const id = team || (await participate('', fromPacketPage))
  if (!id) return
  const reply = await answerToTap(getData(apiTable.packet.sharechai, 'POST', { unpack_packet_list_id: id }), { leadsOn: true })
  const card = foundIn(reply)
  if (!card) return void (reply && showToast({ title: reply.msg || '分享失败，请稍后再试' }))
  const { title, share_img } = card
  const options = { id, ...(fromPacketPage && { share: '' }) }
  await shareToWeChat('WXSceneSession', { title, picture: share_img, href: settings.web_url + buildLink('packet/index/index', options) })
})
