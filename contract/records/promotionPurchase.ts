import type { ChosenAttr } from './goods'
import type { Id } from './id'

interface NamedAttr extends ChosenAttr {
  attr_group_name: string
}

/** Alone at the single price, as the first of a new group, or as a member of somebody else's. */
export type GroupPurchase = 'ONLY_BUY' | 'GROUP_BUY' | 'GROUP_BUY_C'

/** One purchase at a promotion's price, on its way from the goods to their order. Travels as JSON text. */
export interface PromotionPurchase {
  goods_id: Id
  /** In the order of the goods' groups. */
  attr: NamedAttr[]
  num: number
  /** The group that is joined; 0 = none. Like the fields below, only of group buys. */
  parent_id?: Id
  type?: GroupPurchase
  /** The chosen size of the group. */
  group_id?: Id
}
