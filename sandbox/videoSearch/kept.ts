import type { KeptSearch } from '../../contract/records/videoSearch'
import { userSlice, type World } from '../world'

const KEPT = 30

const samples: Record<number, string[]> = { 1001: ['感冒', '睡眠', '早餐'] }

/** The newest first. */
const searches = userSlice((_world, userId): { all: KeptSearch[] } => ({
  all: (samples[userId] ?? []).map((content, i) => ({ id: i + 1, content })),
}))

export const searchesOf = (world: World, userId: number) => searches(world, userId).all

export function keepSearch(world: World, userId: number, content: string) {
  const kept = searches(world, userId)
  const others = kept.all.filter((one) => one.content !== content)
  kept.all = [{ id: world.nextId(), content }, ...others].slice(0, KEPT)
}

/** 0 = all of them. */
export function forgetSearch(world: World, userId: number, id: number) {
  const kept = searches(world, userId)
  kept.all = kept.all.filter((one) => id && one.id !== id)
}
