import type { LiveRoom } from '@contract/records/liveRoom'
import { createPager } from '@/domain/lists/pager'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo } from '@/platform/pages'
import { dropServiceAddress } from '@/domain/customerService/pendingAddress'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

const WIDEST = 340
const TALLEST = 400

/** A room's cover on its card, in rpx; only one as wide as the card has its round corners. */
export function fitRoomCover(room: Pick<LiveRoom, 'width' | 'height'>) {
  const [width, height] = [Number(room.width), Number(room.height)]
  const isWide = width >= WIDEST
  const tall = isWide ? (height * 360) / width : height
  if (tall >= TALLEST) return { width: (width * TALLEST) / height, height: TALLEST }
  return { width: isWide ? WIDEST : width, height: tall }
}

export const createLiveRooms = () =>
  createPager({
    ask: (current) => getData(apiTable.douYin.live_list, 'GET', { current, pageSize: 20 }),
    keyOf: ({ id }) => id,
  })

const enter = oneAtATime(async ({ id, button_link }: LiveRoom) => {
  const display = await answerToTap(getData(apiTable.douYin.live_is_display, 'POST', { id }), { leadsOn: true })
  if (display?.code !== 0) return display
  const request = getData(apiTable.default.get_login_url, 'POST', { redirect_uri: button_link })
  const login = await answerToTap(request, { leadsOn: true })
  if (login?.code !== 0) return login
  // A link to the customer service that nobody has followed would open in place of the room.
  dropServiceAddress()
  await navigateTo(`/pages/lumoraWebview/lumoraWebview?type=4&url=${encodeURIComponent(login.data.login_url)}`)
})

/** The room's page in the app, if the server lets the user in. */
export async function handleClickLive(room: LiveRoom) {
  if (!clickLogin()) return
  const refusal = await enter(room)
  const reason = refusal?.message ?? refusal?.msg
  if (reason) void showToast({ title: reason })
}
