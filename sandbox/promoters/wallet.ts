/*
 * Reads a user's purse for the 'promoter' scheme and turns its earned, today and free amounts into
 * yuan texts, without asking whether he promotes.
 */
import type { UserCentre } from '../../contract/records/userCentre'
import { commissionPurse } from '../commission/purse'
import { yuan } from '../money'
import type { World } from '../world'

/** What promoting has brought. */
export function promoterWallet(world: World, userId: number): NonNullable<UserCentre['distributor_wallet']> {
  const { earned, today, free } = commissionPurse(world, userId, 'promoter')
  return { totalAmount: yuan(earned), todayOrderAmount: yuan(today), usableBalance: yuan(free) }
}
