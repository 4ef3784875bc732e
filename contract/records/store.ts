import type { Amount } from './goods'
import type { Id } from './id'

/** One of the brand's physical stores. */
export interface StoreCard {
  id: Id
  pic_url: string
  name: string
  score: Amount
  address: string
  mobile: string
}

export interface StoreDetail extends StoreCard {
  latitude: number
  longitude: number
}
