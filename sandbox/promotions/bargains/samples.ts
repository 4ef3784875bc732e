/*
 * Builds the bargains that a world starts with by replaying their cuts through cut, so that
 * amounts and prices follow the same rules as live ones. Times are set relative to the world's
 * clock.
 */
import type { World } from '../../world'
import { cut } from './cutting'
import { knownBargains } from './offers'
import type { Bargain } from './running'

const HOUR = 3_600_000

interface SampleBargain {
  id: number
  goods: number
  /**
   * Negative for a bargain that is already over.
   */
  hoursLeft: number
  /** The owner first. */
  cuts: number[]
}

/** Of 林小满 one is halfway down, one has arrived and one was given up; 周大勇 waits for friends. */
const samples: SampleBargain[] = [
  { id: 4301, goods: 5006, hoursLeft: 20, cuts: [1001, 2008, 2003, 2011] },
  { id: 4302, goods: 4001, hoursLeft: 9, cuts: [1001, 2005, 2002] },
  { id: 4303, goods: 5014, hoursLeft: -30, cuts: [1001, 2012] },
  { id: 4304, goods: 3039, hoursLeft: 17, cuts: [1002, 2016] },
]

export const sampleBargains = (world: World) =>
  samples.map(({ id, goods: goodsId, hoursLeft, cuts }): Bargain => {
    // The goods must appear in bargainOffers, on sale or not.
    const { offer, goods, variant, least } = knownBargains.find((one) => one.goods.id === goodsId)!
    const endsAt = world.now() + hoursLeft * HOUR
    const bargain: Bargain = { id, userId: cuts[0], goods, variant, price: variant.price, least, friends: offer.cuts, cuts: [], endsAt }
    const begun = endsAt - 24 * HOUR
    // Each cut is judged at its own past moment. With 9 hours left, the cuts fall 15, 14 and 13
    // hours ago.
    cuts.forEach((userId, i) => cut(bargain, userId, begun + i * HOUR))
    return bargain
  })
