import { findGoods, type Goods, type Variant } from '../catalogue/goods'
import { findPackage, type Package } from '../catalogue/packages'
import { userSlice } from '../world'
import { sampleCarts } from './data'

interface Line {
  id: number
  num: number
  /** Chosen for the next order. */
  isChecked: boolean
}

interface GoodsLine extends Line {
  goods: Goods
  variant: Variant
}

/** A set meal, which is bought whole. */
interface PackageLine extends Line {
  package: Package
}

export type CartLine = GoodsLine | PackageLine

const sampleLines = (userId: number): CartLine[] =>
  (sampleCarts[userId] ?? []).map(({ goods: [id, variant] = [0, 0], package: setId = 0, ...line }) => {
    const set = findPackage(setId)
    if (set) return { ...line, package: set }
    const goods = findGoods(id)!
    return { ...line, goods, variant: goods.variants[variant] }
  })

/** The newest first. */
export const cartLines = userSlice((_world, userId) => sampleLines(userId))

/** Sets are sold by the platform only. */
export const shopOfLine = (line: CartLine) => ('package' in line ? 0 : line.goods.shop)
