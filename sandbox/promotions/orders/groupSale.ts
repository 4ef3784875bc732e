/*
 * Sells at group terms without coupons or points; a purchase of type GROUP_BUY may save its leader
 * up to 200 fen.
 */
import { groupTerms, setAside } from '../groups/buying'
import type { SaleFor } from './purchases'

/** In fen. */
const LEADER_SAVES = 2_00

export const groupSale: SaleFor = ({ world, user }, wanted) => {
  const terms = groupTerms(world, user.id, wanted)
  return {
    kind: 'group',
    terms,
    setAside: () => setAside(world, terms),
    takesOffers: false,
    leaderCut: wanted.type === 'GROUP_BUY' ? LEADER_SAVES : 0,
  }
}
