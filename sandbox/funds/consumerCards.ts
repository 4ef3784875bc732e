/*
 * Holds each user's consumer cards, seeded from the samples, and binds, shows and charges them.
 * Fresh cards wait in a set shared by the world until bindCard moves one to a user. Amounts stay
 * in fen and end times in seconds; record turns a card into what the app reads.
 */
import { OFFER_CHANGED, type ConsumerCard } from '../../contract/records/checkout'
import { yuan } from '../money'
import { refuse } from '../serve'
import { slice, userSlice, type World } from '../world'
import { freshCards, sampleCards } from './data'

const DAY = 86_400

interface Card {
  id: number
  name: string
  key_val: string
  /** In fen. */
  total: number
  left: number
  /** In seconds. */
  until?: number
}

type DatedCard = Omit<Card, 'until'> & { days?: number }

/**
 * Days count from now, so -20 gives a card that has already ended; without days the card gets no
 * until at all.
 */
const dated = (world: World, { days, ...card }: DatedCard): Card => ({
  ...card,
  ...(days !== undefined && { until: Math.floor(world.now() / 1000) + days * DAY }),
})

/** The newest first. */
const cards = userSlice((world, userId) => (sampleCards[userId] ?? []).map((card) => dated(world, card)))

const unbound = slice(() => new Set(freshCards))

/**
 * The end time is in seconds and the clock in milliseconds, hence the factor. A card without an
 * end counts as Infinity.
 */
const isUsable = (world: World, { left, until = Infinity }: Card) => left > 0 && until * 1000 > world.now()

const record = (world: World, card: Card): ConsumerCard => ({
  id: card.id,
  name: card.name,
  key_val: card.key_val,
  sur_price: yuan(card.left),
  total_price: yuan(card.total),
  is_expire: card.until ? 1 : 0,
  end_time: card.until ?? 0,
  status: isUsable(world, card) ? 0 : 1,
})

export const consumerCardsOf = (world: World, userId: number) =>
  cards(world, userId).map((card) => record(world, card))

/** Whoever binds his own card again has missed the answer. */
export function bindCard(world: World, userId: number, account: string, password: string) {
  // The search covers bound cards too, so that an owner who repeats his request still gets past
  // the password check.
  const found = freshCards.find((card) => card.key_val === account && card.password === password)
  if (!found) refuse('消费卡账号或密码错误')
  const own = cards(world, userId).find(({ key_val }) => key_val === account)
  if (own) return record(world, own)
  // Deleting tests and takes the card in one step: it yields false once somebody has bound it. It
  // works by identity, so found must be the very object from freshCards.
  if (!unbound(world).delete(found)) refuse('该消费卡已被绑定')
  const { password: _password, ...card } = found
  const bound = dated(world, card)
  cards(world, userId).unshift(bound)
  return record(world, bound)
}

export const usableCard = (world: World, userId: number, id: number) =>
  cards(world, userId).find((card) => card.id === id && isUsable(world, card)) ?? refuse('消费卡已不可用，请重新确认', OFFER_CHANGED)

/** A negative amount goes back onto the card. */
export function chargeCard(world: World, userId: number, id: number, amount: number) {
  const card = cards(world, userId).find((known) => known.id === id)
  if (card) card.left -= amount
}
