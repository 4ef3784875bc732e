/*
 * Lets a user claim the goods he has won by giving an address, and lets the shop send those that
 * are no order. Catalogue goods become an order in the order book under the winning's own id;
 * other goods stay with the winning, whose `sentTo` and later `sentAt` tell how far they are.
 * Either way the winning is marked as claimed, which ends its expiry.
 */
import { isDeepStrictEqual } from 'node:util'
import type { AddressRecord } from '../../contract/records/address'
import { PrizeType } from '../../contract/records/prize'
import { onOneLine } from '../addresses/addressBook'
import { findGoods } from '../catalogue/goods'
import type { Fields } from '../fields'
import { orderBook } from '../orders/book'
import { prizeOrder } from '../orders/prizeOrder'
import { pieces } from '../pricing/articles'
import { refuse, type UserCall } from '../serve'
import type { World } from '../world'
import { isExpired, ownWinning, winnings } from './winnings'

type SentAddress = Pick<AddressRecord, 'detail' | 'province' | 'city' | 'district'>

function addressIn(body: Fields): AddressRecord {
  // City and district may be missing and become empty; the check below does not ask for them.
  const { detail, province, city = '', district = '' } = body.json<Partial<SentAddress>>('address_data', {})
  const [name, mobile] = [body.text('name'), body.text('mobile')]
  if (!detail || !province || !name || !mobile) refuse('收货地址不完整')
  const region = { detail, province, city, district }
  return { id: 0, name, mobile, ...region, address: onOneLine(region), lat: '', lng: '', is_default: 0 }
}

export function claimGoods(call: UserCall) {
  const { world, user, body, now } = call
  const winning = ownWinning(world, user.id, body.number('winning_id'))
  const { id, type, goods } = winning
  if (type !== PrizeType.Goods) refuse('该奖品无需填写收货地址')
  const address = addressIn(body)
  // Whoever sends the same again has not heard the answer.
  if (isDeepStrictEqual(winning.sentTo, address)) return
  // An order under this id counts as a claim too, even if the winning itself has no `claimedAt`.
  if (winning.claimedAt || orderBook(world).has(id)) refuse('奖品已提交兑换，请勿重复操作')
  if (isExpired(winning, now)) refuse('奖品已过期')
  if (goods) {
    const article = findGoods(goods.id)!
    const order = prizeOrder(call, pieces(call, article, article.variants[goods.variant], 1), address, { id, placedAt: now })
    orderBook(world).set(id, order)
  }
  // Comes last, so that an error while the order is made leaves the prize unclaimed and the user
  // can try again.
  Object.assign(winning, { claimedAt: now, sentTo: address })
}

/** Prizes that are orders are sent like any other order. */
export const prizesToSend = (world: World, userId: number) =>
  winnings(world, userId).filter(({ sentTo, goods, sentAt }) => sentTo && !goods && !sentAt)

export function sendPrize(world: World, userId: number, id: number) {
  // Only prizes that still wait are searched, so sending the same one twice is refused.
  const winning = prizesToSend(world, userId).find((one) => one.id === id)
  if (!winning) refuse(`No prize ${id} of user ${userId} waits to be sent`)
  winning.sentAt = world.now()
}
