/*
 * Turns refund previews of two shapes into the card that orders are drawn with. Both go through
 * the same helpers for shop and goods, and differ in the price, the summary and the sum they put
 * in.
 */
import type { AfterSaleGoods, AfterSaleShop, SupplierRefundPreview, RefundedGoods } from '@contract/records/afterSale'
import type { Amount } from '@contract/records/goods'
import type { OrderShop } from '@contract/records/order'
import { formatMoney, formatYuan, multiply, parseYuan } from '@/domain/money'
import type { OrderCardContent, OrderedGoods } from '@/domain/orders/orderCard'
import type { RefundPreview } from './afterSaleKind'

/** Of one piece. */
const goodsPrice = ({ total_price, num }: RefundedGoods) =>
  formatMoney(multiply(parseYuan(total_price), 1 / (Number(num) || 1)))

/**
 * Renames the server's goods fields to those of an ordered item; the caller decides which price is
 * shown.
 */
const drawn = ({ goods_pic, name, attr, num }: AfterSaleGoods, price: Amount): OrderedGoods => ({
  goods_pic,
  goods_name: name,
  attr_list: attr,
  num,
  origin_sum_price: price,
  gift_goods: [],
})

/**
 * Missing shop fields fall back to 0 or empty text. mch is spread last, so its values win over the
 * mch_ ones; undefined adds nothing.
 */
const cardOf = ({ mch_id = 0, mch_name = '', mch_logo = '' }: Partial<AfterSaleShop>, mch?: Partial<OrderShop>) => ({
  shop: { id: mch_id, name: mch_name, logo: mch_logo, ...mch },
  state: '',
  tone: 'over' as const,
})

/**
 * A preview without goods_price gets the price of one piece from its total: 30 yuan for 4 pieces
 * gives 7.5. A missing or zero num divides by 1.
 */
export const refundCard = (preview: RefundPreview): OrderCardContent => ({
  ...cardOf(preview, 'mch' in preview ? preview.mch : undefined),
  goods: [drawn(preview, 'goods_price' in preview ? preview.goods_price : goodsPrice(preview))],
  summary: `共${preview.num}件商品 小计：`,
  sum: `¥${formatYuan(preview.total_price)}`,
})

/**
 * Once goods_list and refund_price are taken out, the rest of the preview supplies the shop.
 */
export const supplierRefundCard = ({ goods_list, refund_price, ...preview }: SupplierRefundPreview): OrderCardContent => ({
  ...cardOf(preview),
  goods: goods_list.map((goods) => drawn(goods, goods.total_price)),
  summary: '退款金额',
  sum: `¥${formatYuan(refund_price)}`,
})

/** Of an after-sale record, which tells no price. */
export const afterSaleAttrs = ({ attr }: AfterSaleGoods) => attr.map(({ attr_name }) => attr_name).join(';')
