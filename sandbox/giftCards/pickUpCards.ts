import { refuse } from '../serve'
import { slice, type World } from '../world'

/** A card that is exchanged for one of its goods. */
export interface PickUpCard {
  secret: string
  /** Who has activated it. */
  userId: number
  goods: { id: number; hasPostage: boolean }[]
  /** Set once it is exchanged. */
  orderId?: number
}

const giftSets = [
  { id: 4004, hasPostage: false },
  { id: 4009, hasPostage: false },
  { id: 3033, hasPostage: false },
  { id: 4033, hasPostage: true },
]

const pickUpCards = slice((): PickUpCard[] => [
  { secret: 'JHTH2026A001', userId: 1001, goods: giftSets },
  { secret: 'JHTH2026A002', userId: 1001, goods: giftSets },
  { secret: 'JHTH2026B001', userId: 1002, goods: giftSets },
])

export function openCard(world: World, userId: number, secret: string): PickUpCard {
  const card = pickUpCards(world).find((known) => known.secret === secret && known.userId === userId)
  if (!card) refuse('提货卡不存在')
  return card.orderId ? refuse('提货卡已兑换') : card
}
