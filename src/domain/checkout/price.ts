/*
 * Works out what is to pay from the last preview and the buyer's choices, and writes it into the
 * checkout. updatePrice gets the plain result from computePrice, lets a card exchange or a farm
 * reduction replace the totals, and then sets the total on show. The small predicates tell these
 * special cases apart, for the prices here and for the checks before a submit.
 */
import type { SubmitPreview } from '@contract/records/checkout'
import { onlineCodes, PaymentCode } from '@contract/records/payment'
import { parseYuan } from '@/domain/money'
import { computePrice } from '@/domain/payment/computePrice'
import { isSet } from '@/utils/flags'
import type { Checkout } from './checkout'
import { countDown } from './countDown'

const { WeChat, CashOnDelivery } = PaymentCode

export const paysOnDelivery = ({ payment_type }: Checkout) => payment_type === CashOnDelivery

/** A reduction from the farm game pays for everything. */
export function farmReduction({ goods_list }: Checkout) {
  // Only the first part counts, and an activity whose inner field is empty is no reduction.
  const activity = goods_list[0]?.plant_activity
  return activity?.plant_activity ? activity : undefined
}

/** What the buyer's points would take off. */
export function offeredPoints(checkout: Checkout) {
  const offered = checkout.data?.integral
  return offered && checkout.integral_is_show && !farmReduction(checkout) && parseYuan(offered.forehead) > 0 ? offered : undefined
}

/** What a card exchange still costs. */
export const exchangeShippingExpense = ({ is_have_postage, goods_list }: Checkout) =>
  is_have_postage ? goods_list.reduce((sum, part) => sum + Math.max(0, parseYuan(part.express_price)), 0) : 0

/** An exchange with nothing to pay needs no payment method. */
export const hiddenPayWay = (checkout: Checkout) => !!checkout.card_secret && !exchangeShippingExpense(checkout)

/** A card or the herb garden has paid for everything; nobody can cancel such an order. */
export const isGiven = (checkout: Checkout) => hiddenPayWay(checkout) || !!farmReduction(checkout)

/**
 * The server sends one set of limits with points taken off and one without; the choice must match
 * the points that priceOf passes along.
 */
const capsOf = (data: SubmitPreview, withPoints: boolean) =>
  withPoints
    ? {
        giftCard: data.total_integral_after_gift_card_pay_price,
        balance: data.total_integral_after_balance_pay_price,
        balanceBesideGiftCard: data.total_integral_gift_card_after_balance_pay_price,
      }
    : {
        giftCard: data.total_gift_card_pay_price,
        balance: data.total_balance_pay_price,
        balanceBesideGiftCard: data.total_gift_card_after_balance_pay_price,
      }

/**
 * Cash on delivery counts no other method, yet checkout.chosen itself stays as it is, so the
 * choice can come back later.
 */
function priceOf(checkout: Checkout, data: SubmitPreview) {
  const withPoints = isSet(checkout.integral_status)
  return computePrice({
    total: data.coupon_after_sum_price,
    points: withPoints ? data.integral.forehead : 0,
    reduction: data.reduce_price,
    funds: data.user_info,
    caps: capsOf(data, withPoints),
    chosen: paysOnDelivery(checkout) ? new Set() : checkout.chosen,
  })
}

/** Works out anew what is to pay. A fresh preview lets the person watch an instant reduction come off. */
export function updatePrice(checkout: Checkout, reason?: 'loadData') {
  const { data, card_secret } = checkout
  // Stopped before anything else, or an older countdown would go on writing its steps over the new
  // total.
  checkout.stopCountDown()
  if (!data) return
  // With nothing left after coupons, points are switched off. This has to precede priceOf, which
  // reads integral_status.
  if (parseYuan(data.coupon_after_sum_price) <= 0) {
    checkout.integral_is_show = false
    checkout.integral_status = 0
  }
  const price = priceOf(checkout, data)
  // Negative postage counts as zero: parts at 8 and -1 cost 8, and for a card exchange both totals
  // become 8.
  const expense = exchangeShippingExpense(checkout)
  checkout.price = card_secret ? { ...price, order_total_price: expense, unreduced: expense } : price
  // Comes after the card exchange, so a farm reduction wins and even postage drops to zero.
  if (farmReduction(checkout)) checkout.price = { ...price, order_total_price: 0, unreduced: 0 }

  const { unreduced, order_total_price } = checkout.price
  // With 100 unreduced and 95 to pay, a fresh preview shows 100 first and starts the countdown;
  // any other call shows 95 at once.
  const reduces = reason === 'loadData' && order_total_price < unreduced
  checkout.shownTotal = reduces ? unreduced : order_total_price
  if (reduces) {
    checkout.stopCountDown = countDown(unreduced, parseYuan(data.reduce_price), (left) => (checkout.shownTotal = left))
  }
  if (reason === 'loadData' && unreduced > 0) chooseOnline(checkout, data)
}

/**
 * Adds WeChat beside what is already chosen, unless it is not offered, cash on delivery is set or
 * another online method is chosen.
 */
function chooseOnline(checkout: Checkout, data: SubmitPreview) {
  const { chosen } = checkout
  const offered = data.pay_type_list.some((type) => type.payment === WeChat)
  if (!offered || paysOnDelivery(checkout) || onlineCodes.some((code) => chosen.has(code))) return
  checkout.chosen = new Set(chosen).add(WeChat)
}
