import type { GroupGoodsCard } from '../../../contract/records/groupBuy'
import { yuan } from '../../money'
import { shopOf } from '../../shops/data'
import { groupPrice, type GroupGoods } from './offers'

export function groupCard({ offer, goods }: GroupGoods): GroupGoodsCard {
  const [size] = offer.sizes
  const [variant] = goods.variants
  const { logo, name } = shopOf(goods.shop)
  return {
    id: offer.id,
    cover_pic: goods.pictures[0],
    name: goods.title,
    group_num: `${size.people}人团`,
    price: yuan(groupPrice(size, variant)),
    original_price: yuan(variant.price),
    logo,
    mch_name: name,
  }
}
