/*
 * Prices one phone top-up, lets the user pick a coupon and a payment method for it, and hands the
 * order over for payment. The page's link supplies amount, phone and coupon; a preview and the
 * coupon list are loaded side by side, and price, coupon and method are computed from whichever
 * records are there. `payNow` turns these into order fields and a remembered wish for
 * `useTopUpPayment`, whose `paying` and `placed` in turn decide whether a show of the page loads
 * both again.
 */
import type { Id } from '@contract/records/id'
import type { TopUpCoupon } from '@contract/records/topUps'
import { topUpPrice } from '@contract/wire/topUpPrice'
import { computed, reactive } from 'vue'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { createLoader } from '@/domain/loading/loader'
import { formatYuan } from '@/domain/money'
import { onlineTypes } from '@/domain/payment/payTypes'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { buildLink, onLoad, onShow, redirectTo, usePage } from '@/platform/pages'
import { removeStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { sameId } from '@/utils/sameId'
import { noMultipleClicks } from '@/utils/tapGuard'
import { preselectPayType } from './preselectPayType'
import { topUpState } from './topUpState'
import { useTopUpPayment } from './useTopUpPayment'

const telPay = apiTable.telPay

const orderText = (phone: string, amount: string | number) => `${phone} ${formatYuan(amount)}`

const lostTopUps = createSubmitMemory({
  name: 'phone',
  ask: () => getData(telPay.rechargeLog, 'GET', { page: 1, limit: 10 }),
  // `payNow` words its wish with the same `orderText`, so both sides have to change together.
  // Statuses 3 and 4 count as over, an unknown one does not.
  ordersIn: ({ list }) =>
    list.map(({ id, addtime, recharge_phone, total_price, recharge_status }) => ({
      id,
      addtime,
      text: orderText(recharge_phone, total_price),
      isOver: topUpState(recharge_status).tone === 'over',
    })),
})

/** The top-up of the phone that the page's link names. `tellToWait` answers hasty taps. */
export function usePhoneOrder(tellToWait: () => void) {
  const { recharge_id, recharge_phone = '', user_coupon_id } = usePage().options
  const state = reactive({
    /** The code of the method that was tapped. */
    tapped: undefined as number | undefined,
    /** The coupon that was chosen here, in place of the link's. */
    couponId: undefined as Id | undefined,
    showCoupon: false,
  })

  const preview = createLoader({
    ask: () => getData(telPay.rechargePreview, 'GET', { recharge_id, recharge_phone, user_coupon_id }),
    read: ({ data, pay_type_list, alipay_is_zl, wetchat_is_zl }) =>
      data && { item: data, pay_type_list: pay_type_list ?? [], channels: { alipay_is_zl, wetchat_is_zl } },
  })
  const coupons = createLoader({ ask: () => getData(telPay.rechargeCoupon, 'GET', { recharge_id }) })
  const coupon_list = computed(() => coupons.record?.list ?? [])

  // Looked up anew in each list that arrives, so a coupon that is gone or no longer available
  // falls away by itself, and the link's coupon counts again.
  const chosen = computed(() =>
    coupon_list.value.find((coupon) => sameId(coupon.user_coupon_id, state.couponId) && isSet(coupon.is_available)),
  )
  const sub_price = computed(() => chosen.value?.sub_price ?? preview.record?.item.sub_price ?? 0)
  const price = computed(() => preview.record && topUpPrice(preview.record.item, sub_price.value))

  const types = computed(() => preview.record?.pay_type_list ?? [])
  const payment_type = computed(() => {
    // A tapped method counts only while the preview offers it; before a tap nothing equals
    // undefined and the preselected one is used.
    const isOffered = types.value.some(({ payment }) => Number(payment) === state.tapped)
    return isOffered ? state.tapped : preselectPayType(types.value)
  })

  const payment = useTopUpPayment({
    endpoint: telPay.rechargeSubmit,
    memory: lostTopUps,
    // A function, since the preview arrives after this call; until then both flags are taken as 1.
    channels: () => preview.record?.channels ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    leave: redirectTo,
    wheel: true,
    paid: forgetNumber,
  })
  const guard = noMultipleClicks(tellToWait)

  function getconData() {
    void coupons.load()
    void preview.load()
  }

  async function payNow() {
    if (payment_type.value === undefined) {
      guard.rearm()
      return void showToast({ title: '请选择支付方式' })
    }
    if (!preview.record) return
    // The server would refuse a coupon that it has taken nothing off for.
    const coupon = chosen.value?.user_coupon_id ?? (Number(preview.record.item.sub_price) ? user_coupon_id : '')
    // With no coupon chosen here, a previewed `sub_price` of '0.00' becomes 0 and the id is sent
    // empty, while '5.00' keeps the link's coupon.
    const order = { recharge_id, recharge_phone, user_coupon_id: coupon ?? '' }
    // The coupon is left out here but is part of `order`, which `payment.pay` compares with the
    // last one: another coupon asks for a new order, another method alone does not.
    const wanted = { parts: [orderText(recharge_phone, preview.record.item.price)], wish: { recharge_id, recharge_phone } }
    await payment.pay(wanted, order, [payment_type.value])
    // Nothing is placed when the server took no order or refused a known one; prices and coupons
    // are then read again for the next try.
    if (payment.placed) return
    guard.rearm()
    getconData()
  }

  onLoad(() => void clickLogin())
  onShow(() => {
    if (!payment.paying && !payment.placed) getconData()
  })

  return {
    recharge_phone,
    state,
    preview,
    coupons,
    coupon_list,
    sub_price,
    price,
    payTypes: computed(() => onlineTypes(types.value)),
    payment_type,
    payment,
    getconData,
    couponSelect(coupon: TopUpCoupon) {
      if (isSet(coupon.is_available)) Object.assign(state, { couponId: coupon.user_coupon_id, showCoupon: false })
    },
    payNow: () => guard.run(() => void payNow()),
    toLottery() {
      payment.isGetNum = payment.paying = false
      void redirectTo(buildLink('/pages/prizeRound/prizeRound', { id: payment.activity_id }))
    },
    toClose() {
      payment.isGetNum = payment.paying = false
      void payment.toOrders()
    },
  }
}

/** The next top-up begins with the user's own phone. */
const forgetNumber = () => removeStorage('telPhone')
