import type { AddressRecord } from '../../contract/records/address'
import type { CartGift } from '../../contract/records/cart'
import type { Patient } from '../../contract/records/patient'
import type { Goods, Variant } from '../catalogue/goods'
import type { OwnedCoupon } from '../coupons/wallet'
import type { PickUpCard } from '../giftCards/cards'
import type { Seller } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import type { Store } from '../stores/data'
import type { TopUp } from '../topUps/topUp'
import type { SentParcel } from './afterSales'

export interface OrderLine {
  id: number
  goods: Goods
  variant: Variant
  num: number
  /** After its set, exchange offer and reduction, but before the coupon. In fen, like all amounts. */
  price: number
  fullCut: number
  /** Its share of the order's coupon. */
  couponCut: number
  isMarkup: boolean
  gifts: CartGift[]
  /** Earned once the order is complete. */
  points: number
}

/** An order that needs one can be paid once a doctor has written it. */
export interface Prescription {
  /** Opens the page on which the buyer follows it. */
  key: string
  writtenAt: number
  /** A doctor's own; without one it is what the medicines treat. */
  diagnosis?: string
}

/** What the buyer gave for an order beside money from outside. */
export interface Deductions {
  points: number
  instantReduction: number
  giftCard: number
  balance: number
  /** A consumer card's share. */
  card: number
}

/** What an order has bought of a promotion, by its kind. */
export interface PromotionOffers {
  flash: { saleId: number }
  group: {
    groupBuyId: number
    size: number
    /** The order of the group that it joins; 0 for one that joins none. */
    parentId: number
    /** Without any group, at the single price. */
    isAlone?: true
  }
  bargain: { bargainId: number }
}

export type OrderKind = 'shop' | 'points' | 'topUp' | keyof PromotionOffers

export interface Order extends Deductions {
  kind: OrderKind
  /** Read with `offerOf`. */
  offer?: PromotionOffers[keyof PromotionOffers]
  id: number
  no: string
  userId: number
  seller: Seller
  placedAt: number
  lines: OrderLine[]
  /** Bought in place of goods; such an order has no lines. */
  topUp?: TopUp
  freight: number
  coupon?: { id: number; cut: number }
  cardId?: number
  /** It paid for the goods. */
  pickUpCard?: PickUpCard
  /** To be collected by a payment app or at the door; stays when that has happened. */
  due: number
  /** What the merchant has added to the price as ordered, or below 0 taken off it; `due` holds it already. */
  priceChange?: number
  /** What gift cards may still pay. */
  giftable: number
  paysAtDoor: boolean
  /** It was won and costs nothing. */
  isPrize?: true
  /** For a prescription: stands in no list before its buyer has looked at it. */
  isOffered?: boolean
  /** Placed in the shop platform's WeChat mini program, which handles it as well. */
  inMiniProgram?: true
  address?: AddressRecord
  pickup?: { store: Store; name: string; mobile: string }
  email: string
  note: string
  invoice?: { kind: string; title: string }
  patient?: Patient
  /** Of an order with prescription medicines. */
  prescription?: Prescription
  topUpCoupon?: OwnedCoupon
  /** The live room that the buyer came from. */
  roomId?: number
  paidAt?: number
  /** Alipay has paid what was due, not WeChat. */
  paidByAlipay?: boolean
  shippedAt?: number
  /** As the merchant has written it down. */
  parcel?: SentParcel
  confirmedAt?: number
  reviewedAt?: number
  /** How far the wish to call off the whole order has come. */
  revocation?: 'asked' | 'granted' | 'refused'
}

export const isPromotion = ({ kind }: Order) => !['shop', 'points', 'topUp'].includes(kind)

export const isPaid = ({ paidAt }: Order) => paidAt !== undefined
export const isShipped = ({ shippedAt }: Order) => shippedAt !== undefined
export const isConfirmed = ({ confirmedAt }: Order) => confirmedAt !== undefined
export const isReviewed = ({ reviewedAt }: Order) => reviewedAt !== undefined
export const isRevoked = ({ revocation }: Order) => revocation === 'granted'

export const awaitsPayment = (order: Order) => !isPaid(order) && !isRevoked(order) && !order.paysAtDoor

export const offerOf = <Kind extends keyof PromotionOffers>(order: Order, kind: Kind) =>
  order.kind === kind ? (order.offer as PromotionOffers[Kind]) : undefined

export const isPrescribed = ({ prescription }: Order, now: number) => !prescription || prescription.writtenAt <= now

export const canBePaid = (order: Order, now: number) => awaitsPayment(order) && isPrescribed(order, now)

/** What a payment is for, in a few words. */
export const subjectOf = (orders: Order[]) => {
  if (orders[0].topUp) return orders[0].topUp.name
  const lines = orders.flatMap((order) => order.lines)
  const { family } = lines[0].goods
  return lines.length > 1 ? `${family.name}等${sumOf(lines.map(({ num }) => num))}件商品` : family.name
}
