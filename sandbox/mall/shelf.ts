import { findGoods } from '../catalogue/goods'
import { fromPrice } from '../catalogue/prices'
import { yuan } from '../money'

const offered = [1001, 5001, 3001, 4011, 6001, 5003]

/** What lies in the mall's window. */
export const mallShelf = () =>
  offered.flatMap((id) => {
    const goods = findGoods(id)
    return goods ? { name: goods.title, picture: goods.pictures[0], price: yuan(fromPrice(goods)) } : []
  })
