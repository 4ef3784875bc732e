import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { computed } from 'vue'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { submitOnce } from '@/domain/checkout/submitOnce'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { useLinePayment } from '@/domain/payment/useLinePayment'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, onLoad, redirectTo, usePage } from '@/platform/pages'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'
import { askPaidAt } from './askPaidAt'

const mall = apiTable.integralmall

/** As `type`: for points alone, or with money on top. */
const FREE = 1
const PAID = 2
const PHONE_BILL = 2

const myCoupons = '/pages/coupon/coupon'

const lostCoupons = createSubmitMemory({
  name: 'coupon',
  ask: () => getData(mall.exchange, 'GET'),
  ordersIn: ({ list }) => list.map(({ user_coupon_id, addtime, name }) => ({ id: user_coupon_id, addtime, text: name })),
})

/** The coupon that the page's link names, and its exchange for points. */
export function useCouponExchange() {
  const { id: coupon_id } = usePage().options
  const reply = createLoader({
    ask: () => getData(mall.coupon_info, 'GET', { coupon_id }),
    read: ({ data }) => data?.coupon && data,
  })
  const coupon = computed(() => reply.record?.coupon)

  onLoad(() => void reply.load())
  usePullToRefresh(reply)

  /** What the page gives way to. However long that takes to open, taps exchange nothing more. */
  let wayOn = ''
  function leadTo(link: string) {
    wayOn = link
    payment.showPopup = false
    void redirectTo(link)
  }

  const payment = useLinePayment({
    endpoint: mall.exchange_coupon,
    method: 'GET',
    askPaid: askPaidAt(mall.coupon_order_is_pay),
    channels: () => reply.record ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    fields: () => ({ id: coupon.value?.id, type: PAID }),
    refused: finish,
    outdated: () => void (payment.showPopup = false),
    paid: { text: '支付成功', modal: '提示', next: () => leadTo(myCoupons) },
    unpaid: { text: '支付失败', modal: '提示' },
  })

  /** Leads to where the coupon can be used, or back to what else there is. */
  async function finish({ code, msg = '', user_coupon_id }: Reply & { user_coupon_id?: Id }) {
    await tell(msg)
    if (Number(coupon.value?.coupon_type_all) !== PHONE_BILL) leadTo('/pages/integral/index/index')
    else if (code === 0) leadTo(buildLink('/pages/telBill/index', { user_coupon_id }))
  }

  const exchange = oneAtATime(async (id: Id, name: string) => {
    const answer = await submitOnce({
      memory: lostCoupons,
      parts: [name],
      wish: { id },
      form: { id, type: FREE },
      send: (form) => getData(mall.exchange_coupon, 'GET', form),
      ordersIn: ({ user_coupon_id }) => [user_coupon_id],
      async exists() {
        await tell('您刚才兑换的优惠券已经到账，无需重复兑换')
        leadTo(myCoupons)
      },
    })
    if (answer) await finish(answer)
  })

  return {
    reply,
    coupon,
    payment,
    play() {
      if (!coupon.value) return
      if (wayOn) leadTo(wayOn)
      else if (Number(coupon.value.price) > 0) payment.showPopup = true
      else void exchange(coupon.value.id, coupon.value.name)
    },
  }
}
