/*
 * Lists the members of a distributor's team at one level, with what each has bought. Membership is
 * not stored as a list but found by going through all users and looking up who stands above them.
 */
import type { TeamMemberItem } from '../../contract/records/distribution'
import { spentOnGoods } from '../commission/earnings'
import { tieOf, uplineOf } from '../commission/ties'
import { momentOf } from '../days'
import { yuan } from '../money'
import { ordersOf } from '../orders/book'
import { isPaid, isRevoked } from '../orders/order'
import { sumOf } from '../pricing/shares'
import { users } from '../users/user'
import type { World } from '../world'

/** Those whom a distributor has brought, and at the levels below whom they have brought in turn. The newest first. */
export function teamOf(world: World, userId: number, level: number): TeamMemberItem[] {
  return [...users(world).values()]
    .filter(({ id }) => {
      // The level is the index into the ids above a user: with level 2, he belongs to the team if
      // ids[2] is the distributor. Uplines of another scheme do not count.
      const { scheme, ids } = uplineOf(world, id)
      return scheme === 'distributor' && ids[level] === userId
    })
    .map((member) => ({ member, since: tieOf(world, member.id)!.since }))
    .sort((one, other) => other.since - one.since)
    .map(({ member: { id, avatar_url, nickname }, since }) => {
      // Sum and count come from the same orders, paid and not revoked, so they always fit
      // together.
      const bought = ordersOf(world, id, 'any').filter((order) => isPaid(order) && !isRevoked(order))
      const spent = sumOf(bought.map((order) => spentOnGoods(world, order)))
      return { id, avatar_url, nickname, time: momentOf(since), price: yuan(spent), count: bought.length }
    })
}
