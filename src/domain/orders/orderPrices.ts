/*
 * Turns an order record into the texts that explain its payment: the price breakdown, the gift
 * card's share, the way of paying and the card used. The functions are independent of each other
 * and keep no state. Flags and codes pass through `isSet` or `Number` before they are compared,
 * and a fact that does not apply yields a dropped row or an empty text.
 */
import type { OrderGoods, OrderRecord } from '@contract/records/order'
import type { Amount } from '@contract/records/goods'
import { PaymentCode } from '@contract/records/payment'
import { formatMoney, parseYuan, sumYuan } from '@/domain/money'
import { isSet } from '@/utils/flags'

/**
 * The line totals already have the reduction taken off, so it is added back: lines worth ￥90 after
 * a cut of ￥10 give a full price of ￥100.
 */
function goodsTotals(goods: Pick<OrderGoods, 'total_price' | 'full_cut_price'>[]) {
  const reduction = sumYuan(goods.map((line) => line.full_cut_price))
  return { fullprice: sumYuan(goods.map((line) => line.total_price)) + reduction, reduction }
}

interface PriceRow {
  label: string
  text: string
}

const isPositive = (amount: Amount | undefined) => parseYuan(amount) > 0

const givenBy = ({ plant_activity }: Pick<OrderRecord, 'plant_activity'>) => plant_activity || '大转盘抽奖'

/** The breakdown from the goods' total down to what was paid. */
export function priceRows(order: OrderRecord): PriceRow[] {
  const { fullprice, reduction } = goodsTotals(order.goods_list)
  const byActivity = isSet(order.is_activity_deduction)
  const { forehead } = order.integral ?? {}
  // Each entry is condition, label and text, in display order. A falsy condition (0, NaN, empty or
  // undefined) drops the row, so a text built from a missing field never shows. An activity
  // deduction replaces the rows for points and full-cut reduction. A discount of 9.5 shows as
  // 9.5折, while 10 or 0 shows nothing.
  const rows: [unknown, string, string][] = [
    [true, '商品总价', `￥${order.goods_total_price ?? formatMoney(fullprice)}`],
    [order.goods_total_price === undefined, '活动减免', `-￥${byActivity ? order.activity_deduction : 0}`],
    [Number(order.user_coupon_id), '优惠券优惠', `-￥${order.coupon_sub_price}`],
    [isPositive(forehead) && !byActivity, '积分抵扣', `-￥${forehead}`],
    [Number(order.consumer_id) && isPositive(order.consumer_price), '消费卡抵扣', `-￥${order.consumer_price}`],
    [isPositive(order.user_dedu_balance), '余额抵扣', `-￥${order.user_dedu_balance}`],
    [Number(order.discount) && Number(order.discount) < 10, '会员折扣', `${order.discount}折`],
    [reduction && !byActivity, '满减', `-￥${formatMoney(reduction)}`],
    [isSet(order.order_type), givenBy(order), `-￥${formatMoney(fullprice)}`],
    [order.before_update, order.before_update ?? '', `￥${order.money}`],
    [isPositive(order.colonel), '团长优惠', `￥${order.colonel}`],
    [isPositive(order.express_price), '运费', `+￥${order.express_price}`],
    [order.content, '买家留言', order.content ?? ''],
    [order.words, '商家留言', order.words ?? ''],
    [true, '实付款', `￥${order.pay_price}`],
  ]
  return rows.filter(([shown]) => shown).map(([, label, text]) => ({ label, text }))
}

type PaidOrder = Pick<OrderRecord, 'card_type' | 'pay_type' | 'pay_price' | 'user_dedu_present_card'>

/** The gift card's share of the payment; empty for orders that used none. */
export function giftCardShare({ card_type, pay_type, pay_price, user_dedu_present_card }: PaidOrder) {
  if (![1, 3].includes(Number(card_type))) return ''
  // With the gift card as payment method and no separate share recorded, the card covered the
  // whole `pay_price`; otherwise the recorded share is shown.
  const paidAll = Number(pay_type) === PaymentCode.GiftCard && !parseYuan(user_dedu_present_card)
  return `( 含礼品卡余额支付￥${paidAll ? pay_price : user_dedu_present_card} )`
}

const payWays: Record<number, string> = { 1: '在线支付', 4: '在线支付', 2: '货到付款', 3: '余额支付' }
const WON = -1

/** Empty for ways that are told elsewhere. */
export const payWayText = (order: Pick<OrderRecord, 'pay_type' | 'plant_activity'>) =>
  Number(order.pay_type) === WON ? givenBy(order) : (payWays[Number(order.pay_type)] ?? '')

/** Without a text for orders that no card has paid. */
export function cardFact({ card_type, pay_price }: Pick<OrderRecord, 'card_type' | 'pay_price'>) {
  // Kind 1 returns at once, kind 2 gives the plain exchange text, and kind 3 appends the amount,
  // so a `pay_price` of 12 ends in ￥12. Other kinds keep the label with an empty text.
  const kind = Number(card_type)
  if (kind === 1) return { label: '霁禾卡：', text: '礼品卡余额支付' }
  const share = kind === 3 ? ` ( 含礼品卡余额支付￥${pay_price} )` : ''
  return { label: '霁禾卡:', text: kind === 2 || kind === 3 ? `提货卡兑换${share}` : '' }
}
