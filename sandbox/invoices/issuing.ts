import { tell } from '../messages/mailbox'
import { yuan } from '../money'
import { refundsOf } from '../orders/afterSales'
import type { Order } from '../orders/order'
import type { World } from '../world'

/** For what the buyer has paid himself; points and reductions are no money, and need no invoice. */
export function issueInvoice(world: World, order: Order) {
  const { id, userId, invoice, due, balance, giftCard, card } = order
  const amount = due + balance + giftCard + card - refundsOf(world, order)
  if (!invoice || amount <= 0) return
  tell(world, userId, {
    title: '发票已开具',
    content: `您的${invoice.kind}已开具。抬头：${invoice.title}，金额：￥${yuan(amount)}。`,
    pageurl: `/pages/orderDetail/orderDetail?order_id=${id}`,
  })
}
