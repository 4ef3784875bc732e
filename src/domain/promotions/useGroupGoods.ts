import type { GroupBuyGoods, GroupPiece } from '@contract/records/groupBuy'
import type { Id } from '@contract/records/id'
import type { GroupPurchase } from '@contract/records/promotionPurchase'
import { computed, reactive } from 'vue'
import { groupsToChoose } from '@/domain/goods/chooseAttr'
import { createOfferSheet, type OfferedPiece } from '@/domain/goods/page/offerSheet'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { navigateTo, onShow, usePage } from '@/platform/pages'
import { sameId } from '@/utils/sameId'
import { linkedGoods } from './linkedGoods'
import { confirmPurchaseLink } from './purchase'
import { useOfferPage } from './useOfferPage'

type Purpose = Exclude<GroupPurchase, 'GROUP_BUY_C'>

/** Goods that are bought alone, or in a group of the size that the buyer chooses. */
export function useGroupGoods() {
  const goods_id = linkedGoods(usePage().options)
  const state = reactive({
    purpose: 'GROUP_BUY' as Purpose,
    /** The chosen size; 0 = the goods' own. */
    group_checked_id: 0 as Id,
    /** When the offer ends, in ms. */
    endsAt: 0,
  })
  let told: GroupPiece | undefined

  const page = useOfferPage<GroupBuyGoods>({
    kind: 'pt',
    goods_id,
    report: usePageTracking({ scene: '拼团商品详情', title: '拼团活动' }),
    ask: () => getData(apiTable.group.good_details, 'GET', { id: goods_id }),
    buyers: () => getData(apiTable.group.pt_order_user, 'GET', { goods_id }),
    onGoods(goods) {
      state.endsAt = Date.now() + Number(goods.limit_time) * 1000
      choice.fill(goods)
    },
  })

  const choice = createOfferSheet({
    ask: (attr_list) =>
      getData(apiTable.group.goods_attr_info, 'GET', { goods_id, attr_list, group_id: state.group_checked_id }),
    read: ({ data }) => (told = data),
    limit: () => page.goods.record?.one_buy_limit,
  })

  const isAsking = () => choice.sheet.showShadow && choice.sheet.check_attr_length === groupsToChoose(choice.sheet).length

  /** What either way of buying costs, and how many pieces it has. Never tells of another choice than the present one. */
  const terms = computed((): Record<Purpose, Pick<OfferedPiece, 'price' | 'num'>> => {
    const goods = page.goods.record
    if (choice.piece && told) {
      const { num, price, single_num = num, single_price = goods?.single_price } = told
      return { ONLY_BUY: { num: single_num, price: single_price }, GROUP_BUY: { num, price } }
    }
    if (!goods || isAsking()) return { ONLY_BUY: {}, GROUP_BUY: {} }
    const { num, single_num = num, single_price, group_price, attr_group_num } = goods
    const size = attr_group_num?.attr_list.find(({ id }) => sameId(id, state.group_checked_id))
    return { ONLY_BUY: { num: single_num, price: single_price }, GROUP_BUY: { num, price: size?.price ?? group_price } }
  })

  function buy() {
    const wanted = choice.purchase(terms.value[state.purpose].num)
    if (!wanted || !clickLogin()) return
    const { purpose: type, group_checked_id: group_id } = state
    void navigateTo(confirmPurchaseLink('pt', { goods_id, ...wanted, parent_id: 0, type, group_id }))
  }

  onShow(() => void page.load())
  usePullToRefresh(page.load)

  return {
    page,
    state,
    choice,
    terms,

    /** Opens the sheet; in the open one it buys at the price that stands there, or shows the other one first. */
    showShadowFun(purpose: Purpose) {
      if (choice.sheet.showShadow && state.purpose === purpose) return buy()
      state.purpose = purpose
      if (!choice.sheet.showShadow) choice.toggle()
    },

    /** The choice as the page offers it: without a button's purpose the sheet opens for a group. */
    offered: {
      ...choice,
      toggle() {
        if (!choice.sheet.showShadow) state.purpose = 'GROUP_BUY'
        choice.toggle()
      },
    },

    groupCheck(id: Id) {
      state.group_checked_id = id
      choice.lookAnew()
    },
  }
}
