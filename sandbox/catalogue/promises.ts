import type { Goods } from './goods'

const byCategory: Record<number, string[]> = {
  1: ['药师指导', '满88包邮'],
  2: ['凭处方购买', '药师审核'],
  3: ['正品溯源', '满88包邮'],
  4: ['产地直采', '满88包邮'],
  5: ['一年质保', '教学视频'],
  53: ['七天无理由', '满88包邮'],
  54: ['独立包装', '满88包邮'],
  6: ['七天无理由', '满88包邮'],
  7: ['母婴级安全', '满88包邮'],
  8: ['未用可退', '免费改期'],
}

/** What the shop promises about a goods, in a few signs each. */
export const promisesOf = ({ family: { category, grown }, supplier }: Goods) => [
  ...(grown ? ['产地直采', '包邮到家'] : (byCategory[Math.floor(category / 10)] ?? byCategory[Math.floor(category / 100)])),
  ...(supplier ? ['供应商直发'] : []),
]
