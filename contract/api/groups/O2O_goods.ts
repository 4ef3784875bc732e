/*
 * Names the o2o goods endpoint, whose data stays unknown until the caller narrows it.
 */
import type { Bases } from '../endpoint'

export const O2O_goods = ({ api }: Bases) => ({
  goods_detail: api('o2o/default/goods'),
})
