/*
 * Joins the helpers around one goods into the state and actions of its page. Every show of the
 * page runs `load`: `fetchGoods` ties the promoter first, then asks for the goods, and `show`
 * hands the record to the favourite, the sheet, the related goods, the coupons and the tracking.
 * Comments and the consultation entry follow when the app is idle. A refusal that carries a reason
 * closes the page through `leave`.
 */
import type { ConsultEntry, GoodsRecord } from '@contract/records/goodsRecord'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { navigateBack, offerToPages, onHide, onLoad, onReachBottom, onShow, usePage } from '@/platform/pages'
import { removeStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { staysFor } from '@/utils/staysFor'
import { whenIdle } from '@/utils/whenIdle'
import { createFavourite } from './favourite'
import { createGoodsCoupons } from './goodsCoupons'
import { createGoodsSheet } from './goodsSheet'
import { createPromoterTie } from './promoterTie'
import { createRelatedGoods } from './relatedGoods'
import { createShareReward } from './shareReward'

const GOODS = 1
const LEAVE_DELAY = 1500

/** One goods with all that surrounds it, for whoever came by a card, a shared link or a gift card. */
export function useGoodsPage() {
  const page = usePage()
  const { options } = page
  // Stays 0 when the link names no goods; the helpers below are all made with this one id.
  const goods_id = options.id ?? 0
  const choice = createGoodsSheet(options)
  const coupons = createGoodsCoupons(goods_id)
  const favourite = createFavourite(goods_id)
  const related = createRelatedGoods(goods_id)
  const reward = createShareReward()
  const bindUser = createPromoterTie(options)
  const addToView = usePageTracking({ scene: '商品详情页' })

  const goods = createLoader({ ask: fetchGoods, onRecord: show })
  const comments = createLoader({ ask: () => getData_silent(apiTable.default.comment_list, 'GET', { goods_id }) })
  const consult = createLoader({ ask: () => getData(apiTable.default.goods_detail, 'GET') })
  // The computed fields follow their loaders, and `askdoctorInfo` is an empty object until its
  // record is there, so its fields can be read at any time.
  const state = reactive({
    goods: computed(() => goods.record),
    problem: computed(() => goods.problem),
    comments: computed(() => comments.record),
    askdoctorInfo: computed((): Partial<ConsultEntry> => consult.record ?? {}),
  })

  async function load() {
    const outcome = await goods.load()
    // Without the server's words nobody would know why the page has closed; it then offers another try.
    if (outcome === 'failed' && goods.problem?.kind === 'refused' && goods.problem.reason) void leave(goods.problem.reason)
    return outcome
  }

  async function fetchGoods() {
    // Has to be awaited before the goods are asked for. It ends at once without a promoter's link
    // or a login, and when the tie's request fails, the goods count as failed as well.
    await bindUser()
    return getData_silent(apiTable.default.goods, 'GET', { id: goods_id, user_id: storedUser()?.id })
  }

  function show(goods: GoodsRecord) {
    favourite.is_favorite.value = Number(goods.is_favorite) > 0
    choice.fill(goods)
    void related.pager.renew()
    void coupons.setCouponList(isSet(goods.is_recharge_coupon))
    const { cat_id, brand_id, mch } = goods
    addToView({ mch_id: mch?.id ?? 0, goods_id, goods_type: GOODS, cat_id, brand_id })
  }

  async function leave(reason: string) {
    addToView({ mch_id: '', goods_id, goods_type: GOODS })
    await showToast({ title: reason })
    // Leaves the reason readable for 1500 ms, then goes back only if `staysFor` answers truthy for
    // this page.
    if (await staysFor(LEAVE_DELAY, page)) await navigateBack(1, page)
  }

  void useShopSettings()
  onLoad(({ pagefrom }) => {
    // Checkout links take the live room from these two keys, so a visit from another named source
    // must clear them. Without `pagefrom` they are kept.
    if (pagefrom && pagefrom !== 'live') ['room_id', 'anchor_id'].forEach(removeStorage)
    if (isLoggedIn()) void unlessLost(getData(apiTable.statistics.user_good, 'POST', { goods_id }))
  })
  onShow(() => {
    void load()
    // Nothing else may hold up the first look at the goods.
    whenIdle(() => {
      // Comments are asked for on later shows only while none have been loaded; the consultation
      // entry is fetched on each show.
      if (!comments.record) void comments.load()
      void consult.load()
    })
  })
  onHide(reward.shareSendHide)
  onReachBottom(related.more)

  usePullToRefresh(load)

  offerToPages({ shareSend: reward.shareSend })

  return { options, goods_id, state, choice, coupons, favourite, related, reward, load }
}

export type GoodsPage = ReturnType<typeof useGoodsPage>
