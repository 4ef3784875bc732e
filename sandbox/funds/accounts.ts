import type { World } from '../world'
import { sampleGiftCard, sampleMoney, samplePoints } from './data'
import { createLedger } from './ledger'

/** In fen. */
export const money = createLedger(sampleMoney)
export const giftCard = createLedger(sampleGiftCard)

/** Each worth a fen. */
export const points = createLedger(samplePoints)

/** What the user has, in fen. */
export interface Purse {
  money: number
  points: number
  giftCard: number
}

export const purseOf = (world: World, userId: number): Purse => ({
  money: money.balance(world, userId),
  points: points.balance(world, userId),
  giftCard: giftCard.balance(world, userId),
})
