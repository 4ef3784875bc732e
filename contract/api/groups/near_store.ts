/*
 * Names the `o2o` calls for nearby shops, a shop's goods and its full-reduction offers, leaving
 * replies untyped.
 */
import type { Bases } from '../endpoint'

export const near_store = ({ api }: Bases) => ({
  list: api('o2o/index/get-nearby-mch'),
  detail: api('o2o/shop/index'),
  goodsList: api('o2o/shop/get-cat-goods'),
  combination: api('o2o/shop/full-reduction'),
  Getmore: api('o2o/shop/more-full-list'),
  newapirootTab: api(''),
  newapirootList: api(''),
})
