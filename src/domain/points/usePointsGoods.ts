/*
 * Loads one goods of the points mall with its reviews, and keeps the sheet on which its kind is
 * chosen. The reply for the goods fills the shared `sheet`; `attrClick` works on that sheet, and
 * `price` is computed from it together with the goods' record. Goods and reviews load
 * independently when the page opens, while pulling the page down is tied to the goods alone.
 */
import type { PointsCombination, PointsPrice } from '@contract/records/points'
import { computed } from 'vue'
import { createAttrSheet, SubmitType } from '@/domain/goods/attrSheet'
import { attrClick, singleAttr } from '@/domain/goods/chooseAttr'
import { showShadowFun } from '@/domain/goods/sheetSubmit'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { onLoad, usePage } from '@/platform/pages'

/** Reviews of what was exchanged for points. */
export const POINTS_REVIEWS = 'IN'

/** One goods of the points mall, and how its kind is chosen. */
export function usePointsGoods() {
  const { id: goods_id = '' } = usePage().options
  const sheet = createAttrSheet({ goods_id })

  const reply = createLoader({
    ask: () => getData(apiTable.integralmall.integral_goods, 'GET', { id: goods_id }),
    onRecord({ goods, attr_group_list }) {
      const empty = { goods_attr_info: {}, goods_attr_name: '', check_attr_length: 0 }
      // Each reply, after a refresh too, clears the earlier choice, which may not exist among the
      // new kinds. `singleAttr` must come afterwards: it needs the new groups in the sheet, and
      // what it sets in the cleared fields would otherwise be wiped.
      Object.assign(sheet, { goods: { id: goods.id, name: goods.name }, attr: goods.attr, attr_group: attr_group_list, ...empty })
      singleAttr(sheet)
    },
  })
  const comments = createLoader({
    ask: () => getData_silent(apiTable.default.comment_list, 'GET', { goods_id, type: POINTS_REVIEWS }),
  })

  usePageTracking({ scene: '积分' })
  void useShopSettings()
  onLoad(() => {
    void reply.load()
    void comments.load()
  })
  usePullToRefresh(reply)

  return {
    goods_id,
    reply,
    comments,
    sheet,
    /** What the chosen kind costs. */
    price: computed((): PointsPrice => {
      const { integral = 0, min_price = 0 } = reply.record?.goods ?? {}
      // Before a choice this is an empty object, hence `Partial` and the fallback for the points.
      const chosen = sheet.goods_attr_info as Partial<PointsCombination>
      // `??` lets a kind that costs 0 points count as 0: with 100 points on the goods and 0 on the
      // chosen kind, the result is 0, where `||` would give 100.
      return { integral: chosen.integral ?? integral, price: Number(min_price) > 0 ? min_price : chosen.price }
    }),
    toggle: () => showShadowFun(sheet),
    exchange: () => showShadowFun(sheet, SubmitType.Points),
    attrClick: (groupId: number, valueId: number) => attrClick(sheet, groupId, valueId),
  }
}

export type PointsGoodsPage = ReturnType<typeof usePointsGoods>
