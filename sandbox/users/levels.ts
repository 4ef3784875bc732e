import { userSlice, type World } from '../world'
import type { User } from './user'

/** What members of each level pay of the ordinary price, in tenths. */
export const levels = [
  { name: '普通会员', rate: 10 },
  { name: '银卡会员', rate: 9.8 },
  { name: '金卡会员', rate: 9.5 },
  { name: '钻石会员', rate: 9 },
]

const sampleLevels: Record<number, number> = { 1001: 2, 1002: 1, 1003: 3 }

export const membership = userSlice((_world, userId) => ({ level: sampleLevels[userId] ?? 0 }))

/** Visitors stand below every level. */
export const levelOf = (world: World, user?: User) => (user ? membership(world, user.id).level : -1)
