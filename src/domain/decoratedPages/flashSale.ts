import type { PromotionGoods } from '@contract/records/promotionGoods'

/** The server's codes. */
export enum Sale {
  ToCome,
  Running,
  Over,
}

type Times = Pick<PromotionGoods, 'is_start' | 'time' | 'time_end'>

const lengthOf = ({ time, time_end }: Times) => (Number(time_end) ? Math.max(0, Number(time_end) - Number(time)) : 0)

/** Each stretch counts down to zero and rests there for a second. */
export function secondsUntilOver(goods: Times) {
  const first = Number(goods.time) + 1
  if (Number(goods.is_start) === Sale.ToCome) return first + lengthOf(goods) + 1
  return Number(goods.is_start) === Sale.Running ? first : 0
}

/** How a sale stands so many seconds after the server has told of it, and how long it stays so. */
export function saleAfter(seconds: number, goods: Times): { state: Sale; left: number } {
  if (seconds >= secondsUntilOver(goods)) return { state: Sale.Over, left: 0 }
  const left = Number(goods.time) - seconds
  if (left >= 0) return { state: Number(goods.is_start), left }
  return { state: Sale.Running, left: lengthOf(goods) + left + 1 }
}
