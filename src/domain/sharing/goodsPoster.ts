import { promotionKinds } from '@/domain/promotions/kinds'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'

const promotionPosters = new Map(
  Object.entries(promotionKinds).map(([kind, { poster }]) => [`promotion/${kind}/goods/goods`, poster]),
)

/** The poster of the goods that the page of this route shows. A refusal is told to the user. */
export async function fetchGoodsPoster(route: string, goods_id: number | string): Promise<string | undefined> {
  const reply = await unlessLost(getData(promotionPosters.get(route) ?? apiTable.default.goods_qrcode, 'GET', { goods_id }))
  if (reply?.code === 0) return reply.data.pic_url
  if (reply?.msg) void showToast({ title: reply.msg })
  return undefined
}
