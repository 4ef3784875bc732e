/*
 * Answers with the details of one group-buy order. It starts from the general order record, picks
 * the fields this reply knows, and adds the state of the group, which decides on refunds and on
 * the time shown.
 */
import { GroupStatus, type GroupOrderReply } from '../../../contract/records/groupOrder'
import { awaitsPayment, isPaid, isRevoked, isShipped, offerOf, type Order } from '../../orders/order'
import { flag } from '../../orders/orderFlags'
import { orderRecord } from '../../orders/orderRecord'
import { payChoice } from '../../orders/paying'
import type { UserCall } from '../../serve'
import { groupOf, groupStatus } from '../groups/groups'
import { shopMoment } from '../groups/records'

const [PARCEL, PICKUP] = [1, 2]
const ASKED = 2

/** Orders of group buys have codes of their own. */
export function groupOrder(call: UserCall, order: Order): GroupOrderReply {
  const { world } = call
  // Both flags are left out of the rest and default to 0, so the reply carries a number even where
  // the general record has none.
  const { is_send = 0, is_confirm = 0, ...record } = orderRecord(call, order)
  const { order_id, order_no, addtime, name, mobile, address, shop, goods_list, pay_price, card_type, content, words } = record
  const { goods_total_price = '', express_no = '', colonel = 0, express_price = 0, timeout_time } = record
  const { user_dedu_balance, before_update, money } = record
  const status = groupStatus(world, order)
  // A revoked order that was never paid is cancelled, but not refunded.
  const isRefunded = isRevoked(order) && isPaid(order)
  // payChoice is spread first, so fields named below win over its own. A refund may be asked for
  // once the group is complete and the order no longer awaits payment or has shipped. Without a
  // group, the time shown is that of placing.
  return {
    order: {
      ...payChoice(call, order),
      order_id,
      order_no,
      addtime,
      name,
      mobile,
      address,
      shop,
      goods_list,
      goods_total_price,
      express_no,
      express_price,
      colonel,
      user_dedu_balance,
      before_update,
      money,
      pay_price,
      card_type,
      content,
      words,
      timeout_time,
      status,
      is_send,
      is_confirm,
      is_returnd: flag(isRefunded),
      is_cancel: flag(isRevoked(order)),
      // What a failed group pays back, nobody has asked for.
      apply_delete: order.revocation === 'asked' || (isRefunded && status !== GroupStatus.Failed) ? ASKED : 0,
      offline: order.pickup ? PICKUP : PARCEL,
      is_group: flag(!offerOf(order, 'group')?.isAlone),
    },
    goodsList: {
      order_refund_enable: flag(status === GroupStatus.Complete && (isShipped(order) || !awaitsPayment(order))),
      is_order_refund: goods_list[0]?.is_order_refund ?? 0,
    },
    limit_time_ms: shopMoment(groupOf(world, order.id)?.endsAt ?? order.placedAt),
  }
}
