/*
 * Carries out one turn of the wheel: spends the turn, draws a prize, files it for the winner and
 * builds the answer. Answers are remembered for each player under the app's draw number, so a
 * repeated request spends and wins nothing more. Whether the wheel is open to the user must be
 * settled before draw is called.
 */
import type { DrawResult } from '../../contract/records/wheel'
import { PrizeType } from '../../contract/records/prize'
import { own, wallet } from '../coupons/wallet'
import { money } from '../funds/accounts'
import { luckOf } from '../lottery/luck'
import { payoutAccount } from '../lottery/payouts'
import { winnings } from '../lottery/winnings'
import { yuan } from '../money'
import { refuse, type UserCall } from '../serve'
import { prizes, type WheelPrize } from './data'
import { player, takeTurn, turnsLeft } from './players'
import { wheelOf } from './wheelOf'

/**
 * One source of luck for whichever wheel is turned. The levers choose the next prize through it.
 */
export const luck = luckOf(prizes)

/** Puts it where its winner finds it. A miss leaves nothing. */
function handOver({ world, user, body, now }: UserCall, prize: WheelPrize) {
  // Taken before the miss is sorted out, so that a miss has a winning_id too.
  const id = world.nextId()
  const { offer, type, name, description, picture, goods, amount } = prize
  if (type === PrizeType.Plain) return id
  const coupon = offer && own(world, offer)
  if (coupon) wallet(world, user.id).coupons.unshift(coupon)
  // Balance money is booked at once. A cash prize is merely recorded below, with its amount.
  if (type === PrizeType.Balance) money.book(world, user.id, amount ?? 0, '幸运大转盘奖励')
  const activity = { type: 1, name: wheelOf(world, body.number('activity_id')).name }
  const won = { id, type, activity, name, description, picture, goods, amount }
  winnings(world, user.id).unshift({ ...won, coupon: coupon?.name, couponId: coupon?.user_coupon_id, wonAt: now })
  return id
}

/** A draw whose answer got lost is asked for again by its number, and stays the same. */
export function draw(call: UserCall): DrawResult {
  const { world, user, body } = call
  const { draws } = player(world, user.id)
  const number = body.text('draw_id')
  const before = draws.get(number)
  // The prize stays the same, but the turns left are counted anew.
  if (before) return { ...before, lottery_info: { number: turnsLeft(world, user.id) } }
  // Must precede takeTurn, which would otherwise bring the earned turns to -1.
  if (!turnsLeft(world, user.id)) refuse('<p>今天的抽奖机会用完啦</p><p>做任务可以赢取更多机会</p>', 2)
  takeTurn(world, user.id)
  const prize = luck.draw(world, user.id)
  const { id, type, name, picture: image, description, amount = 0 } = prize
  const result: DrawResult = {
    prize_info: { id, type, name, image, description, balance: yuan(amount), red_price: yuan(amount) },
    lottery_info: { number: turnsLeft(world, user.id) },
    winning_id: handOver(call, prize),
    user_red_info: payoutAccount(world, user.id),
  }
  // Without a number there is nothing to recognise a repeat by.
  if (number) draws.set(number, result)
  return result
}
