/*
 * Joins the page that loads a flash sale's goods, the countdown to its start and end, and the
 * sheet where a piece is chosen. Each loaded goods feeds both countdown and sheet, and the end of
 * the countdown loads the page again. Buying takes the choice from the sheet, puts it to the
 * server as a preview and carries the same goods_info on to the confirmation.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import { computed } from 'vue'
import { createOfferSheet } from '@/domain/goods/page/offerSheet'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { leaveToNextReport } from '@/domain/tracking/statistics'
import { navigateTo, onShow, redirectTo, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'
import { linkedGoods } from './linkedGoods'
import { confirmPurchaseLink } from './purchase'
import { useFlashCountdown } from './useFlashCountdown'
import { useOfferPage } from './useOfferPage'

/** A goods of a flash sale, from the wait for its start to the purchase. */
export function useFlashGoods() {
  const goods_id = linkedGoods(usePage().options)

  const page = useOfferPage({
    kind: 'miaosha',
    goods_id,
    report: (goods) => leaveToNextReport({ title: '整点秒杀', ...goods }),
    ask: () => getData(apiTable.miaosha.details, 'GET', { id: goods_id }),
    buyers: () => getData(apiTable.miaosha.ms_order_user, 'GET', { goods_id }),
    // countdown and choice are constants declared further down, so no goods may arrive before both
    // exist; an earlier call would throw.
    onGoods(goods) {
      countdown.follow(goods.miaosha)
      choice.fill(goods)
    },
  })
  const goods = computed(() => page.goods.record)
  const countdown = useFlashCountdown(() => page.load())

  const choice = createOfferSheet({
    ask: (attr_list) => getData_silent(apiTable.default.goods_attr_info, 'GET', { goods_id, attr_list, type: 'ms' }),
    read: ({ data }) => ({ price: data.miaosha?.miaosha_price, num: data.miaosha?.num }),
    limit: () => goods.value?.miaosha.buy_max,
    preselects: true,
    mayOpen() {
      if (countdown.isToCome.value) void showToast({ title: '活动未开始' })
      return !countdown.isToCome.value
    },
  })

  /** Of the present choice while the sheet is open, else of the whole sale. What is not known yet is not sold out. */
  const isSoldOut = computed(() => {
    // An open sheet whose piece is not known does not fall back on the sale's number, which may
    // belong to other pieces. A count of "0" as text is sold out too, since it is compared as a
    // number.
    const left = choice.sheet.showShadow ? choice.piece?.num : goods.value?.num
    return left !== undefined && Number(left) <= 0
  })

  /** Opens the sheet first; from the open one it goes on to the order. */
  const buy = oneAtATime(async () => {
    if (!choice.sheet.showShadow) return choice.toggle()
    const chosen = choice.purchase(choice.piece?.num ?? goods.value?.num)
    if (!chosen) return
    // The sheet closes before the server is asked, so after a refusal the next tap opens it again
    // instead of sending the same choice.
    choice.sheet.showShadow = false
    const goods_info = { goods_id, ...chosen }
    const reply = await answerToTap(getData(apiTable.miaosha.submit_preview, 'GET', { goods_info }), { leadsOn: true })
    if (!reply) return
    if (reply.code === 0) await navigateTo(confirmPurchaseLink('miaosha', goods_info))
    else if (reply.code !== LOGIN_ENDED) {
      // The message is awaited first, then the goods are loaded anew, as the refusal may mean that
      // what the page shows is out of date. An ended login gets neither.
      await tell(reply.msg)
      void page.load()
    }
  })

  onShow(() => void (isLoggedIn() ? page.load() : redirectTo('/pages/login/login')))

  return { page, choice, countdown, isSoldOut, buy }
}
