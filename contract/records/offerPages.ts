import type { MarkupOffer } from './cart'
import type { Amount } from './goods'
import type { Id } from './id'

/** One activity of a shop. */
export interface ActivityTab {
  id: number
  name: string
}

/** A goods that counts for a reduction. */
export interface ActivityGoods {
  goods_id: Id
  name: string
  pic: string
  price: Amount
  /** JSON text of the combinations. */
  attr: string
}

/** An exchange offer with what is needed to choose it. */
export interface ListedMarkup extends MarkupOffer {
  cover_pic: string
  attr_name: string
  /** JSON text of its only combination. */
  attr: string
  /** Stock. */
  num: number
}
