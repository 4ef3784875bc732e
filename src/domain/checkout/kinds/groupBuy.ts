/*
 * Describes how a group purchase is previewed, submitted and paid. Preview and form are built on
 * the helpers shared with flash sales, and `checkout.purchase` decides the rest: its `type` and
 * `parent_id` go along with the order, and its `type` picks the page after payment. A refused
 * order is not sent again from the same page.
 */
import { parseYuan } from '@/domain/money'
import { payDataFields } from '@/domain/payment/payHandOff'
import { promotionLink } from '@/domain/promotions/kinds'
import { referrer } from '@/domain/promotions/linkedGoods'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateTo, redirectTo } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import type { CheckoutKind } from './kind'
import type { PromotionPricing } from './promotionPreview'
import { askPromotion, promotionRequest } from './promotionRequest'

const ORDERS = promotionLink('pt', 'order')

const pricing: PromotionPricing = {
  // The line's own `level_price` counts once and is not multiplied by `num`: 12.50 adds 12.50 for
  // two pieces, too.
  lineTotal: ({ level_price }) => parseYuan(level_price),
  memberPrice: ({ is_level, level_price = '' }) =>
    isSet(is_level) ? { origin_sum_price: level_price, price_name: '会员价：' } : undefined,
}

/** One purchase alone, as the first of a new group, or as a member of one. */
export const groupCheckout: CheckoutKind = {
  name: 'group',
  isPromotion: true,
  submitsOnce: true,
  askPreview: (checkout) => askPromotion(checkout, apiTable.group.submit_preview, pricing),
  submit: (checkout) => ({
    endpoint: apiTable.group.submit,
    form: {
      ...promotionRequest(checkout),
      type: checkout.purchase?.type,
      parent_id: checkout.purchase?.parent_id,
      is_combine: 1,
    },
  }),
  orders: { page: ORDERS, list: apiTable.group.list },
  payment: {
    endpoints: apiTable.group,
    // Asks with the usual fields plus the referrer, which the group's endpoint gets as
    // `parent_user_id`.
    askPayData: (order, channels) =>
      getData(apiTable.group.pay_data, 'GET', { ...payDataFields(order, channels), parent_user_id: referrer() }),
    acceptedCodes: ['0'],
    event: { type: 3, title: '拼团活动', goods_type: 3, order_type: 3 },
    refused: () => void navigateTo(ORDERS),
  },
  // A purchase alone has no group to show and ends at the order list. The others lead to the page
  // of the group, found by the order's id.
  paid: ({ order_id }, { purchase }) =>
    redirectTo(purchase?.type === 'ONLY_BUY' ? ORDERS : promotionLink('pt', 'group', { oid: order_id })),
}
