/*
 * Sells at flash-sale terms, with coupons and points allowed; pieces are set aside when the order
 * is placed.
 */
import { flashTerms, setFlashAside } from '../flash/buying'
import type { SaleFor } from './purchases'

export const flashSale: SaleFor = ({ world }, wanted) => {
  const terms = flashTerms(world, wanted)
  return { kind: 'flash', terms, setAside: () => setFlashAside(world, terms), takesOffers: true }
}
