import type { Goods, Variant } from '../catalogue/goods'
import type { Package } from '../catalogue/packages'
import { userSlice } from '../world'

interface Line {
  id: number
  num: number
  /** Chosen for the next order. */
  isChecked: boolean
}

export interface GoodsLine extends Line {
  goods: Goods
  variant: Variant
}

/** A set meal, which is bought whole. */
export interface PackageLine extends Line {
  package: Package
}

export type CartLine = GoodsLine | PackageLine

/** The newest first. */
export const cartLines = userSlice(() => [] as CartLine[])

/** Sets are sold by the platform only. */
export const shopOfLine = (line: CartLine) => ('package' in line ? 0 : line.goods.shop)
