/*
 * Translates a top-up order into the records that the order pages expect. Such an order has no
 * goods lines, so a single goods entry is made up from its `topUp`. Flags, facts and times come
 * from the same `topUp`, with `topUpState` deciding which of them apply.
 */
import type { OrderGoods, OrderRow, OrderRowGoods } from '../../contract/records/order'
import type { TopUpFacts } from '../../contract/records/topUps'
import { momentOf } from '../days'
import { yuan } from '../money'
import type { Order } from '../orders/order'
import { topUpState, TopUpState, type TopUp } from './topUp'

export const toppedUp = ({ name, picture, attrs, face }: TopUp): OrderRowGoods => ({
  goods_id: 0,
  goods_name: name,
  goods_pic: picture,
  attr_list: attrs.map(({ attr_name }) => ({ attr_name })),
  price: yuan(face),
  num: 1,
  gift_goods: [],
})

/** What tells a top-up from other orders, and lets it be bought again. */
export const topUpFlags = ({ topUp }: Pick<Order, 'topUp'>): Pick<OrderRow, 'is_recharge' | 'is_rights' | 'recharge_id' | 'recharge_phone'> => {
  if (!topUp) return {}
  if (topUp.rights) return { is_rights: 1 }
  return { is_recharge: 1, recharge_id: topUp.rechargeId, recharge_phone: topUp.account }
}

/**
 * Needs an order with a `topUp`; for any other the destructuring throws. The detail id is derived
 * from the order id, so order 4951 gives 495100.
 */
export const topUpGoods = ({ id, topUp }: Order): OrderGoods => {
  const { name, picture, attrs, face } = topUp!
  return {
    goods_id: 0,
    name,
    goods_pic: picture,
    goods_url: '',
    attr: attrs,
    num: 1,
    total_price: yuan(face),
    order_detail_id: id * 100,
    order_refund_enable: 0,
    is_order_refund: 0,
  }
}

/**
 * A missing time, and 0 as well, becomes an empty string.
 */
const momentIf = (time: number | undefined) => (time ? momentOf(time) : '')

export function topUpFacts(order: Order): Partial<TopUpFacts> {
  const { topUp, paidAt } = order
  if (!topUp) return {}
  const { account, face, answeredAt, reason = '', rights } = topUp
  const state = topUpState(order)
  // The flags are spread first and `recharge_phone` is set again below them, so a rights order
  // carries its account too, although `topUpFlags` gives it only `is_rights`.
  return {
    ...topUpFlags(order),
    total_price: yuan(face),
    recharge_phone: account,
    recharge_number: account,
    recharge_status: state,
    recharge_time: momentIf(answeredAt),
    recharge_reason: reason,
    pay_time: momentIf(paidAt),
    refund_time: state === TopUpState.Failed ? momentIf(answeredAt) : '',
    remark: state === TopUpState.Closed ? '订单已取消或超时未支付' : reason,
    classify_id: rights?.classify_id ?? 0,
    rights_id: rights?.rights_id ?? 0,
  }
}
