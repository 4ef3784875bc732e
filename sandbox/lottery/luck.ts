import { refuse } from '../serve'
import { slice, type World } from '../world'

/** What chance may bring, as often as its weight says. */
export interface Lot {
  id: number
  weight: number
}

/** Draws one of these prizes, unless the shop has chosen what comes next; it may do so for whoever draws next by the user 0. */
export function luckOf<Prize extends Lot>(prizes: Prize[]) {
  const chosen = slice(() => new Map<number, Prize>())

  function choose(world: World, userId: number, prizeId: number) {
    const prize = prizes.find(({ id }) => id === prizeId) ?? refuse(`There is no prize ${prizeId}`)
    chosen(world).set(userId, prize)
  }

  function takeChosen(world: World, userId: number) {
    const all = chosen(world)
    const key = [userId, 0].find((id) => all.has(id))
    if (key === undefined) return undefined
    const prize = all.get(key)
    all.delete(key)
    return prize
  }

  function byLuck() {
    let luck = Math.random() * prizes.reduce((sum, { weight }) => sum + weight, 0)
    return prizes.find(({ weight }) => (luck -= weight) < 0) ?? prizes[0]
  }

  return {
    choose,
    /** What whoever draws next will get, if that is settled. */
    next: (world: World) => chosen(world).get(0),
    draw: (world: World, userId: number) => takeChosen(world, userId) ?? byLuck(),
  }
}
