/*
 * Takes a tap on the order button through the checks, the submit and the handover to payment.
 * createOrder lets one run through at a time. checkAndPlace stops at the first obstacle, otherwise
 * sends the form and, once the order is taken, has it kept in checkout.placed, from which goOn
 * decides where that tap and later ones lead. mayPlace stands before submitting and before
 * repricing, so that an order whose answer got lost is looked up first.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import { GOODS_GONE, OFFER_CHANGED, PATIENT_GONE } from '@contract/records/checkout'
import type { SubmittedOrder } from '@contract/records/payment'
import { markCart } from '@/domain/cart/changeCart'
import { cartNum } from '@/domain/goods/cartCount'
import { isNothing } from '@/domain/loading/found'
import { tellProblem } from '@/domain/payment/choiceProblem'
import type { payHandOff } from '@/domain/payment/payHandOff'
import { answerToTap } from '@/domain/server/answerToTap'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { hideLoading, showLoading } from '@/platform/loading'
import { buildLink, navigateBack, navigateTo, redirectTo, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { staysFor } from '@/utils/staysFor'
import { tell } from '@/utils/tell'
import { forgetPatient, isRecipe, type Checkout, type PreviewReason } from './checkout'
import { dropChosenCoupon } from './coupons'
import { tellEpidemicRule } from './epidemicRule'
import { findLostOrder, rememberSubmit } from './lostSubmit'
import { getconData } from './preview'
import { isGiven } from './price'
import { submitProblem } from './submitProblem'

const READING_TIME = 800

interface OrderDesk {
  checkout: Checkout
  payment: Pick<ReturnType<typeof payHandOff>, 'start' | 'orderPayInfo' | 'paying' | 'getOrderPayStatus'>
  /** Lets the next tap on the button through at once. */
  rearm: () => void
}

/** Places the order, or goes on with the one that has been placed already. However slow the server, once at a time. */
export async function createOrder(desk: OrderDesk) {
  const { checkout } = desk
  if (checkout.placing) return
  checkout.placing = true
  await checkAndPlace(desk)
  checkout.placing = false
}

async function checkAndPlace(desk: OrderDesk) {
  const { checkout, rearm } = desk
  // Once `placed` is set, even to an empty object, a tap never submits again.
  if (checkout.placed) return goOn(desk)
  checkout.openPoint = undefined
  if (!checkout.data || checkout.previewing) {
    rearm()
    return void showToast({ title: '正在计算价格，请稍候' })
  }
  // The last try at a price failed or is still due, so this tap only prices; placing takes another
  // tap, with the prices in view.
  if (checkout.unpriced) {
    rearm()
    return priceAgain(checkout, checkout.unpriced)
  }
  const problem = submitProblem(checkout)
  if (problem) {
    checkout.openPoint = problem.at
    if (!problem.keepsGuard) rearm()
    if (problem.epidemic) return tellEpidemicRule(problem.epidemic)
    return void tellProblem(problem)
  }
  // The refusal kept at the end of this function is repeated without asking the server again.
  if (checkout.submitRefusal) {
    rearm()
    return void showToast({ title: checkout.submitRefusal })
  }
  showLoading({ title: '加载中', mask: true })
  if (!(await mayPlace(checkout))) return
  const { endpoint, form } = checkout.kind.submit(checkout)
  // This must come before the request, because a lost answer can only be looked up by what was
  // remembered here.
  const { submit_key, close } = rememberSubmit(checkout, form)
  const reply = await answerToTap(getData(endpoint, 'POST', { ...form, submit_key }), { askLogin: loginAfterReading })
  // It may have emptied the cart.
  if (!reply) return markCart()
  // Success without data leaves the remembered submit open on purpose: `close` below would take
  // away what findPlaced needs for its lookup.
  if (reply.code === 0 && isNothing(reply.data)) return findPlaced(checkout)
  close(reply.code === 0 ? reply.data : undefined)
  if (reply.code === 0) return takeOrder(desk, reply.data)
  rearm()
  // The length sets how long the toast stays: 20 characters give 2000 ms, 8 give the minimum of
  // 1500.
  const msg = reply.msg ?? ''
  if (reply.code === OFFER_CHANGED) return priceAnew(checkout, msg)
  if (reply.code === GOODS_GONE) return leave(msg)
  if (reply.code === PATIENT_GONE) {
    forgetPatient(checkout)
    checkout.openPoint = 'patient'
  }
  hideLoading()
  // Why somebody gets no medicine takes a while to read.
  void showToast({ title: msg, duration: Math.max(1500, msg.length * 100) })
  // An ended login says nothing about the order itself, so the same one may go out again
  // afterwards.
  if (reply.code !== LOGIN_ENDED) checkout.submitRefusal = checkout.kind.submitsOnce ? msg : ''
}

/** The server has taken the order without saying which it is. */
async function findPlaced(checkout: Checkout) {
  markCart()
  // The result is ignored since nothing more is to be sent; when the lookup finds this order,
  // showExisting leads to the list.
  await mayPlace(checkout)
  hideLoading()
}

async function loginAfterReading() {
  if (await staysFor(READING_TIME)) clickLogin()
}

async function takeOrder(desk: OrderDesk, data: SubmittedOrder) {
  const prescriptionUrl = isRecipe(desk.checkout) ? data.data?.url : undefined
  // This has to be set before goOn, which reads it to choose between the prescription page and the
  // payment.
  desk.checkout.placed = prescriptionUrl ? { prescriptionUrl } : { order: data }
  hideLoading()
  markCart()
  await goOn(desk)
  await unlessLost(cartNum())
}

/**
 * The order of the branches matters. A stuck order leads to the list whatever else is set, and
 * known payment info is asked for its status before a payment would be started anew. An empty
 * `placed` without payment info does nothing.
 */
async function goOn({ checkout: { placed, kind }, payment }: OrderDesk) {
  if (placed?.isStuck) await redirectTo(kind.orders.page)
  else if (placed?.prescriptionUrl) {
    await navigateTo(buildLink('/pages/web_view/web_view', { url: JSON.stringify(placed.prescriptionUrl) }))
  } else if (payment.orderPayInfo) await payment.getOrderPayStatus()
  else if (placed?.order && !payment.paying) await payment.start(placed.order)
}

/** Prices the order as it now stands, unless it turns out to exist already: its goods may have left the cart. */
export async function priceAgain(checkout: Checkout, reason?: PreviewReason) {
  // The first preview skips the lookup. Where the lookup forbids pricing, getconData does not run,
  // so the flag that the page set on showing is cleared here; otherwise taps would be told to wait
  // for good.
  if (!checkout.data || (await mayPlace(checkout))) await getconData(checkout, reason)
  else checkout.previewing = false
}

/** Until the server has told what became of an order whose answer got lost, no other one goes out. */
async function mayPlace(checkout: Checkout) {
  const lost = await findLostOrder(checkout)
  if (lost === 'none') return true
  hideLoading()
  if (lost === 'other') {
    const content = '您之前提交的另一笔订单已经生成，可在订单列表中查看和支付'
    await tell(content, '继续')
    // The dialog needed the loading mask gone; it comes back because the caller carries on with
    // its request.
    showLoading({ title: '加载中', mask: true })
    return true
  }
  if (lost === 'same') await showExisting(checkout)
  // An undefined answer ends here too: as long as the server does not tell, nothing goes out.
  return false
}

async function showExisting(checkout: Checkout) {
  // While the dialog is open, the empty object keeps further taps from submitting. After the
  // redirect it becomes stuck, so that a tap on a page still there opens the list.
  checkout.placed = {}
  const way = isGiven(checkout) ? '请联系客服' : '请先取消该订单'
  const content = `您刚才提交的订单已经生成，请在订单列表中查看和支付，无需重复提交。如需修改收货信息，${way}`
  await tell(content, '查看订单')
  await redirectTo(checkout.kind.orders.page)
  checkout.placed = { isStuck: true }
}

async function priceAnew(checkout: Checkout, title: string) {
  showLoading({ title, mask: true })
  await staysFor(2000)
  dropChosenCoupon(checkout)
  await getconData(checkout)
}

async function leave(title: string) {
  // The page is noted before the wait, since the buyer may be on another one a second later.
  const page = topPage()
  markCart()
  showLoading({ title, mask: true })
  await staysFor(1000)
  hideLoading()
  await navigateBack(1, page)
}
