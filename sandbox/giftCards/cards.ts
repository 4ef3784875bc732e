/*
 * Keeps gift cards, which carry money, and pick-up cards, which are exchanged for goods, together
 * with who activated each. `activate` finds either kind by its secret and ties it to one user; a
 * gift card's amount is booked to the balance at that moment, while a pick-up card waits until
 * `openCard` lets it through to an exchange. Gifts without a card have a list of their own for
 * each user.
 */
import { giftCard } from '../funds/accounts'
import { secretSigns } from '../secretSigns'
import { refuse } from '../serve'
import { slice, userSlice, type World } from '../world'
import {
  libraries,
  sampleGiftCards,
  sampleGifts,
  samplePickUpCards,
  type CardLibrary,
  type SampleGiftCard,
  type SamplePickUpCard,
} from './data'

const DAY = 86_400_000

interface Card {
  secret: string
  /**
   * Missing until somebody activates the card; owner, sorting and expiry all follow from it.
   */
  activated?: { userId: number; at: number }
}

export interface GiftCard extends Card, Pick<SampleGiftCard, 'amount' | 'link'> {}

/** A card that is exchanged for one of its goods. */
export interface PickUpCard extends Card, Pick<SamplePickUpCard, 'days'> {
  library: CardLibrary
  /** Set once it is exchanged. */
  orderId?: number
}

/**
 * Sample dates count back from the beginning of the world, so they stay put while its clock runs
 * on.
 */
const activation = (world: World, { user, daysAgo = 0 }: SampleGiftCard | SamplePickUpCard) =>
  user ? { userId: user, at: world.begun - daysAgo * DAY } : undefined

/**
 * Each card is copied, so that activating it does not write into the samples.
 */
const giftCards = slice((world) =>
  sampleGiftCards.map((card): GiftCard => ({ ...card, activated: activation(world, card) })),
)

export const findLibrary = (id: number) => libraries.find((library) => library.id === id) ?? refuse('提货卡不存在')

const pickUpCards = slice((world) =>
  samplePickUpCards.map((card): PickUpCard => {
    return { ...card, library: findLibrary(card.library), activated: activation(world, card) }
  }),
)

/** A new card for whoever is told its secret. */
export function issuePickUpCard(world: World): string {
  // `activate` compares with capitals and digits only, so a secret must consist of nothing else.
  const secret = `JHTH${secretSigns(8)}`
  pickUpCards(world).push({ secret, library: libraries[0], days: 365 })
  return secret
}

/** What users were given without a card, the newest first. */
const gifts = userSlice((world, userId) =>
  (sampleGifts[userId] ?? []).map(({ amount, daysAgo }) => ({ amount, at: world.begun - daysAgo * DAY })),
)

export function give(world: World, userId: number, amount: number) {
  // The booking changes the balance; the entry below only makes the gift appear in the user's
  // list.
  giftCard.book(world, userId, amount, '活动赠送')
  gifts(world, userId).unshift({ amount, at: world.now() })
}

export const giftsOf = gifts

function activatedBy<C extends Card>(cards: C[], userId: number) {
  const mine = cards.flatMap((card) => (card.activated?.userId === userId ? { card, at: card.activated.at } : []))
  return mine.sort((one, other) => other.at - one.at)
}

export const giftCardsOf = (world: World, userId: number) => activatedBy(giftCards(world), userId)
export const pickUpCardsOf = (world: World, userId: number) => activatedBy(pickUpCards(world), userId)

/** As it is printed. */
export const printed = (secret: string) => secret.replace(/(?<=^(?:.{4})+)(?=.)/g, '-')

/**
 * Undoes the dashes of `printed` and forgives spaces and small letters: "abcd-12 3x" becomes
 * "ABCD123X".
 */
const plain = (typed: string) => typed.replace(/[^a-z\d]/gi, '').toUpperCase()

/** A secret opens its card once, for whoever comes first. */
export function activate(world: World, userId: number, typed: string): GiftCard | PickUpCard {
  const secret = plain(typed)
  // Both kinds are searched as one list, so a secret must be unique across them.
  const card = [...giftCards(world), ...pickUpCards(world)].find((known) => known.secret === secret)
  if (!card) refuse('卡密不正确，请核对后重新输入')
  if (card.activated) {
    refuse(card.activated.userId === userId ? '该卡已激活，可在您的卡包中查看' : '该卡已被激活，如有疑问请联系客服')
  }
  card.activated = { userId, at: world.now() }
  // Only gift cards have an `amount`; a pick-up card has nothing to book.
  if ('amount' in card) giftCard.book(world, userId, card.amount, '礼品卡充值')
  return card
}

/**
 * Undefined for a card that is not activated or has no limit. With 180 days, a card activated 210
 * days ago ended 30 days ago.
 */
export const endOf = ({ activated, days }: PickUpCard) =>
  activated && days ? activated.at + days * DAY : undefined

export const isOver = (world: World, card: PickUpCard) => (endOf(card) ?? Infinity) <= world.now()

/** For an exchange. */
export function openCard(world: World, userId: number, secret: string): PickUpCard {
  // Looks only among the user's own activated cards, so somebody else's card is answered like one
  // that does not exist.
  const own = pickUpCardsOf(world, userId).find(({ card }) => card.secret === plain(secret))
  if (!own) refuse('提货卡不存在')
  if (own.card.orderId) refuse('提货卡已兑换')
  // The card is handed back unmarked; it counts as exchanged only once its `orderId` is set.
  return isOver(world, own.card) ? refuse('提货卡已过期') : own.card
}
