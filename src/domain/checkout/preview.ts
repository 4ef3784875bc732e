import type { CheckoutGroup, PricedSettlement, SubmitPreview } from '@contract/records/checkout'
import { PaymentCode } from '@contract/records/payment'
import { reads } from '@/domain/loading/reads'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'
import type { Checkout, PreviewReason } from './checkout'
import { appliedCoupon, mergeParts } from './mergeParts'
import { paysOnDelivery, updatePrice } from './price'

const PICKUP_ONLY = 2
const { CashOnDelivery, WeChat } = PaymentCode

const newest = new WeakMap<Checkout, symbol>()

function previewFields(checkout: Checkout) {
  const { settlement, markUpData, address_id, address_str } = checkout
  return {
    mch_list: JSON.stringify(paysOnDelivery(checkout) ? withoutCoupons(settlement) : settlement),
    is_card_5: 1,
    active_markup_list: markUpData,
    address_id: address_id || undefined,
    longitude: address_str?.longitude,
    latitude: address_str?.latitude,
  }
}

const withoutCoupons = (settlement: PricedSettlement[]) =>
  settlement.map((group): PricedSettlement => ({ ...group, picker_coupon: '' }))

/** Lets the server work out the order as it now stands. Only the answer to the newest question counts. */
export async function getconData(checkout: Checkout, reason: PreviewReason = 'loadData') {
  const question = Symbol()
  newest.set(checkout, question)
  checkout.previewing = true
  if (checkout.data) showLoading({ title: reason === 'coupon' ? '计算中' : '加载中...', mask: true })
  // Another try after a refusal: the page waits as it did at first.
  else checkout.showControl = true
  const reply = await unlessLost(getData(apiTable.order.new_submit_preview, 'POST', previewFields(checkout)))
  if (newest.get(checkout) !== question) return false
  checkout.previewing = false
  hideLoading()
  // Whatever a price alone was refused for, a whole preview tells.
  checkout.unpriced = reply ? 'loadData' : reason
  const isTaken = reply?.code === 0 && reads(() => takePreview(checkout, reply.data, reason))
  if (!isTaken && reason === 'loadData' && (reply || !checkout.data)) {
    checkout.showControl = false
    checkout.refusal = reply?.msg ?? ''
    if (reply) void showToast({ title: checkout.refusal })
  }
  return isTaken
}

function takePreview(checkout: Checkout, data: SubmitPreview, reason: PreviewReason) {
  const isFirst = !checkout.data
  checkout.data = data
  checkout.unpriced = undefined
  checkout.showControl = true
  checkout.goods_list = mergeParts(data.mch_list, checkout.goods_list, {
    takesCoupons: !checkout.card_secret && !paysOnDelivery(checkout),
    keepsStore: reason === 'coupon',
  })
  checkout.settlement = withoutRefusedCoupons(checkout, data.mch_list)
  checkout.patient ||= data.patient || undefined
  if (reason === 'loadData' && !checkout.keepsPayType) resetPayType(checkout, data, isFirst)
  const offered = new Set(data.pay_type_list.map((type) => type.payment))
  checkout.chosen = new Set([...checkout.chosen].filter((code) => offered.has(code)))
  updatePrice(checkout, reason === 'loadData' ? reason : undefined)
  // The only method on offer, and it rules out the coupons that these prices include.
  if (paysOnDelivery(checkout) && checkout.goods_list.some((part) => part.picker_coupon)) void getconData(checkout, 'coupon')
}

/** A coupon that has ended must not be asked for again. */
const withoutRefusedCoupons = ({ settlement }: Checkout, parts: CheckoutGroup[]) =>
  settlement.map((group) => {
    const part = parts.find((other) => other.mch_id === group.mch_id)
    const { picker_coupon, ...rest } = group
    return !picker_coupon || (part && appliedCoupon(part)?.id === picker_coupon.id) ? group : rest
  })

/** Whatever stands alone is taken, but for cash on delivery where the buyer comes for his goods. */
function resetPayType(checkout: Checkout, { pay_type_list, mch_list }: SubmitPreview, isFirst: boolean) {
  const codes = pay_type_list.map((type) => type.payment)
  const comesForGoods = isFirst && mch_list.some((part) => Number(part.send_type) === PICKUP_ONLY)
  const only = codes.length === 1 && !(codes[0] === CashOnDelivery && comesForGoods) ? codes[0] : undefined
  const choice = codes.includes(WeChat) ? WeChat : only
  checkout.payment_type = choice ?? -1
  checkout.chosen = new Set(choice === undefined ? [] : [choice])
}
