import { promotionKinds, promotionLink } from '@/domain/promotions/kinds'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { redirectTo } from '@/platform/pages'
import { orderSubmitRequest } from '../submitRequest'
import type { CheckoutKind } from './kind'
import { previewFields } from './previewFields'

const ORDERS = promotionLink('bargain', 'order')

/** A bargain at the price that its friends have reached. The server speaks of it as the shop does of its goods. */
export const bargainCheckout: CheckoutKind = {
  name: 'bargain',
  isPromotion: true,
  async askPreview(checkout) {
    const reply = await getData(apiTable.bargain.new_submit_preview, 'POST', previewFields(checkout))
    return { ...reply, read: () => reply.data }
  },
  submit: (checkout) => ({ endpoint: apiTable.bargain.new_submit, form: orderSubmitRequest(checkout) }),
  orders: { page: ORDERS, list: apiTable.bargain.order_list },
  payment: {
    endpoints: apiTable.bargain,
    event: { type: 3, title: '砍价首页', goods_type: promotionKinds.bargain.goodsType },
  },
  paid: () => redirectTo(ORDERS),
}
