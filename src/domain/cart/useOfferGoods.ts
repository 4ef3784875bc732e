/*
 * Drives a page of goods that count towards one shop's offers, either exchange goods or activity
 * goods, as the type option decides once at the start. The tabs load at once, and the first tab's
 * id goes through showTab, which sets currentTab and restarts the pager. A tap goes through
 * choose, which checks the login and, for exchange goods, the conditions before quickBuy gets the
 * sheet.
 */
import type { CartLine } from '@contract/records/cart'
import type { ActivityGoods, ListedMarkup } from '@contract/records/offerPages'
import { ref } from 'vue'
import { createAttrSheet } from '@/domain/goods/attrSheet'
import { quickBuy } from '@/domain/goods/quickBuy'
import { createPager } from '@/domain/lists/pager'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { listIn } from '@/utils/listIn'
import { isReached, OfferPage } from './markup'

type OfferGoods = ActivityGoods | ListedMarkup

interface OfferQuery {
  mch_id?: string
  type?: string
  /** JSON texts: the exchange offers already taken, and the cart lines that count towards others. */
  ids?: string
  goods_list?: string
}

const PAGE = 10
/** Where the sheet puts what was chosen. */
const ORDINARY_CART = 1
const ADD_ON_ZONE = 2

/** Goods that bring one shop's offers nearer, with a tab for each offer. */
export function useOfferGoods({ mch_id = '0', type, ids, goods_list = '[]' }: OfferQuery) {
  // A missing, zero or unreadable type turns into NaN or 0 and falls back to full reduction.
  const activityType = Number(type) || OfferPage.FullReduction
  const isMarkup = activityType === OfferPage.Markup
  // Ids may come as numbers or as text; as strings, 12 and '12' match in the strict comparison
  // that choose makes.
  const taken = listIn<string | number>(ids).map(String)
  const lines = listIn<CartLine>(goods_list)

  const currentTab = ref(0)

  const pager = createPager<{ list: OfferGoods[]; page_count?: number }>({
    ask: (page) =>
      isMarkup
        ? getData(apiTable.default.prefecture, 'POST', { markup_id: currentTab.value, mch_id, goods_list })
        : getData(apiTable.cart.full_activity, 'GET', { full_id: currentTab.value, mch_id, type: activityType, limit: PAGE, page }),
    keyOf: ({ goods_id }) => goods_id,
  })

  const tabs = createLoader({
    ask: () =>
      isMarkup
        ? getData(apiTable.cart.markup_list_tab, 'POST', { mch_id, goods_list })
        : getData(apiTable.cart.full_activity_tab, 'GET', { mch_id, type: activityType }),
    read: ({ data }) => data?.active && data,
    // With no tabs, currentTab stays 0 and the pager is not started from here.
    onRecord: ({ active: [first] }) => void (first && showTab(first.id)),
  })
  void tabs.load()

  function showTab(id: number) {
    currentTab.value = id
    return pager.restart()
  }

  // Exchange goods go to the add-on zone with a limit of one; other goods go to the ordinary cart
  // with the limit left empty.
  const sheet = createAttrSheet({
    addCartType: isMarkup ? ADD_ON_ZONE : ORDINARY_CART,
    activityMchId: Number(mch_id),
    limit_buy_num: isMarkup ? 1 : '',
  })

  function choose(goods: OfferGoods) {
    if (!isLoggedIn()) return
    // The presence of up_price marks exchange goods and narrows the type; other goods skip both
    // checks. An offer already taken is turned down before its threshold is looked at.
    if ('up_price' in goods) {
      if (taken.includes(String(goods.id))) return void showToast({ title: '每种换购商品只能选择一件' })
      if (!isReached(goods, lines)) return void showToast({ title: '不满足换购条件' })
    }
    void quickBuy(sheet, goods, { anew: true })
  }

  return { isMarkup, tabs, currentTab, pager, sheet, showTab, choose }
}
