/*
 * Names the statistics call and one for goods a user viewed.
 */
import type { Bases } from '../endpoint'

export const statistics = ({ api }: Bases) => ({
  statistics_data: api('statistics/statistics/index'),
  user_good: api('cart/user-look-good'),
})
