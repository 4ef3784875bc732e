/*
 * Sets how top-up orders behave and lets the desk play the operator who answers them. Each act
 * first passes through `running`, then either completes the order in one go or records a reason
 * and calls it off. The acts are offered only while an order is running.
 */
import { act } from '../levers'
import { orderBook } from '../orders/book'
import type { OrderRules } from '../orders/kinds'
import { callOff } from '../orders/life'
import type { Order } from '../orders/order'
import { refuse } from '../serve'
import type { World } from '../world'
import { TopUpState, topUpState, type TopUp } from './topUp'

/**
 * Thirty minutes in milliseconds.
 */
const PAY_TIME = 30 * 60_000

/**
 * The one gate before a change: an unknown id, an order without `topUp` or one in another state is
 * refused. An id that is no number becomes NaN and finds nothing.
 */
function running(world: World, id: string): Order & { topUp: TopUp } {
  const order = orderBook(world).get(Number(id))
  if (!order?.topUp || topUpState(order) !== TopUpState.Running) refuse('该订单没有处理中的充值')
  return order as Order & { topUp: TopUp }
}

/** A code to be typed in elsewhere. */
const newCode = () => crypto.randomUUID().slice(0, 18).toUpperCase()

/** Nobody has to confirm or to review what has arrived. */
function finish(world: World, id: string) {
  const order = running(world, id)
  const now = world.now()
  // Only an empty account, as a code has, is filled, with the first 18 characters of a UUID:
  // groups of 8, 4 and 4 with two hyphens. A phone number or account name stays.
  order.topUp.account ||= newCode()
  order.topUp.answeredAt = now
  Object.assign(order, { shippedAt: now, confirmedAt: now, reviewedAt: now })
}

function fail(world: World, id: string, reason: string) {
  const order = running(world, id)
  Object.assign(order.topUp, { answeredAt: world.now(), reason })
  callOff(world, order)
}

const UNKNOWN = '充值账号不存在或已停用，请核对后重新下单'
const MAINTENANCE = '对方系统维护中，请稍后再试'

/** How whoever runs the phone network or the membership answers. */
export const operatorActs = [
  act('finish-top-up', '充值成功', (world, { order_id }) => finish(world, order_id)),
  act('fail-top-up', '充值失败', (world, { order_id, reason }) => fail(world, order_id, reason || UNKNOWN)),
  act('postpone-top-up', '系统维护', (world, { order_id }) => fail(world, order_id, MAINTENANCE)),
]

export const topUpRules: OrderRules = {
  payTime: PAY_TIME,
  deskActs: (_, order) => (topUpState(order) === TopUpState.Running ? operatorActs : []),
  mayShip: () => '充值订单无需发货',
  mayRevoke: () => '充值类商品付款成功后不支持退改',
}
