import { promotionKinds } from '@/domain/promotions/kinds'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'

const promotionPosters = new Map(
  Object.entries(promotionKinds).map(([kind, { poster }]) => [`promotion/${kind}/goods/goods`, poster]),
)

/** The panel that will show it stands there already. A refusal is told to the user. */
async function fetchPoster(address: typeof apiTable.default.goods_qrcode, wanted: object): Promise<string | undefined> {
  const reply = await answerToTap(getData(address, 'GET', wanted), { showsAtOnce: true })
  if (reply?.code === 0) return reply.data.pic_url
  if (reply?.msg) void showToast({ title: reply.msg })
  return undefined
}

/** The poster of the goods that the page of this route shows. */
export const fetchGoodsPoster = (route: string, goods_id: number | string) =>
  fetchPoster(promotionPosters.get(route) ?? apiTable.default.goods_qrcode, { goods_id })

export const fetchTopicPoster = (id: string) => fetchPoster(apiTable.default.topic_qrcode, { id })

export const fetchRebatePoster = () => fetchPoster(apiTable.default.goods_qrcode, { goods_id: '', type: '9' })
