/*
 * Translates an order's times, amounts and revocation state into the numeric flags and the status
 * text of the contract. `orderFacts` joins the flags for progress and payment with the plain
 * facts, while `stateText` needs the world as well, because a group's state depends on more than
 * the order. Everything is worked out anew from the order at the moment of asking, and nothing is
 * changed.
 */
import { GroupStatus } from '../../contract/records/groupOrder'
import type { OrderFlags } from '../../contract/records/order'
import { PaymentCode } from '../../contract/records/payment'
import { momentOf } from '../days'
import { yuan } from '../money'
import { groupStatus } from '../promotions/groups/groups'
import { topUpStateText } from '../topUps/topUp'
import type { World } from '../world'
import { awaitsPayment, isConfirmed, isPaid, isPrescribed, isReviewed, isRevoked, isShipped, type Order } from './order'

const [BARGAIN, SUPPLIER_ORDER] = [2, 3]
/** Of `card_type`. */
const EXCHANGED = 2
/** Of `pay_type`. */
const WON = -1
const { CashOnDelivery, Balance, GiftCard, WeChat } = PaymentCode

export const flag = (isSet: boolean) => (isSet ? 1 : 0)

/** The amount paid holds the gift card's share, and the balance only where nothing came from outside. */
function payment({ paysAtDoor, due, balance, giftCard, pickUpCard, isPrize }: Order) {
  const amounts = (pay_type: number, paid: number, fromBalance = 0, fromCard = 0) => ({
    pay_type,
    card_type: pickUpCard ? EXCHANGED : flag(giftCard > 0),
    pay_price: yuan(paid),
    user_dedu_balance: yuan(fromBalance),
    user_dedu_present_card: yuan(fromCard),
  })
  // The first case that fits decides, so a prize comes before all amounts. `due` keeps its value
  // after payment, which is why an order paid through an app still lands in its case later.
  if (isPrize) return amounts(WON, 0)
  if (paysAtDoor) return amounts(CashOnDelivery, due)
  // With 3000 due, 2000 from a gift card and 1000 from the balance, the amount paid is 5000 fen;
  // the 1000 appear only as a deduction.
  if (due) return amounts(WeChat, due + giftCard, balance, giftCard)
  // With nothing due, the same 2000 and 1000 make 3000 paid, and the balance is not listed again
  // as a deduction.
  if (balance) return amounts(Balance, balance + giftCard, 0, giftCard)
  return giftCard ? amounts(GiftCard, giftCard) : amounts(WeChat, 0)
}

function progress(order: Order, now: number): Omit<OrderFlags, 'pay_type'> {
  const { revocation } = order
  // An unpaid order that was called off has both `is_cancel` and `is_revoke` at 1, a refunded one
  // only `is_revoke`. A refusal sets `is_revoke` to 2 and lets `apply_delete` fall back to 0.
  return {
    is_pay: flag(isPaid(order)),
    is_open_pay: flag(isPrescribed(order, now)),
    is_send: flag(isShipped(order)),
    is_confirm: flag(isConfirmed(order)),
    is_comment: flag(isReviewed(order)),
    is_cancel: flag(isRevoked(order) && !isPaid(order)),
    apply_delete: flag(revocation === 'asked' || revocation === 'granted'),
    is_revoke: revocation === 'refused' ? 2 : flag(isRevoked(order)),
    is_offline: flag(!!order.pickup),
    order_type: flag(!!order.isPrize),
  }
}

/** What a supplier sells in a promotion is the promotion's own. */
function typeOf({ kind, seller }: Order) {
  if (kind === 'bargain') return BARGAIN
  return kind === 'shop' && seller === 'alibaba' ? SUPPLIER_ORDER : 0
}

/** What lists and the order's own page both tell. */
export const orderFacts = (order: Order, now: number) => ({
  ...progress(order, now),
  ...payment(order),
  order_id: order.id,
  order_no: order.no,
  addtime: momentOf(order.placedAt),
  type: typeOf(order),
  express_price: yuan(order.freight),
})

export function stateText(world: World, order: Order) {
  // The order of the tests matters: an open refund request hides the shipping state, and a forming
  // group is only named once its order no longer awaits payment.
  if (order.topUp) return topUpStateText(order)
  if (isRevoked(order)) return isPaid(order) ? '退款成功' : '已取消'
  if (order.revocation === 'asked') return '退款申请中'
  if (awaitsPayment(order)) return isPrescribed(order, world.now()) ? '待付款' : '医生开方中'
  if (order.kind === 'group' && groupStatus(world, order) === GroupStatus.Forming) return '拼团中'
  if (!isShipped(order)) return order.pickup ? '待自提' : '待发货'
  return isConfirmed(order) ? '已收货' : '待收货'
}
