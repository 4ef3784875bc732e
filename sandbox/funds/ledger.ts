import { sumOf } from '../pricing/shares'
import { userSlice, type World } from '../world'

const DAY = 86_400_000

/** One movement, in the smallest unit; below 0 when something was spent. */
export interface Entry {
  id: number
  at: number
  amount: number
  content: string
}

/** What a user already has at the start, the newest first. */
export type SampleEntry = [daysAgo: number, amount: number, content: string]

/** Something that users own an amount of. It changes through `book` alone, so that the rows add up to the balance. */
export function createLedger(samples: Record<number, SampleEntry[]>) {
  const entries = userSlice((world, userId) => {
    const known = samples[userId] ?? []
    return known.map(([days, amount, content], i): Entry => {
      return { id: known.length - i, at: world.begun - days * DAY, amount, content }
    })
  })
  return {
    /** The newest first. */
    entries: (world: World, userId: number): readonly Entry[] =>
      entries(world, userId).toSorted((one, other) => other.at - one.at),
    balance: (world: World, userId: number) => sumOf(entries(world, userId).map(({ amount }) => amount)),
    book(world: World, userId: number, amount: number, content: string) {
      const known = entries(world, userId)
      if (amount) known.unshift({ id: known.length + 1, at: world.now(), amount, content })
    },
  }
}
