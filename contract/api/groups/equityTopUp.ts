import type { Bases } from '../endpoint'

export const equityTopUp = ({ api }: Bases) => ({
  goodsList: api('rights/goods-list'),
  goodsDetail: api('rights/goods-detail'),
  orderPreview: api('order/rights-preview'),
  orderSubmit: api('order/rights-submit'),
})
