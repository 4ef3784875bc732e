import type { ConsultEntry, GoodsRecord } from '@contract/records/goodsRecord'
import type { ReviewPage } from '@contract/records/reviews'
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { getStore } from '@/domain/shop/shopSettings'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import {
  navigateBack,
  offerToPages,
  onHide,
  onLoad,
  onPullDownRefresh,
  onReachBottom,
  onShow,
  stopPullDownRefresh,
  usePage,
} from '@/platform/pages'
import { removeStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { staysFor } from '@/utils/staysFor'
import { createFavourite } from './favourite'
import { createGoodsCoupons } from './goodsCoupons'
import { createGoodsSheet } from './goodsSheet'
import { createRelatedGoods } from './relatedGoods'
import { createShareReward } from './shareReward'

const GOODS = 1
const LEAVE_DELAY = 1500

interface GoodsPageState {
  goods?: GoodsRecord
  /** Nobody has answered for the goods yet. */
  showSkeleton: boolean
  /** The last question about the goods got no answer. */
  hasFailed: boolean
  comments?: ReviewPage
  askdoctorInfo: Partial<ConsultEntry>
}

/** One goods with all that surrounds it, for whoever came by a card, a shared link or a gift card. */
export function useGoodsPage() {
  const { options } = usePage()
  const goods_id = options.id ?? 0
  const state = shallowReactive<GoodsPageState>({ showSkeleton: true, hasFailed: false, askdoctorInfo: {} })

  const choice = createGoodsSheet(options)
  const coupons = createGoodsCoupons(goods_id)
  const favourite = createFavourite(goods_id)
  const related = createRelatedGoods(goods_id)
  const reward = createShareReward()
  const addToView = usePageTracking({ scene: '商品详情页' })

  let newestLoad = 0

  async function load(): Promise<'shown' | 'gone' | 'lost' | 'overtaken'> {
    const load = ++newestLoad
    state.hasFailed = false
    const reply = (await bindUser()) && (await unlessLost(fetchGoods()))
    if (load !== newestLoad) return 'overtaken'
    state.hasFailed = !reply
    if (!reply) return 'lost'
    state.showSkeleton = false
    if (reply.code === 0) show(reply.data)
    else void leave(reply.msg)
    return reply.code === 0 ? 'shown' : 'gone'
  }

  const fetchGoods = () =>
    getData_silent(apiTable.default.goods, 'GET', { id: goods_id, user_id: storedUser()?.id })

  /** Whoever follows a promoter's link buys through him from now on. Answers whether the server was there. */
  async function bindUser() {
    const { mch_id, distribution_flag, distribution_token } = options
    if (!distribution_flag || !isLoggedIn()) return true
    const promoter = { mch_id, distribution_flag, distribution_token }
    return !!(await unlessLost(getData(apiTable.distribution.bind_user, 'POST', promoter)))
  }

  function show(goods: GoodsRecord) {
    state.goods = goods
    favourite.is_favorite.value = Number(goods.is_favorite) > 0
    choice.fill(goods)
    void related.pager.refresh()
    void coupons.setCouponList(isSet(goods.is_recharge_coupon))
    const { cat_id, brand_id, mch } = goods
    addToView({ mch_id: mch?.id ?? 0, goods_id, goods_type: GOODS, cat_id, brand_id })
  }

  async function leave(reason = '') {
    addToView({ mch_id: '', goods_id, goods_type: GOODS })
    await showToast({ title: reason })
    if (await staysFor(LEAVE_DELAY)) await navigateBack()
  }

  async function loadComments() {
    const reply = await unlessLost(getData_silent(apiTable.default.comment_list, 'GET', { goods_id }))
    if (reply?.code === 0) state.comments = reply.data
  }

  async function getAskDoctor() {
    const reply = await unlessLost(getData(apiTable.default.goods_detail, 'GET'))
    if (reply?.code === 0) state.askdoctorInfo = reply.data
  }

  onLoad(({ pagefrom, distribution_flag }) => {
    if (pagefrom && pagefrom !== 'live') ['room_id', 'anchor_id'].forEach(removeStorage)
    if (distribution_flag) clickLogin()
    void loadComments()
    void getStore()
    if (isLoggedIn()) void unlessLost(getData(apiTable.statistics.user_good, 'POST', { goods_id }))
  })
  onShow(() => {
    void load()
    void getAskDoctor()
  })
  onHide(reward.shareSendHide)
  onReachBottom(related.more)

  onPullDownRefresh(async () => {
    const outcome = await load()
    stopPullDownRefresh()
    if (outcome === 'shown') void showToast({ title: '刷新成功' })
    if (outcome === 'lost') void showToast({ title: '刷新失败，请检查网络重试' })
  })

  offerToPages({ shareSend: reward.shareSend })

  return { options, goods_id, state, choice, coupons, favourite, related, reward, load }
}

export type GoodsPage = ReturnType<typeof useGoodsPage>
