/*
 * Runs the choice of exchange offers for one shop. A pager fetches the offers of the active tab,
 * radiocheck and remove keep the chosen ones in state.havelist, and suchcase puts them into the
 * cart together. The chosen list starts from the addprice JSON and lives apart from the pager's
 * rows, so switching tabs with headbuy keeps it. Both totals are computed from that list and
 * formatted only on return.
 */
import type { ListedMarkup } from '@contract/records/offerPages'
import { computed, reactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { foundIn } from '@/domain/loading/found'
import { formatMoney, parseYuan, sumYuan } from '@/domain/money'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateBack, pageBelow, switchTab, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { listIn } from '@/utils/listIn'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { changeCart } from './changeCart'
import { addMarkup } from './markupOffers'

interface ExchangeQuery {
  mch_id?: string
  /** What the user's goods come to. */
  price?: string
  /** The offers chosen so far, as JSON text. */
  addprice?: string
}

const ALL = { id: 0, name: '全部' }

/** Several exchange offers of one shop, chosen together. */
export function useExchangeZone({ mch_id = '', price, addprice }: ExchangeQuery) {
  const state = reactive({
    arealist: [ALL],
    headactive: ALL.id,
    /** In the order in which they were chosen. */
    havelist: listIn<ListedMarkup>(addprice),
  })

  const pager = createPager<{ list: ListedMarkup[] }>({
    async ask() {
      const request = getData(apiTable.default.prefecture, 'GET', { markup_id: state.headactive, mch_id })
      // Without a login there is nothing to choose here.
      void answerToTap(request, { showsAtOnce: true })
      // The request is sent once and awaited here, while answerToTap follows the same promise on
      // its own.
      const reply = await request
      if (reply.code === 0) state.arealist = [ALL, ...(foundIn(reply)?.active ?? [])]
      return reply
    },
  })

  // Only the ALL tab is sorted, lowest threshold first. toSorted makes a copy, so the pager's rows
  // keep the order in which they came.
  const shoplist = computed(() =>
    state.headactive === ALL.id
      ? pager.rows.toSorted((one, other) => parseYuan(one.up_price) - parseYuan(other.up_price))
      : pager.rows,
  )

  const isChosen = ({ id }: ListedMarkup) => state.havelist.some((offer) => sameId(offer.id, id))
  // Meeting the threshold exactly is enough: a price of 99 reaches an up_price of 99, but not one
  // of 100.
  const isReached = ({ up_price }: ListedMarkup) => parseYuan(up_price) <= parseYuan(price)
  const isInStock = ({ num }: ListedMarkup) => Number(num) >= 1

  function remove({ id }: ListedMarkup) {
    state.havelist = state.havelist.filter((offer) => !sameId(offer.id, id))
  }

  // Threshold and stock bind only the adding; a chosen offer can be taken back even when it no
  // longer meets them.
  function radiocheck(offer: ListedMarkup) {
    if (isChosen(offer)) remove(offer)
    else if (isReached(offer) && isInStock(offer)) state.havelist.push({ ...offer })
  }

  const trade_peice = computed(() => sumYuan(state.havelist.map((offer) => offer.add_price)))
  // Offers priced 50 and 30 that are added for 10 and 5 come to 80 less 15, a discount of 65 yuan.
  const discounts = computed(() => sumYuan(state.havelist.map((offer) => offer.price)) - trade_peice.value)

  const suchcase = oneAtATime(async () => {
    if (!state.havelist.length) return void showToast({ title: '请选择换购的商品', duration: 2000 })
    const page = topPage()
    const reply = await answerToTap(changeCart(addMarkup(state.havelist, mch_id || 0)))
    if (reply?.code !== 0) return
    void showToast({ title: '加购成功', icon: 'success', duration: 2000 })
    // A user who has moved on during the request is not navigated away. Without a page below there
    // is nothing to go back to, so the cart tab opens.
    if (topPage() === page) await (pageBelow() ? navigateBack(1, page) : switchTab('/pages/cart/cart'))
  })

  return {
    state,
    pager,
    shoplist,
    isChosen,
    isReached,
    isInStock,
    radiocheck,
    remove,
    suchcase,
    trade_peice: computed(() => formatMoney(trade_peice.value)),
    discounts: computed(() => formatMoney(discounts.value)),
    headbuy(id: number) {
      // Must come before the restart, since ask reads the active tab when it runs.
      state.headactive = id
      return pager.restart()
    },
  }
}
