/*
 * Decides what a button of the goods sheet does and sends the goods to the cart, the checkout or a
 * points order. `showShadowFun` drops hasty taps, demands a full choice, notes the button in
 * `submitType` and starts a submit; the submits check the stock and branch on that field, so it
 * must be set before they run. The sheet closes without waiting for their outcome. What the cart
 * page needs to know is written to `sheet.page`, or to the sheet itself where there is no page.
 */
import type { Reply } from '@contract/api/endpoint'
import { changeCart } from '@/domain/cart/changeCart'
import { piecesOf, putInCart } from '@/domain/cart/putInCart'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { publicPage } from '@/domain/tracking/statistics'
import { buildLink, navigateTo } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { globalData } from '@/store/globalData'
import { SubmitType, type AttrSheet } from './attrSheet'
import { cartNum } from './cartCount'
import { chosenAttrs, groupsToChoose } from './chooseAttr'
import { buyNowLink, prepareCheckout } from './settlement'

/** Taps that follow so closely, in ms, were meant for the button of the sheet that has just closed. */
const HASTE = 500
/** Nobody has looked at a sheet so soon after the tap that has opened it. */
const GLANCE = 300

const tappedAt = new WeakMap<AttrSheet, number>()

/** Each hasty tap counts anew, however many there are. */
function isHasty(sheet: AttrSheet) {
  // A sheet never tapped counts from 0, so its first tap passes. If it opens at 1000 ms, a tap at
  // 1200 is hasty and moves the mark, so one at 1450 is hasty too, though 450 ms have passed since
  // the opening.
  const hasty = Date.now() - (tappedAt.get(sheet) ?? 0) < (sheet.showShadow ? GLANCE : HASTE)
  if (hasty) tappedAt.set(sheet, Date.now())
  return hasty
}

/** Opens or closes the sheet. A `type` from a button in the open sheet submits first, once for each opening. */
export function showShadowFun(sheet: AttrSheet, type: SubmitType | `${SubmitType}` | '' = '') {
  // Calls without a type skip this check and just toggle the sheet.
  if (type !== '' && isHasty(sheet)) return false
  if (type !== '' && sheet.showShadow) {
    // The sheet stays open until as many values are chosen as there are groups to choose from.
    if (sheet.check_attr_length !== groupsToChoose(sheet).length) {
      void showToast({ title: '请选择属性' })
      return false
    }
    sheet.submitType = Number(type)
    // Without a login the tap only leads to it: the sheet still closes, and nothing is submitted.
    if (!isLoggedIn()) clickLogin()
    else void (sheet.is_o2o ? o2o_goodsSubmit(sheet) : goodsSubmit(sheet))
  } else if (Number(type) === SubmitType.BuyNow) prepareCheckout()
  // Marks openings and closings alike, as `isHasty` measures from both.
  if (type !== '') tappedAt.set(sheet, Date.now())
  sheet.showShadow = !sheet.showShadow
  return true
}

function inStock({ goods_attr_info, goods_buy_num }: AttrSheet) {
  // Negated so that an unknown stock passes: NaN is never less than the quantity. A stock of 3
  // refuses 4 pieces and allows 3.
  const enough = !(Number(goods_attr_info.num) < Number(goods_buy_num))
  if (!enough) void showToast({ title: '商品库存不足联系客服补货' })
  return enough
}

function withinLimit({ goods, goods_buy_num }: AttrSheet) {
  // A limit that is missing or 0 binds nobody; a limit of 2 allows 2 pieces and refuses 3.
  const most = Number(goods.confine_count)
  const within = !(most > 0 && Number(goods_buy_num) > most)
  if (!within) void showToast({ title: `【${goods.name}】限购${most}个` })
  return within
}

const cartRequest = (sheet: AttrSheet) => ({
  goods_id: sheet.goods_id,
  attr: JSON.stringify(chosenAttrs(sheet)),
  num: Number(sheet.goods_buy_num),
})

/** Resolves with false when the goods went nowhere. */
export async function goodsSubmit(sheet: AttrSheet): Promise<boolean> {
  if (!inStock(sheet) || !withinLimit(sheet)) return false
  // Must come before the tracking and the requests, which all read `goods_id`.
  if (sheet.f_code_id && sheet.goods.id) sheet.goods_id = sheet.goods.id
  publicPage({
    goods_id: sheet.goods_id,
    goods_type: 1,
    is_cart: sheet.submitType === SubmitType.Cart ? '1' : '',
    is_order: sheet.submitType === SubmitType.BuyNow ? '1' : '',
  })
  if (sheet.submitType === SubmitType.Cart) return sheet.addCartType === 2 ? addToAddOnZone(sheet) : addToCart(sheet)
  // The cart case has already returned, so a sheet with a `card_secret` goes to the checkout for
  // every other button, points included.
  if (sheet.submitType === SubmitType.BuyNow || sheet.card_secret) return (await navigateTo(buyNowLink(sheet))).ok
  return sheet.submitType === SubmitType.Points && exchangePoints(sheet)
}

export async function o2o_goodsSubmit(sheet: AttrSheet): Promise<boolean> {
  if (!inStock(sheet) || sheet.submitType !== SubmitType.Cart) return false
  const reply = await answerToTap(getData_silent(apiTable.cart_operation.add_cart, 'POST', cartRequest(sheet)))
  if (reply?.code === 0) await showInCart(sheet)
  return reply?.code === 0
}

function tellRefusal({ code, msg = '' }: Reply) {
  if (code === 1) void showToast({ title: msg, duration: 2000 })
}

async function addToCart(sheet: AttrSheet) {
  const wanted = cartRequest(sheet)
  const adding = putInCart(apiTable.cart.add_cart, wanted, piecesOf(wanted.goods_id, chosenAttrs(sheet), wanted.num))
  const reply = await answerToTap(adding)
  // Comes before the check of the reply, so the page's flag is refreshed even when no answer came.
  tellPage(sheet)
  if (!reply) return false
  tellRefusal(reply)
  if (reply.code === 0) await showInCart(sheet)
  return reply.code === 0
}

const marksOf = (sheet: AttrSheet) => sheet.page ?? sheet

/** A sheet on a cart page makes that read its lines anew. */
const tellPage = (sheet: AttrSheet) => (marksOf(sheet).addCartFlag = getStorage<number>('ADDCART'))

async function showInCart(sheet: AttrSheet) {
  // The new count is copied only when the wait succeeds; the toast appears either way, since the
  // goods are already in the cart.
  if (await waitVisibly(unlessLost(cartNum()))) marksOf(sheet).cart_num = globalData.cart_num
  void showToast({ title: sheet.isOTC === '非处方药' ? '加入购物车成功' : '加入需求单成功' })
}

async function addToAddOnZone(sheet: AttrSheet) {
  const active_list = JSON.stringify([{ active_list: [sheet.goods], mch_id: sheet.activityMchId }])
  const reply = await answerToTap(changeCart(getData_silent(apiTable.default.addprefec, 'POST', { active_list })))
  if (reply?.code !== 0) return false
  void showToast({ title: '加购成功', duration: 2000 })
  return true
}

async function exchangePoints(sheet: AttrSheet) {
  const wanted = JSON.stringify({ goods_id: sheet.goods_id, attr: chosenAttrs(sheet) })
  const request = getData_silent(apiTable.integralmall.integral_order, 'GET', { goods_info: wanted })
  const reply = await answerToTap(request, { leadsOn: true })
  if (!reply) return false
  tellRefusal(reply)
  // The order page receives the very text that the server has just accepted, and opens only after
  // code 0.
  return reply.code === 0 && (await navigateTo(buildLink('/pages/integral-mall/order/order', { list: wanted }))).ok
}
