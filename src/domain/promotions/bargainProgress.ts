import type { RunningBargain } from '@contract/records/bargain'
import { parseYuan } from '@/domain/money'

/** How far the way down to the lowest price has come, and what is missing; of a hundred. */
export function bargainProgress({ money, original_price, min_price }: Pick<RunningBargain, 'money' | 'original_price' | 'min_price'>) {
  const most = parseYuan(original_price) - parseYuan(min_price)
  const rate = most > 0 ? Math.min(100, (parseYuan(money) / most) * 100) : 100
  return { rate: rate.toFixed(2), surplus_rate: (100 - rate).toFixed(2) }
}
