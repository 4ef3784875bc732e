/*
 * Carries out what a user can do with an exchange: pay, cancel, confirm receipt, show a pickup
 * code, change the address or open a related page. Named actions enter through `act`, which
 * remembers the order before its handler runs. The payment's fields, the address change and
 * `settled` read that remembered order later, when their moment comes. Results end in the
 * callbacks that the calling page has passed in.
 */
import type { Id } from '@contract/records/id'
import type { PointsOrder, PointsPayChoice } from '@contract/records/points'
import { ref, shallowReactive, watch } from 'vue'
import { createOrderChanges } from '@/domain/orders/changeOrder'
import type { OrderPicture } from '@/domain/orders/useOrderActions'
import { shopOrders } from '@/domain/orders/orderKind'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { useLinePayment } from '@/domain/payment/useLinePayment'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo, offerToPages } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { askPaidAt } from './askPaidAt'
import type { ExchangeAction } from './exchangeState'
import { listedExchange, lostExchanges } from './lostExchanges'

const mall = apiTable.integralmall

interface ExchangeActionOptions {
  /** How an exchange can be paid, which comes with it. */
  choice: () => PointsPayChoice | undefined
  /** Something has happened to an exchange. */
  reload: () => unknown
  /** An exchange has been cancelled, and is forgotten. */
  cancelled?: () => unknown
}

/** What users do with their exchanges on the page that calls this; `ExchangeWindows` shows what it opens. */
export function useExchangeActions({ choice, reload, cancelled = reload }: ExchangeActionOptions) {
  /** The exchange that is being paid, called off or moved to another address. */
  let acted: PointsOrder | undefined

  // Returns a function, so `acted` is read when the follow-up runs and not while the options are
  // being built, when it is still undefined. The exchange is settled in `lostExchanges` before the
  // page's own follow-up is called.
  const settled = (next: () => unknown) => () => {
    if (acted) lostExchanges.settle(listedExchange(acted))
    return next()
  }

  const payment = useLinePayment({
    endpoint: mall.integral_order_submit,
    method: 'GET',
    askPaid: askPaidAt(mall.order_is_pay),
    // Both flags count as 1 for as long as the page has no record to take them from.
    channels: () => choice() ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    // A function and not a value, since no order has been acted on yet when the payment is set up.
    fields: () => ({ id: acted?.id }),
    outdated: reload,
    paid: { text: '支付成功', next: settled(reload) },
    unpaid: { text: '支付未完成', next: reload },
  })
  const changes = createOrderChanges(shopOrders, { done: reload, refused: reload })

  const state = shallowReactive({
    payment,
    changes,
    choice,
    picture: undefined as OrderPicture | undefined,
    /** The clerk may have handed the goods over meanwhile. */
    closePicture() {
      state.picture = undefined
      reload()
    },
    act(name: ExchangeAction, order: PointsOrder) {
      // Has to come before the handler. `getPay` and `selectAdders` take no order and only open
      // something, so the request that follows finds its order in `acted` alone.
      acted = order
      void handlers[name](order)
    },
  })
  onOtherViewer(() => void (state.picture = undefined))

  /** The address list writes what the user taps there. */
  const address_id = ref<Id | ''>('')
  offerToPages({ address_id })
  // Takes effect on the order last passed to `act`. The list is reloaded whether the shop has
  // accepted the new address or refused it.
  watch(address_id, async (chosen) => {
    if (!chosen) return
    // Emptied at once, so that choosing the same address again is a change and triggers this
    // watcher again. The emptying triggers it as well, and that run ends at the check above.
    address_id.value = ''
    const reply = await answerToTap(getData(mall.integral_up_address, 'GET', { id: acted?.id, address_id: chosen }))
    if (reply) void showToast({ title: reply.code === 0 ? '地址已修改' : (reply.msg ?? '') })
    reload()
  })

  // `act` above looks a handler up only when it is called, so the table may be defined after it.
  // The `Record` type makes a new `ExchangeAction` without a handler a type error.
  const handlers: Record<ExchangeAction, (order: PointsOrder) => unknown> = {
    selectAdders: () => navigateTo('/pages/addressList/addressList?form_page=1'),
    // Brings a follow-up of its own, which settles the exchange and then calls `cancelled`;
    // `notarize` leaves it to the defaults given to `createOrderChanges`.
    cancelOrder: (order) =>
      changes.change('是否取消兑换？', () => getData(mall.integral_revoke, 'GET', { id: order.id }), settled(cancelled)),
    checkAddress: (order) => navigateTo(buildLink('/pages/integral-mall/express/express', { id: order.id })),
    getPay: () => (payment.showPopup = true),
    notarize: (order) =>
      changes.change('是否确认已收到货？', () => getData(mall.integral_confirm, 'GET', { id: order.id })),
    async cancel(order) {
      const reply = await answerToTap(getData(mall.get_qrcode, 'GET', { id: order.id }))
      if (reply?.code === 0) state.picture = { title: '核销二维码', hint: '到店后请向店员出示', url: reply.data.url }
    },
    evaluate: (order) => navigateTo(buildLink('/pages/evaluate/evaluate', { type: 'IN', id: order.id })),
  }

  return state
}

export type ExchangeActions = ReturnType<typeof useExchangeActions>
