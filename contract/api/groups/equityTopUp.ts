/*
 * Names the addresses for buying rights, from list to order. orderPreview has null as its data;
 * the fields of TopUpPayment stand beside it.
 */
import type { PayableOrder } from '../../records/payment'
import type { RightsCategory, RightsDetail, TopUpPayment } from '../../records/topUps'
import type { Bases } from '../endpoint'

export const equityTopUp = ({ api }: Bases) => ({
  goodsList: api<RightsCategory[]>('rights/goods-list'),
  goodsDetail: api<RightsDetail>('rights/goods-detail'),
  orderPreview: api<null, TopUpPayment>('order/rights-preview'),
  orderSubmit: api<PayableOrder>('order/rights-submit'),
})
