import { LOGIN_ENDED } from '@contract/api/endpoint'
import { GOODS_GONE, type CheckoutGroup, type SubmitPreview } from '@contract/records/checkout'
import { PaymentCode, type PayType } from '@contract/records/payment'
import { markCart } from '@/domain/cart/changeCart'
import { backOrHome } from '@/domain/links/backOrHome'
import { isNothing } from '@/domain/loading/found'
import { reads } from '@/domain/loading/reads'
import { parseYuan } from '@/domain/money'
import { readPayTypes } from '@/domain/payment/payTypes'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { sameId } from '@/utils/sameId'
import { tell } from '@/utils/tell'
import type { Checkout, PreviewReason } from './checkout'
import { consumerCards } from './consumerCards'
import type { PreviewAnswer } from './kinds/kind'
import { appliedCoupon, mergeParts } from './mergeParts'
import { paysOnDelivery, updatePrice } from './price'

const PICKUP_ONLY = 2
const { Balance, CashOnDelivery, WeChat } = PaymentCode

const newest = new WeakMap<Checkout, symbol>()

/** Lets the server work out the order as it now stands. Only the answer to the newest question counts. */
export async function getconData(checkout: Checkout, reason: PreviewReason = 'loadData') {
  const question = Symbol()
  newest.set(checkout, question)
  checkout.previewing = true
  if (checkout.data) showLoading({ title: reason === 'coupon' ? '计算中' : '加载中...', mask: true })
  // Another try after a refusal: the page waits as it did at first.
  else checkout.showControl = true
  const reply = await unlessLost(checkout.kind.askPreview(checkout))
  if (newest.get(checkout) !== question) return false
  checkout.previewing = false
  hideLoading()
  // Whatever a price alone was refused for, a whole preview tells.
  checkout.unpriced = reply ? 'loadData' : reason
  const isTaken = reply?.code === 0 && reads(() => takePreview(checkout, reply.read(), reason))
  if (isTaken) checkout.readAgain = reply.pricesDelivery ? reply.read : undefined
  if (!isTaken && reason === 'loadData' && (reply || !checkout.data)) {
    checkout.showControl = false
    checkout.refusal = reply?.msg ?? ''
    if (reply) tellRefusal(checkout, reply)
  }
  // The choice stays, and is priced when its buyer comes back.
  if (reason === 'coupon' && reply?.code === LOGIN_ENDED) clickLogin()
  return isTaken
}

function tellRefusal({ kind, refusal }: Checkout, { code }: PreviewAnswer) {
  if (code === GOODS_GONE) markCart()
  if (kind.isPromotion && code > 0) void leaveRefused(refusal)
  else void showToast({ title: refusal })
}

/** What the promotion does not sell, the buyer cannot mend here. */
async function leaveRefused(content: string) {
  await tell(content)
  backOrHome()
}

/** Another way of delivery, where the last answer tells its prices, too. */
export function priceDelivery(checkout: Checkout) {
  if (!checkout.readAgain) return getconData(checkout, 'coupon')
  takePreview(checkout, checkout.readAgain(), 'coupon')
}

function takePreview(checkout: Checkout, answer: SubmitPreview, reason: PreviewReason) {
  const isFirst = !checkout.data
  const data: SubmitPreview = {
    ...answer,
    pay_type_list: readPayTypes(answer.pay_type_list),
    address: isNothing(answer.address) ? null : answer.address,
  }
  checkout.data = data
  checkout.isVirtual ||= !!Number(data.vr_type)
  checkout.unpriced = undefined
  checkout.showControl = true
  checkout.goods_list = mergeParts(data.mch_list, checkout.goods_list, {
    takesCoupons: !checkout.card_secret && !paysOnDelivery(checkout),
    keepsStore: reason === 'coupon' || !!checkout.kind.isPromotion,
  })
  checkout.settlement = withoutRefusedCoupons(checkout, data.mch_list)
  // A card that another order has used up would be refused at every tap.
  const card = checkout.check_expense_card
  checkout.check_expense_card = card && consumerCards(checkout).usable.find(({ id }) => sameId(id, card.id))
  const patient = isNothing(data.patient) ? undefined : data.patient
  // The buyer may have mended the record of the one that he had chosen.
  const { patient: chosen, isPatientGone } = checkout
  if (chosen ? sameId(chosen.id, patient?.id) : !isPatientGone) checkout.patient = patient
  if (reason === 'loadData' && !checkout.keepsPayType) {
    if (checkout.kind.isPromotion) startWithBalance(checkout, data)
    else resetPayType(checkout, data, isFirst)
  }
  const offered = new Set(data.pay_type_list.map((type) => type.payment))
  checkout.chosen = new Set([...checkout.chosen].filter((code) => offered.has(code)))
  updatePrice(checkout, reason === 'loadData' ? reason : undefined)
  // The only method on offer, and it rules out the coupons that these prices include.
  if (paysOnDelivery(checkout) && checkout.goods_list.some((part) => part.picker_coupon)) void getconData(checkout, 'coupon')
}

/** A coupon that has ended must not be asked for again. */
const withoutRefusedCoupons = ({ settlement }: Checkout, parts: CheckoutGroup[]) =>
  settlement.map((group) => {
    const part = parts.find((other) => sameId(other.mch_id, group.mch_id))
    const { picker_coupon, ...rest } = group
    return !picker_coupon || (part && sameId(appliedCoupon(part)?.id, picker_coupon.id)) ? group : rest
  })

/** Promotions are paid from the balance as far as that goes. */
function startWithBalance(checkout: Checkout, { pay_type_list, user_info }: SubmitPreview) {
  const isTaken = ({ payment, checked }: PayType) =>
    isSet(checked) || (payment === Balance && parseYuan(user_info.money) > 0)
  checkout.payment_type = -1
  checkout.chosen = new Set(pay_type_list.filter(isTaken).map(({ payment }) => payment))
}

/** Whatever stands alone is taken, but for cash on delivery where the buyer comes for his goods. */
function resetPayType(checkout: Checkout, { pay_type_list, mch_list }: SubmitPreview, isFirst: boolean) {
  const codes = pay_type_list.map((type) => type.payment)
  const comesForGoods = isFirst && mch_list.some((part) => Number(part.send_type) === PICKUP_ONLY)
  const only = codes.length === 1 && !(codes[0] === CashOnDelivery && comesForGoods) ? codes[0] : undefined
  const choice = codes.includes(WeChat) ? WeChat : only
  checkout.payment_type = choice ?? -1
  checkout.chosen = new Set(choice === undefined ? [] : [choice])
}
