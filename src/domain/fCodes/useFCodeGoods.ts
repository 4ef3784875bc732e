/*
 * Loads the goods record that belongs to the id in the page's options, feeds it into a goods
 * sheet, and sets up what depends on that record. The first function puts the id on the sheet and
 * loads at every show of the page. The second must not run before a record is there, since it
 * reads the goods id at once; afterwards a watch follows later records. The getter handed to the
 * second is its only link to the loaded goods.
 */
import type { GoodsRecord } from '@contract/records/goodsRecord'
import { watch } from 'vue'
import { webService } from '@/domain/customerService/webService'
import { createFavourite } from '@/domain/goods/page/favourite'
import { createGoodsCoupons } from '@/domain/goods/page/goodsCoupons'
import { createGoodsSheet } from '@/domain/goods/page/goodsSheet'
import { createRelatedGoods } from '@/domain/goods/page/relatedGoods'
import { createShareReward } from '@/domain/goods/page/shareReward'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { offerToPages, onHide, onReachBottom, onShow, usePage } from '@/platform/pages'
import { isSet } from '@/utils/flags'

/** The goods that one of the user's F-codes is for. They are ordered with the code, whose id the page's link names. */
export function useFCodeGoods() {
  const { id: f_code_id = '' } = usePage().options
  const choice = createGoodsSheet({})
  // Written straight onto the sheet because it comes from the link, so the sheet has it before the
  // first record reaches `fill`.
  choice.sheet.f_code_id = f_code_id
  const goods = createLoader({
    ask: () => getData_silent(apiTable.default.fcodegood, 'GET', { id: f_code_id }),
    onRecord: choice.fill,
  })
  const reward = createShareReward()

  void useShopSettings()
  onShow(() => void goods.load())
  onHide(reward.shareSendHide)
  offerToPages({ shareSend: reward.shareSend })

  return { goods, choice, reward }
}

/** What surrounds the goods once they are known. */
export function useFCodeSurroundings(goods: () => GoodsRecord) {
  // Read once: coupons, favourite, related goods and comments stay with this id even if `goods`
  // returns another record later.
  const goods_id = goods().id
  const coupons = createGoodsCoupons(goods_id)
  const favourite = createFavourite(goods_id)
  const related = createRelatedGoods(goods_id)
  const comments = createLoader({ ask: () => getData_silent(apiTable.default.comment_list, 'GET', { goods_id }) })
  const shopService = createLoader({
    ask: () => getData_silent(apiTable.customer_service, 'GET', { mch_id: goods().mch?.id }),
    read: ({ customer_service }) => customer_service,
  })

  function look({ is_favorite, is_recharge_coupon, mch }: GoodsRecord) {
    favourite.is_favorite.value = Number(is_favorite) > 0
    void coupons.setCouponList(isSet(is_recharge_coupon))
    void comments.load()
    void related.pager.renew()
    if (mch) void shopService.load()
  }
  // Immediate, since the first record has already arrived and no change would announce it. A
  // reload that yields a new record object runs `look` again, which refreshes the mark, the
  // coupons, the comments and the related goods.
  watch(goods, look, { immediate: true })
  onReachBottom(related.more)

  function kefu() {
    if (!clickLogin()) return
    void webService({ goods: goods(), customer_service: shopService.record }, goods().mch ? 'mch' : undefined)
  }

  return { coupons, favourite, related, comments, shopService, kefu }
}
