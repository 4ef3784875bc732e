/*
 * Sells a set of medicines, either through the cart or by a direct purchase. The direct way has
 * the server preview the order first, and opens the checkout only if that succeeds.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { MedicineSet, MedicineSets, SetGoods } from '@contract/records/medicineSets'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { publicPage } from '@/domain/tracking/statistics'
import { hideLoading, showLoading } from '@/platform/loading'
import { navigateTo } from '@/platform/pages'
import { oneAtATime } from '@/utils/oneAtATime'
import { addCart } from './page/setMeals'
import { checkoutLink, prepareCheckout } from './settlement'

/** What the button of a set does: fill the cart or buy at once, as the shop has chosen. */
export const sellSet = ({ id, goods_list }: MedicineSet, { button_click }: Pick<MedicineSets, 'button_click'>) =>
  Number(button_click) === 0
    ? addCart({ part_id: id, goods: goods_list }, { told: '加购成功！赶紧去购物车结算吧~', withCount: true })
    : buyNow(goods_list)

/**
 * In milliseconds.
 */
const READING_TIME = 2000

const buyNow = oneAtATime(async (goods: SetGoods[]) => {
  if (!clickLogin()) return
  prepareCheckout()
  // The preview gets this as JSON text, the checkout link as the array itself, so both describe
  // the same goods.
  const mch_list = [{ mch_id: 0, goods_list: goods.map(({ parts_join_id }) => ({ parts_join_id })) }]
  const wanted = { mch_list: JSON.stringify(mch_list), sel_full_id: '[]' }
  const reply = await answerToTap(getData(apiTable.order.new_submit_preview, 'POST', wanted), { leadsOn: true })
  // Nothing more is shown here when no reply came or the login has ended.
  if (!reply || reply.code === LOGIN_ENDED) return
  if (reply.code === 0) {
    publicPage({ is_order: 1 })
    await navigateTo(checkoutLink({ mch_list }))
  } else {
    // The server's refusal stands in a masked loading box, which stays until it is hidden
    // explicitly; hence the timed wait.
    showLoading({ title: reply.msg, mask: true })
    await new Promise((resolve) => setTimeout(resolve, READING_TIME))
    hideLoading()
  }
})
