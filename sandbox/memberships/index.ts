/*
 * Lists the membership levels and sells them. A purchase opens a direct order that carries
 * `deliver`, the one place here that raises the level; it is then paid from the balance at once,
 * or through payment data returned to the app. Levels, prices and benefits are matched by index,
 * so their tables have to stay in step.
 */
import type { Membership } from '../../contract/records/membership'
import { api } from '../api'
import { payAloneTypes } from '../checkout/payTypes'
import type { Domain } from '../domain'
import { money } from '../funds/accounts'
import { yuan } from '../money'
import { payBill } from '../payments/bills'
import { payChannels } from '../payments/channels'
import { openDirectOrder } from '../payments/directOrders'
import { payData } from '../payments/payData'
import { plainIcon } from '../pictures/icons'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { levelBadge } from '../userCentre/pictures'
import { levels, membership } from '../users/levels'
import { benefits, prices } from './data'

/**
 * `own` is the level the user has now, and only levels above it carry a price. Benefits grow by
 * one with each level: level 1 shows the first three, level 3 all five.
 */
function membershipRecord(level: number, own: number): Membership {
  const { name, rate } = levels[level]
  return {
    id: level,
    name,
    buy_prompt: level === own ? '您正在享受这项会员权益' : `会员商品全场${rate}折`,
    image: levelBadge(level),
    synopsis: [{ pic: plainIcon('store', 'amber'), title: `会员价${rate}折` }, ...benefits.slice(0, level + 2)],
    price: level > own ? yuan(prices[level]) : '',
  }
}

function buy({ world, user, body }: UserCall) {
  const level = body.number('id')
  const mine = membership(world, user.id)
  const price = prices[level]
  // Level 0 costs nothing and an unknown level has no price, so both stop here.
  if (!price) refuse('没有找到这项会员')
  // A function and not a value, because the level may have risen by the time the order is paid.
  const isOpen = () => mine.level < level
  if (!isOpen()) refuse(`您已是${levels[mine.level].name}，无需重复购买`)
  const subject = `PLUS${levels[level].name}`
  const deliver = () => void (mine.level = level)
  const order = openDirectOrder(world, user.id, { wish: `membership ${level}`, subject, amount: price, isOpen, deliver })
  if (body.text('pay_type') !== 'BALANCE_PAY') {
    return whole({ code: 0, msg: '', ...payData(order.tradeNo, body), order_id: order.id })
  }
  // Has to come before `payBill`, as the charge is booked only once the bill counts as paid.
  if (money.balance(world, user.id) < price) refuse('账户余额不足，请选择其他支付方式')
  if (payBill(world, order.tradeNo)) money.book(world, user.id, -price, `购买${subject}`)
  return whole({ code: 0, msg: '', data: '' as const, order_id: order.id })
}

/** The levels above the ordinary one, for sale. */
export const memberships: Domain = {
  routes: [
    guarded(api.user.member, ({ world, user }) => {
      const { level: own } = membership(world, user.id)
      // Level 0 is cut off after the mapping, since the index is the level.
      const list = levels.map((_, level) => membershipRecord(level, own)).slice(1)
      return { ...payChannels(world), list: list.toReversed(), pay_type_list: payAloneTypes }
    }),
    guarded(api.user.submit_member, buy),
  ],
}
