import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { OrderRow } from '@contract/records/order'
import { shallowReactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { confirm } from '@/utils/confirm'
import type { OrderKind } from './orderKind'
import { isFromSupplier, supplierRefundLink } from './orderLink'

const READING_TIME = 800

interface OrderChanges {
  /** The order has changed. Resolves once the page shows it. */
  done: () => unknown
  /** The server's reason has been read, or its answer got lost; what the page shows may be out of date. */
  refused?: () => void
}

/** What a user does to an existing order, one thing at a time. Each asks first. */
export function createOrderChanges({ endpoints }: Pick<OrderKind, 'endpoints'>, { done, refused }: OrderChanges) {
  const state = shallowReactive({ disabledFlag: false })

  async function change(question: string, send: () => Promise<Reply>, next = done) {
    if (state.disabledFlag) return
    state.disabledFlag = true
    await confirmAndSend(question, send, next)
    state.disabledFlag = false
  }

  async function confirmAndSend(question: string, send: () => Promise<Reply>, next: () => unknown) {
    if (!(await confirm('提示', question, undefined, undefined, { cancelText: '否', confirmText: '是' }))) return
    const reply = await answerToTap(send())
    if (!reply) return refused?.()
    if (reply.code === 0) return void waitVisibly(Promise.resolve(next()))
    await showToast({ title: reply.msg ?? '' })
    if (!refused) return
    await new Promise((resolve) => setTimeout(resolve, READING_TIME))
    refused()
  }

  const revoke = (order_id: Id) => () => getData(endpoints.revoke, 'GET', { order_id })

  return Object.assign(state, {
    change,
    revokeOrder: (order_id: Id) => change('是否取消该订单？', revoke(order_id)),
    /** A supplier's order is refunded on a page of its own, which goes back `back_num` pages when done. */
    refundOrder(order: Pick<OrderRow, 'order_id' | 'type'>, back_num?: number) {
      if (isFromSupplier(order)) return navigateTo(supplierRefundLink(order, back_num))
      return change('是否退款该订单？', revoke(order.order_id))
    },
    cancelRefundOrder: (order_id: Id) =>
      change('是否取消退款该订单？', () => getData(endpoints.revoke_price, 'GET', { order_id })),
    orderConfirm: ({ order_id, order_type }: Pick<OrderRow, 'order_id' | 'order_type'>) =>
      change('是否确认已收到货？', () => getData(endpoints.confirm, 'GET', { order_id, order_type })),
    withdraw: (order_refund_id: Id) =>
      change('是否撤回申请？', () =>
        getData(apiTable.order.revoke_refund, 'GET', { order_type: 'SHOP', order_refund_id }),
      ),
  })
}
