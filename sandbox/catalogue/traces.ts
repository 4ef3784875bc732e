import type { GoodsTrace } from '../../contract/records/favourites'
import { goodsPicture } from '../pictures/goods'
import type { World } from '../world'
import { goodsIn } from './addedGoods'
import { shownPrice } from './listings'
import { promisesOf } from './promises'
import { isDropped, isOnSale } from './shelves'

interface Trace extends Omit<GoodsTrace, 'id'> {
  picture: string
  price: string
  service: string[]
}

/** The shop has dropped them; only those who knew them still see their names. */
const dropped: Record<number, Pick<Trace, 'name' | 'picture' | 'price'>> = {
  9901: {
    name: '禾本堂 枇杷润喉糖 铁盒旧装',
    picture: goodsPicture({ shape: 'tin', tone: 'amber', name: '枇杷润喉糖', brand: '禾本堂', size: '40克/盒' }),
    price: '12.80',
  },
}

/** What users' own lists tell of a goods, whatever has become of it. */
export function traceOf(world: World, goods_id: number): Trace {
  const goods = goodsIn(world, goods_id)
  if (!goods) return { ...dropped[goods_id], goods_id, service: [], status: 0, is_delete: 1 }
  const { title: name, pictures } = goods
  const facts = { name, picture: pictures[0], price: shownPrice(goods), service: promisesOf(goods) }
  return { ...facts, goods_id, status: isOnSale(world, goods) ? 1 : 0, is_delete: isDropped(world, goods) ? 1 : 0 }
}
