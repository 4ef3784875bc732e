/*
 * Splits the cart's countable lines into settlement groups and takes them to the checkout.
 * submitPreview sends pending changes first, builds the groups anew, asks the server for a preview
 * and opens the checkout when the reply's code is 0. Another code leads to a masked message for
 * two seconds and a reload of the cart. cart.submitFlag turns further taps away until the preview
 * is answered.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { CartLine } from '@contract/records/cart'
import type { SettlementGroup } from '@contract/records/settlement'
import { checkoutLink, prepareCheckout } from '@/domain/goods/settlement'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { publicPage } from '@/domain/tracking/statistics'
import { hideLoading, showLoading } from '@/platform/loading'
import { navigateTo, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { answerFor } from './answerFor'
import { countsForSettlement, type Cart } from './cart'
import { loadCart } from './loadCart'
import { saveChanges } from './saveChanges'

/** Supplier channels whose goods the brand sells but settles apart. */
const channels: Record<number, string> = { 6: 'jdvop', 7: 'yzh' }

export function settlementOf({ groups }: Cart): SettlementGroup[] {
  return groups.flatMap(({ mch_id, list }) => {
    const lines = list.filter(countsForSettlement)
    if (Number(mch_id) !== 0) return settled(mch_id, lines)
    // A source that channels does not list looks up undefined, so of(undefined) gathers the
    // brand's own lines. Sources 1, 6 and 7 in shop 0 give three groups, 0, 'jdvop' and 'yzh';
    // settled leaves out the empty ones.
    const of = (seller: string | undefined) => lines.filter((line) => channels[Number(line.source)] === seller)
    return [settled(0, of(undefined)), ...Object.values(channels).map((seller) => settled(seller, of(seller)))].flat()
  })
}

const settled = (mch_id: SettlementGroup['mch_id'], lines: CartLine[]) =>
  lines.length ? [{ mch_id, goods_list: lines.map(({ cart_id }) => ({ cart_id })) }] : []

/** Opens the checkout once the server accepts the chosen lines. */
export async function submitPreview(cart: Cart) {
  if (!settlementOf(cart).length) {
    const nothingChosen = cart.data_type ? '您还没有选择商品哦' : '购物车加载中，请稍候'
    return void showToast({ title: isLoggedIn() ? nothingChosen : '请先登录后操作' })
  }
  if (cart.submitFlag) return
  cart.submitFlag = true
  prepareCheckout()
  const page = topPage()
  // Grouped again after saving, because lines may have changed during the wait. A failed save
  // gives an empty list, which skips the preview.
  const mch_list = (await saveChanges(cart)) ? settlementOf(cart) : []
  const reply = mch_list.length ? await askPreview(cart, mch_list) : undefined
  cart.submitFlag = false
  // The flag is already down here, so none of these returns leaves the cart locked.
  if (!reply || reply.code === LOGIN_ENDED || topPage() !== page) return
  if (reply.code !== 0) return tellRefusal(cart, reply.msg)
  publicPage({ scene: '购物车', is_order: 1 })
  await navigateTo(checkoutLink({ mch_list }))
}

const askPreview = (cart: Cart, mch_list: SettlementGroup[]) =>
  answerFor(cart, answerToTap(getData(apiTable.order.new_submit_preview, 'POST', { mch_list: JSON.stringify(mch_list) })))

async function tellRefusal(cart: Cart, title = '') {
  showLoading({ title, mask: true })
  await new Promise((resolve) => setTimeout(resolve, 2000))
  await loadCart(cart)
  hideLoading()
}
