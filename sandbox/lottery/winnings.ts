import type { AddressRecord } from '../../contract/records/address'
import { PrizeType } from '../../contract/records/prize'
import { addressesOf } from '../addresses/addressBook'
import { refuse } from '../serve'
import { userSlice, type World } from '../world'
import { sampleWinnings, type Prize } from './data'

const DAY = 86_400_000
const DAYS_TO_CLAIM = 30

export interface Winning extends Prize {
  wonAt: number
  /** Of a coupon that the wheel has given; those of the samples are known by their name. */
  couponId?: number
  /** Its winner has given an address, or got his cash. */
  claimedAt?: number
  /** Where goods go that are no order. */
  sentTo?: AddressRecord
  sentAt?: number
}

/** The newest first. */
export const winnings = userSlice((world, userId) =>
  (sampleWinnings[userId] ?? []).map(({ daysAgo, claimed, sent, ...prize }): Winning => {
    const wonAt = world.begun - daysAgo * DAY
    const sentTo = claimed && prize.type === PrizeType.Goods ? addressesOf(world, userId)[0] : undefined
    return { ...prize, wonAt, claimedAt: claimed && wonAt + DAY / 4, sentTo, sentAt: sent && wonAt + DAY }
  }),
)

export const deadline = ({ wonAt }: Winning) => wonAt + DAYS_TO_CLAIM * DAY

const claimed = new Set<number>([PrizeType.Goods, PrizeType.Cash, PrizeType.VirtualCard])

export const isExpired = (winning: Winning, now: number) =>
  claimed.has(winning.type) && !winning.claimedAt && deadline(winning) < now

export const ownWinning = (world: World, userId: number, id: number) =>
  winnings(world, userId).find((winning) => winning.id === id) ?? refuse('没有找到这份奖品')
