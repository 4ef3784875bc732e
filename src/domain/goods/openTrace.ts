import type { GoodsTrace } from '@contract/records/favourites'
import { navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { goodsLink } from './shownGoods'

export const isGone = ({ status, is_delete }: GoodsTrace) => Number(status) === 0 || Number(is_delete) === 1

/** Leads from one of the user's lists to a goods, if the shop still has it. */
export function openTrace(goods: GoodsTrace) {
  if (isGone(goods)) void showToast({ title: '商品已失效' })
  else if (goods.goods_id) void navigateTo(goodsLink(goods.goods_id))
}
