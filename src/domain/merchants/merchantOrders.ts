/*
 * Turns what the server tells of a shop's orders into the cards, links, buttons and goods lines of
 * the merchant's pages. A row may be an order or an after-sale record, so card, link and buttons
 * each ask isAfterSaleRow first. The links carry the options that useMerchantOrder and useShipment
 * read.
 */
import type { MchOrderLine, MchOrderRow } from '@contract/records/merchantTrade'
import type { ActionButton } from '@/domain/orders/actionButtons'
import { isAfterSaleRow } from '@/domain/orders/allowedActions'
import { afterSaleCard, orderCard, type OrderCardContent, type OrderedGoods } from '@/domain/orders/orderCard'
import { shopOrders } from '@/domain/orders/orderKind'
import { awaitsPayment } from '@/domain/orders/orderState'
import { apiTable } from '@/domain/server/apiTable'
import { buildLink } from '@/platform/pages'
import { isSet } from '@/utils/flags'

/** What customers have ordered of the user's own shop, in the tabs that they know themselves. */
export const merchantOrders = { endpoints: { list: apiTable.shop.order }, tabs: shopOrders.tabs }

/** The buyer stands where he himself sees the shop. */
export const merchantCard = (order: MchOrderRow): OrderCardContent => ({
  ...(isAfterSaleRow(order) ? { ...afterSaleCard(order), state: order.refund_text ?? '' } : orderCard(order)),
  shop: order.buyer,
})

const DETAIL = '/pages/mch/detail/detail'
const SHIPMENT = '/pages/mch/shipments/shipments'

/** What an order waits for comes first. */
export function merchantLink(order: MchOrderRow) {
  const { order_id, order_refund_id } = order
  // A record goes by its own id alone, and that id makes useMerchantOrder ask for the refund
  // instead of the order.
  if (isAfterSaleRow(order)) return buildLink(DETAIL, { order_refund_id })
  return buildLink(isSet(order.can_send) ? SHIPMENT : DETAIL, { order_id })
}

/**
 * With pricing among the options, useMerchantOrder starts with the price panel open.
 */
export const priceLink = ({ order_id }: MchOrderRow) => buildLink(DETAIL, { order_id, pricing: 1 })

export function merchantActions(order: MchOrderRow): ActionButton<'price' | 'send'>[] {
  if (isAfterSaleRow(order)) return []
  if (isSet(order.can_send)) return [{ name: 'send', label: '发货', isMain: true }]
  // Orders ready to be sent have left above, so a new price is offered just for those unpaid and
  // not cancelled.
  return awaitsPayment(order) && !isSet(order.is_cancel) ? [{ name: 'price', label: '改价' }] : []
}

export const soldGoods = ({ cover_pic, name, attr, total_price, num }: MchOrderLine): OrderedGoods => ({
  goods_pic: cover_pic,
  goods_name: name,
  attr_list: attr,
  origin_sum_price: total_price,
  num,
  gift_goods: [],
  is_markup: 0,
})

/**
 * A status of 2 or '2' finds 已同意换货, while an undefined one becomes NaN, finds nothing and ends as
 * an empty text.
 */
const refundTexts: Record<number, string> = { 0: '待商家处理', 1: '同意并已退款', 2: '已同意换货', 3: '已拒绝退换货' }

/** Empty for goods that nobody wants to give back. */
export const lineRefundText = ({ refund_status }: MchOrderLine) => refundTexts[Number(refund_status)] ?? ''
