import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'

const promotions: Record<string, typeof apiTable.default.goods_qrcode | undefined> = {
  'promotion/pt/goods/goods': apiTable.group.goods_qrcode,
  'promotion/bargain/goods/goods': apiTable.bargain.qrcode,
  'promotion/miaosha/goods/goods': apiTable.miaosha.goods_qrcode,
}

/** The poster of the goods that the page of this route shows. A refusal is told to the user. */
export async function fetchGoodsPoster(route: string, goods_id: number | string): Promise<string | undefined> {
  const reply = await unlessLost(getData(promotions[route] ?? apiTable.default.goods_qrcode, 'GET', { goods_id }))
  if (reply?.code === 0) return reply.data.pic_url
  if (reply?.msg) void showToast({ title: reply.msg })
  return undefined
}
