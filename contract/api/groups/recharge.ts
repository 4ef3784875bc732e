import type { Bases } from '../endpoint'

export const recharge = ({ api }: Bases) => ({
  order_is_pay: api('recharge/order-is-pay'),
  recharge: api('recharge/list'),
  recharge_submit: api('recharge/submit'),
  recharge_index: api('recharge/index'),
})
