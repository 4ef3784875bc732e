/*
 * Names two o2o order addresses; `detail` leads to submit-preview, not to a stored order.
 */
import type { Bases } from '../endpoint'

export const O2O_order = ({ api }: Bases) => ({
  detail: api('o2o/order/submit-preview'),
  order_submit: api('o2o/order/submit'),
})
