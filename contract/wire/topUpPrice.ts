import type { Amount } from '../records/goods'
import type { PhoneOffer } from '../records/topUps'

const AMOUNT = 1
const RATE = 2

const inFen = (yuan: Amount) => Math.round(Number(yuan) * 100) || 0

function offeredPrice({ price, discount, discount_price }: PhoneOffer) {
  const face = inFen(price)
  const offer = Number(discount_price)
  if (!(offer > 0)) return face
  if (Number(discount) === AMOUNT) return Math.max(0, face - inFen(offer))
  return Number(discount) === RATE ? Math.min(face, Math.round((face * offer) / 10)) : face
}

/** What is paid for an amount on a phone, and what offer and coupon really take off it. In fen, and never below 0. */
export function topUpPrice(item: PhoneOffer, coupon: Amount = 0) {
  const offered = offeredPrice(item)
  const total = Math.max(0, offered - inFen(coupon))
  return { offered, reduction: inFen(item.price) - offered, couponCut: offered - total, total }
}
