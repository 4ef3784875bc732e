/*
 * Previews the exchange of the goods in the page's link, gathers what courier or pickup needs, and
 * submits the order. The shop's preview drives the rest: contact, freight, sum due and ways to pay
 * are computed from it, with the buyer's choices in `state` laid over it. `getOrder` checks that
 * nothing is missing before `place` submits, and the reply leads either to the payment or to the
 * list of exchanges.
 */
import type { ChosenAttr } from '@contract/records/goods'
import type { PickupContact, PickupStore } from '@contract/records/checkout'
import type { Id } from '@contract/records/id'
import { PaymentCode } from '@contract/records/payment'
import type { PointsOrderPreview } from '@contract/records/points'
import { computed, reactive, toRef } from 'vue'
import { submitOnce } from '@/domain/checkout/submitOnce'
import { createLoader } from '@/domain/loading/loader'
import { parseYuan } from '@/domain/money'
import { onlineTypes } from '@/domain/payment/payTypes'
import { baofuKind, channelField, payWays } from '@/domain/payment/payChannels'
import { usePayHandOff } from '@/domain/payment/usePayHandOff'
import { getMap } from '@/domain/places/choosePlace'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import type { ChosenPlace } from '@/platform/location'
import { offerToPages, onShow, redirectTo, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { oneAtATime } from '@/utils/oneAtATime'
import { recordIn } from '@/utils/recordIn'
import { sameId } from '@/utils/sameId'
import { staysFor } from '@/utils/staysFor'
import { tell } from '@/utils/tell'
import { askPaidAt } from './askPaidAt'
import { exchangeText, lostExchanges } from './lostExchanges'

const READING_TIME = 800
const MONEY_DUE = 2
const PICKUP_ONLY = 2
const NONE = -1

/** The exchange of one goods for points, and its payment where money is due as well. */
export function usePointsOrder() {
  // The text from the link goes back to the shop unchanged as `goods_info`; it is read here only
  // for `attr`, which is empty if the text has none.
  const { list = '' } = usePage().options
  const { attr = [] } = recordIn<{ attr: ChosenAttr[] }>(list)
  const state = reactive({
    address_id: '' as Id | '',
    /** 0 by courier, 1 in a store */
    shipping_method_index: 0 as 0 | 1,
    /** What the buyer has typed or chosen of who comes for the goods, and where. */
    typed: {} as PickupContact,
    content: '',
    address_str: undefined as ChosenPlace | undefined,
    store_show: false,
    /** The method's code. */
    payment: undefined as number | undefined,
  })

  const preview = createLoader({
    ask: () => {
      const { longitude, latitude } = state.address_str ?? {}
      // A chosen address takes effect only through this request: `form` submits the address of the
      // reply, not `state.address_id`. While none is chosen the field is undefined instead of an
      // empty string.
      const wish = { goods_info: list, address_id: state.address_id || undefined, longitude, latitude }
      return getData(apiTable.integralmall.integral_order, 'GET', wish)
    },
    onRecord({ pay_type_list }) {
      const { payment } = state
      const offered = onlineTypes(pay_type_list).map((type) => type.payment)
      // A chosen method survives a reload for as long as it is offered. Otherwise WeChat is
      // preselected if it is on offer; if not, the choice becomes undefined and `getOrder` asks
      // for one when money is due.
      if (payment === undefined || !offered.includes(payment)) {
        state.payment = offered.find((code) => code === PaymentCode.WeChat)
      }
    },
  })

  /** The page gives way to the list of exchanges. However long that takes to open, taps exchange nothing more. */
  let isOver = false
  function toExchanges() {
    isOver = true
    void redirectTo('/pages/integral-mall/conversion/conversion')
  }

  const channels = () => preview.record ?? { alipay_is_zl: 1, wetchat_is_zl: 1 }
  const payment = usePayHandOff({
    channels,
    askPaid: askPaidAt(apiTable.integralmall.order_is_pay),
    paid: { text: '支付成功', next: toExchanges },
    unpaid: { text: '支付未完成', next: toExchanges },
  })

  /** The buyer himself, in the store that the shop proposes, unless he has said otherwise. */
  const contact = computed((): PickupContact => {
    // The chosen store is looked up by id in the newest `shop_list`, so one that is no longer
    // listed gives way to the shop's proposal.
    const { address, shop, shop_list = [] } = preview.record ?? {}
    // The typed fields are joined with `??` because a name that the buyer has emptied is an empty
    // string and must stay so: `problem` then asks for it, whereas `||` would bring the address's
    // name back.
    const { typed } = state
    return {
      offline_name: typed.offline_name ?? (address ? address.name : undefined),
      offline_mobile: typed.offline_mobile ?? (address ? address.mobile : undefined),
      shop: shop_list.find(({ id }) => sameId(id, typed.shop?.id)) ?? (shop || undefined),
    }
  })
  const isPickup = computed(() => {
    const sendType = Number(preview.record?.send_type)
    // With 2 it is pickup whatever the index says. With 0 the buyer decides, so index 1 means
    // pickup. Any other value means courier, and so does the NaN that a missing preview gives.
    return sendType === PICKUP_ONLY || (sendType === 0 && state.shipping_method_index === 1)
  })
  const freight = computed(() => (isPickup.value ? 0 : parseYuan(preview.record?.express_price)))
  // The preview's total does not contain the freight: 10 yuan with 5 yuan of freight makes 15 by
  // courier and 10 for pickup.
  const due = computed(() => parseYuan(preview.record?.total_price) + freight.value)

  // Gives the first missing thing as the text to show, or an empty string if the form can go out.
  // Courier needs only an address; pickup needs name, phone and store, and a name of mere spaces
  // counts as missing.
  function problem() {
    const { offline_name, offline_mobile, shop } = contact.value
    if (!isPickup.value) return preview.record?.address ? '' : '请选择收获地址'
    if (!offline_name?.trim()) return '请填写联系人姓名'
    if (!offline_mobile) return '请填写联系人电话'
    return shop ? '' : '请选择门店'
  }

  function form() {
    const { content, payment: code } = state
    const { offline_name: address_name, offline_mobile: address_mobile, shop } = contact.value
    // `offline` counts differently from `shipping_method_index`: pickup is 2 here and 1 there,
    // courier 1 here and 0 there.
    const way = isPickup.value
      ? { offline: 2, shop_id: shop?.id, address_name, address_mobile }
      : { offline: 1, address_id: preview.record?.address ? preview.record.address.id : '' }
    const pay_type = payWays[code ?? NONE]
    // If no way to pay is found, `pay_type` goes out empty. That can happen when no money is due,
    // since `getOrder` then insists on no method.
    const paying = pay_type
      ? { pay_type, ...channelField(pay_type, channels()), is_baofu: baofuKind([code!], channels()) }
      : { pay_type: '' }
    // The preview's own figure goes back as it came, not the parsed `freight`.
    const express_price = isPickup.value ? 0 : preview.record?.express_price
    return { ...way, ...paying, content, goods_info: list, attr, express_price }
  }

  async function place(goods: PointsOrderPreview['goods']) {
    const text = exchangeText(goods)
    // The text made from the goods marks this submission in `lostExchanges`, the memory in which
    // `useExchangeActions` settles an exchange once it is paid or cancelled.
    const reply = await submitOnce({
      memory: lostExchanges,
      parts: [text],
      wish: { text },
      form: form(),
      send: (form) => getData(apiTable.integralmall.integral_submit, 'GET', form),
      ordersIn: ({ order_id }) => [order_id],
      async exists() {
        const content = due.value
          ? '您刚才提交的兑换已经生成，请在兑换列表中查看和支付'
          : '您刚才提交的兑换已经生效，无需重复提交'
        await tell(content, '查看兑换')
        toExchanges()
      },
    })
    if (!reply) return
    if (reply.code !== 0) {
      void showToast({ title: reply.msg ?? '' })
      if (await staysFor(READING_TIME)) toExchanges()
    } else if (Number(reply.type) !== MONEY_DUE) toExchanges()
    else await payment.start({ pay_type: payWays[state.payment ?? NONE] ?? 'WECHAT_PAY', order_id: reply.order_id }, reply)
  }

  onShow(() => {
    // Coming back from paying shows the page again. While a payment runs or `orderPayInfo` is set,
    // an order has already been placed, so no new preview is wanted.
    if (!payment.paying && !payment.orderPayInfo) void preview.load()
  })
  // `toRef` keeps the offered ref tied to `state`: an address written by another page lands there,
  // and the load at the next showing sends it.
  offerToPages({ address_id: toRef(state, 'address_id') })

  return {
    state,
    preview,
    contact,
    isPickup,
    /** Of money, the freight included. */
    due,
    freight,
    payTypes: computed(() => onlineTypes(preview.record?.pay_type_list ?? [])),
    async checkStore() {
      const place = await getMap()
      if (!place) return
      // Stored before the load, because `ask` reads the coordinates from `state`.
      state.address_str = place
      state.store_show = true
      await preview.load()
    },
    storeItemCli(shop: PickupStore) {
      state.typed.shop = shop
      state.store_show = false
    },
    getOrder: oneAtATime(async () => {
      // The order of these checks prevents a second order. An exchange already waiting for payment
      // has its status asked first; then a page that is over or still paying leads to the list.
      // Only after that do the preview and the form matter.
      if (payment.orderPayInfo) return payment.getOrderPayStatus()
      if (isOver || payment.paying) return toExchanges()
      // The page may still show the address and freight from before the buyer's last choice.
      if (preview.loading) return void showToast({ title: '正在计算价格，请稍候' })
      // A tap after a lost preview only loads it again. Submitting takes another tap, once the
      // prices are there to be seen.
      if (preview.problem?.kind === 'lost') return void (await waitVisibly(preview.load()))
      const title = problem() || (due.value && state.payment === undefined ? '请选择支付方式' : '')
      if (title) void showToast({ title, duration: 2000 })
      else if (preview.record) await place(preview.record.goods)
    }),
  }
}
