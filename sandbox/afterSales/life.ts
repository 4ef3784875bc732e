import { AfterSaleStatus, AfterSaleType } from '../../contract/records/afterSale'
import { withdrawCoupon } from '../coupons/spending'
import type { Fields } from '../fields'
import { points } from '../funds/accounts'
import { yuan } from '../money'
import { afterSales, isReturned, refundsOf, type AfterSale, type SentParcel } from '../orders/afterSales'
import { confirm, deduct } from '../orders/life'
import { isConfirmed, type Order } from '../orders/order'
import { draw } from '../pricing/shares'
import { refuse, whole, type UserCall } from '../serve'
import type { World } from '../world'
import { couriers } from './data'
import { worthOf, type BoughtLine } from './lines'

const MOST_PHOTOS = 5

/** Only what was uploaded here is shown to the staff. */
export function photosIn(body: Fields) {
  const photos = body.json<unknown[]>('pic_list', []).map(String)
  return photos.length <= MOST_PHOTOS && photos.every((photo) => /^\/uploads\/[\w.]+$/.test(photo))
    ? photos
    : refuse('凭证图片无效，请重新上传')
}

type Request = Pick<AfterSale, 'refund_type' | 'amount' | 'reason' | 'photos'>

export function askForAfterSale(world: World, bought: BoughtLine, request: Request) {
  const worth = worthOf(bought)
  if (!request.reason) refuse('请输入申请原因')
  // A coupon may have paid all of it.
  if (request.amount < Math.min(worth, 1)) refuse('请输入正确的退款金额')
  if (request.amount > worth) refuse(`退款金额不能超过¥${yuan(worth)}`)
  const open = { refund_status: AfterSaleStatus.Open, is_agree: 0, is_user_send: 0 }
  afterSales(world).unshift({ id: world.nextId(), ...bought, ...request, ...open, askedAt: world.now() })
}

/** What the buyer is told. */
export const accepted = () => whole({ code: 0, msg: '申请成功，请等待审核', data: null })

const isOpen = ({ refund_status }: AfterSale) => refund_status === AfterSaleStatus.Open

export const awaitsAnswer = (one: AfterSale) => isOpen(one) && !one.is_agree

/** The answer to the first time may have been lost. */
export const isAskedAgain = (
  { world, user }: UserCall,
  { refund_type, reason }: Pick<Request, 'refund_type' | 'reason'>,
  isMeant: (one: AfterSale) => boolean,
) =>
  afterSales(world).some(
    (one) =>
      one.order.userId === user.id &&
      isMeant(one) &&
      one.refund_type === refund_type &&
      one.reason === reason &&
      awaitsAnswer(one),
  )

const awaitsParcel = (one: AfterSale) => isOpen(one) && !!one.is_agree && !one.is_user_send
export const isOnItsWayBack = (one: AfterSale) => isOpen(one) && !!one.is_user_send

export function answerAfterSale(world: World, one: AfterSale, refusal?: string) {
  if (!awaitsAnswer(one)) refuse('该售后申请已处理')
  if (refusal) Object.assign(one, { refund_status: AfterSaleStatus.Refused, refusal })
  else Object.assign(one, { is_agree: 1, agreedAt: world.now() })
}

/** What somebody has written down about a parcel. */
export function checkedParcel(parcel: SentParcel): SentParcel {
  if (!couriers.includes(parcel.express)) refuse('请选择快递公司')
  return /^[\w-]{6,32}$/.test(parcel.no) ? parcel : refuse('请填写正确的快递单号')
}

export function sendBack(one: AfterSale, back: SentParcel) {
  if (!awaitsParcel(one)) refuse('该售后申请当前无需寄回商品')
  Object.assign(one, { is_user_send: 1, back: checkedParcel(back) })
}

/** Money goes back where it came from, first to the payment app. */
function refund(world: World, { order, amount }: AfterSale) {
  const { userId, cardId, due, balance, giftCard, card, points } = order
  const sources = [due, balance, giftCard, card, points]
  const before = refundsOf(world, order)
  const given = draw(before, sources)
  const [, ...parts] = draw(before + amount, sources).map((sum, i) => sum - given[i])
  const [toBalance, toGiftCard, toCard, toPoints] = parts
  const back = { balance: toBalance, giftCard: toGiftCard, card: toCard, points: toPoints, instantReduction: 0 }
  deduct(world, { userId, cardId, ...back }, -1)
}

/** What a purchase has earned goes with it, as far as it is still there. */
function takeBackPoints(world: World, { order, line }: AfterSale) {
  if (!isConfirmed(order)) return
  const { userId } = order
  points.book(world, userId, -Math.min(line.points, points.balance(world, userId)), '退货扣回积分')
}

/** So does the coupon that came with the payment, once no goods are left that bring one. */
function takeBackCoupon(world: World, { userId, lines, topUpCoupon }: Order) {
  const isKept = lines.some((line) => line.goods.topUpCoupon && !isReturned(world, line))
  if (topUpCoupon && !isKept) withdrawCoupon(world, userId, topUpCoupon.user_coupon_id)
}

/** Of an order that was returned in full nothing is left to be received or reviewed. */
function completeReturned(world: World, order: Order) {
  if (!order.lines.every((line) => isReturned(world, line))) return
  if (!isConfirmed(order)) confirm(world, order)
  order.reviewedAt ??= world.now()
}

/** The goods are back in the warehouse. */
export function settleAfterSale(world: World, one: AfterSale) {
  if (!isOnItsWayBack(one)) refuse('退回的商品尚未寄出')
  if (one.refund_type === AfterSaleType.Exchange) {
    const exchange = { express: couriers[0], no: `JH${String(one.id).padStart(10, '0')}` }
    Object.assign(one, { refund_status: AfterSaleStatus.ExchangeSent, exchange })
  } else {
    refund(world, one)
    takeBackPoints(world, one)
    Object.assign(one, { refund_status: AfterSaleStatus.Agreed, settledAt: world.now() })
    takeBackCoupon(world, one.order)
    completeReturned(world, one.order)
  }
}
