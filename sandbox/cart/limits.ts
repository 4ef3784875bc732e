/*
 * Tells whether a cart line is on offer and how many of it can be bought, from its goods' stock
 * and purchase limits.
 */
import { isOnSale, stockOf } from '../catalogue/shelves'
import type { World } from '../world'
import type { CartLine } from './lines'

/**
 * A lone line has `goods` and `variant` itself, so it serves as its own single part.
 */
const partsOf = (line: CartLine) => ('package' in line ? line.package.parts : [line])

export const isOffered = (world: World, line: CartLine) => partsOf(line).every(({ goods }) => isOnSale(world, goods))

/** The most that can be bought now. */
export const mostOf = (world: World, line: CartLine) =>
  Math.min(...partsOf(line).map(({ goods, variant }) => Math.min(stockOf(world, variant), goods.confine ?? Infinity)))

export const canBuy = (world: World, line: CartLine) => isOffered(world, line) && line.num <= mostOf(world, line)
