import { categoryTree } from '../catalogue/categories'
import type { Goods } from '../catalogue/goods'
import { plain } from './plain'

const branches = Object.entries(categoryTree)

/** The names of the categories that a goods stands in, from the widest down. */
function placeOf({ family }: Goods): string {
  const [first, second, third] = String(family.category).split('').map((place) => Number(place) - 1)
  const [name, { children }] = branches[first]
  const [middle, leaves] = Object.entries(children)[second]
  return [name, middle, leaves[third]].join(' ')
}

/** What a word is worth by where it stands. */
const worth = (goods: Goods): [string, number][] => {
  const places: [string, number][] = [
    [goods.family.name, 12],
    [goods.family.words.join(' '), 8],
    [goods.brand, 6],
    [placeOf(goods), 5],
    [goods.family.helps, 3],
    [goods.family.points.join(' '), 1],
  ]
  return places.map(([text, value]) => [plain(text), value])
}

export const wordsOf = (text: string) => plain(text).split(/\s+/).filter(Boolean)

/** 0 when any of the plain words is missing. Whoever looks for nothing in particular may see everything. */
export function relevance(goods: Goods, words: string[]): number {
  if (!words.length) return 1
  const places = worth(goods)
  const points = words.map((word) => places.find(([text]) => text.includes(word))?.[1] ?? 0)
  return points.includes(0) ? 0 : points.reduce((sum, value) => sum + value, 0)
}

const pairs = (text: string) => new Set(Array.from({ length: Math.max(0, text.length - 1) }, (_, i) => text.slice(i, i + 2)))

/** For plain texts that nothing fits: how many signs of what people look for a goods shares, and neighbouring ones of all else. */
export function likeness(goods: Goods, text: string): number {
  const own = worth(goods)
    .map(([place]) => place)
    .join(' ')
  const shared = [...pairs(text)].filter((pair) => own.includes(pair)).length
  const signs = [...new Set(text)].filter((sign) => plain(goods.family.words.join('')).includes(sign)).length
  // A single one says nothing yet.
  return shared + (signs > 1 ? signs : 0)
}
