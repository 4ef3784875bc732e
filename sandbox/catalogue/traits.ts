import type { FilmName } from '../films'

/** What sets single goods apart from others of their family. */
export interface Traits {
  /** Most pieces in one order. */
  confine?: number
  /** No price tag: it is agreed in a talk. */
  negotiable?: true
  /** Comes from a supplier's warehouse and settles apart. */
  supplier?: true
  /** Comes from a supply partner's warehouse and settles apart, too. */
  channel?: 'jdvop' | 'yzh'
  /** Handed over in a store, where its use is shown. */
  pickupOnly?: true
  /** Earns a coupon for a phone top-up. */
  topUpCoupon?: true
  /** Shown in place of its pictures. */
  film?: FilmName
}

export const traits: Record<number, Traits> = {
  2036: { confine: 2 },
  3023: { topUpCoupon: true },
  4015: { film: 'tea' },
  4016: { film: 'tea' },
  5001: { film: 'bloodPressure' },
  5011: { channel: 'jdvop' },
  5021: { pickupOnly: true },
  5023: { negotiable: true },
  5029: { confine: 5 },
  5036: { channel: 'yzh' },
  5039: { topUpCoupon: true },
  6010: { supplier: true },
  6018: { supplier: true },
}
