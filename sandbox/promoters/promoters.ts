import { rates } from '../commission/rates'
import type { User } from '../users/user'
import { userSlice, type World } from '../world'

/** 1 promotes for the platform, 2 for a shop. */
const samplePromoters: Record<number, 1 | 2> = { 1002: 2, 1003: 1 }

export const promotion = userSlice((_world, userId): { type: 0 | 1 | 2 } => ({ type: samplePromoters[userId] ?? 0 }))

/** In fen; nothing for those who do not promote. */
export const commissionOn = (world: World, user: User | undefined, price: number) =>
  user && promotion(world, user.id).type ? Math.round(price * rates[0]) : 0
