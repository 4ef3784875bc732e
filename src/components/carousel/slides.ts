export interface Slide<Item> {
  key: number
  item: Item
  /** Slides between it and the middle, to the right or below. */
  offset: number
  /** Goes from one end to the other, out of sight. */
  leaps: boolean
}

/** With so many, a slide can leave at one side while another arrives, with a neighbour in sight on both. */
const LEAST = 5

/** Where the slides of a row with two ends stand. */
export const between = <Item>(items: Item[], turns: number): Slide<Item>[] =>
  items.map((item, key) => ({ key, item, offset: key - turns, leaps: false }))

/** Where the slides of an endless row stand after so many turns. */
export function turned<Item>(items: Item[], turns: number, before: Slide<Item>[] = [], shown = 1): Slide<Item>[] {
  if (items.length < 2) return items.map((item, key) => ({ key, item, offset: 0, leaps: true }))
  const count = items.length * Math.ceil((LEAST + 2 * (shown - 1)) / items.length)
  return Array.from({ length: count }, (_, key) => {
    const place = (((key - turns) % count) + count) % count
    const offset = place > count / 2 ? place - count : place
    const leaps = Math.abs(offset - (before[key]?.offset ?? offset)) > count / 2
    return { key, item: items[key % items.length]!, offset, leaps }
  })
}
