/*
 * Reads the sellers' parts out of a request and turns them into wishes, invoices and notes.
 * `wishesIn` gives `priceOrder` a function that it can ask for each seller; the rest is read when
 * orders are opened. Parts may be missing, so the readers accept `undefined`.
 */
import type { InvoiceChoice, PickupStore } from '../../contract/records/checkout'
import type { Amount } from '../../contract/records/goods'
import type { Id } from '../../contract/records/id'
import type { Fields } from '../fields'
import type { Seller } from '../pricing/sellers'
import type { CouponWish } from '../pricing/shopPrice'
import type { PartWish } from './orderPrice'
import type { SentLine } from './wanted'

/** One seller's part of a request. A preview sends what is to be bought, an order what the preview answered. */
export interface SentPart {
  mch_id: Id
  goods_list?: SentLine[]
  f_code_id?: Id
  /**
   * Three cases: an empty text means no coupon, an id means that one, and a missing field leaves
   * the choice open.
   */
  picker_coupon?: { id?: Id } | ''
  offline?: number | string
  offline_name?: string
  offline_mobile?: string
  shop?: Pick<PickupStore, 'id'>
  content?: string
  choice_invoice_id?: number
  invoice?: InvoiceChoice
  /** What the buyer was told it costs. */
  coupon_after_total_sum_price?: Amount
}

export const readParts = (body: Fields) => body.json<SentPart[]>('mch_list', [])

/**
 * Compared as text, since the id may arrive as 0 or as "0".
 */
export const partOf = (parts: SentPart[], seller: Seller) => parts.find(({ mch_id }) => String(mch_id) === String(seller))

function couponWish({ picker_coupon }: SentPart): CouponWish {
  if (picker_coupon === '') return 'none'
  return picker_coupon?.id ? Number(picker_coupon.id) : undefined
}

const invoiceKinds: Record<number, string> = { 1: '普通发票', 2: '增值税专用发票' }

export function invoiceIn(part: SentPart | undefined) {
  // A missing or unknown choice finds no kind, and then there is no invoice, whatever the title.
  const kind = invoiceKinds[Number(part?.choice_invoice_id)]
  const title = String(part?.invoice?.invoice_title ?? '').trim()
  return kind && title ? { kind, title } : undefined
}

/**
 * Trimmed before it is cut to 200 characters, so leading blanks do not use up the length.
 */
export const noteOn = (part: SentPart | undefined) => String(part?.content ?? '').trim().slice(0, 200)

export const wishesIn =
  (parts: SentPart[]) =>
  (seller: Seller): PartWish => {
    const part = partOf(parts, seller)
    return { coupon: part && couponWish(part), isPickup: Number(part?.offline) === 1 }
  }
