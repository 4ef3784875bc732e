import { levels } from '../users/levels'
import { campaigns, reductions } from './campaigns'
import type { Goods, Variant } from './goods'

export const campaignOf = (goods: Goods) =>
  campaigns.find(({ families, brands }) => families.includes(goods.family.name) && brands.includes(goods.brand))

export const reductionsOf = (goods: Goods) =>
  goods.family.drug?.mark === 'rx' || goods.family.grown
    ? []
    : reductions.filter(
        ({ categories, shop }) => shop === goods.shop && categories.includes(Math.floor(goods.family.category / 100)),
      )

/** Reduced prices end on ten fen. */
export const reduced = (price: number, rate: number) => Math.round((price * rate) / 100) * 10

/** Members pay less for the platform's own goods, but for prescription medicines and services. */
export const hasMemberPrice = ({ shop, family, supplier }: Goods) =>
  !shop && !supplier && !family.service && !family.grown && family.drug?.mark !== 'rx'

export function campaignPrice(goods: Goods, { price }: Variant) {
  const campaign = campaignOf(goods)
  return campaign && reduced(price, campaign.rate)
}

export const memberPrice = (goods: Goods, { price }: Variant, level: number) =>
  level > 0 && hasMemberPrice(goods) ? reduced(price, levels[level].rate) : undefined

/** What one piece costs a buyer of this level, in fen. */
export const pieceCost = (goods: Goods, variant: Variant, level: number) =>
  Math.min(variant.price, campaignPrice(goods, variant) ?? Infinity, memberPrice(goods, variant, level) ?? Infinity)

/** The lowest price that anybody gets; lists show it. */
export const fromPrice = (goods: Goods) => Math.min(...goods.variants.map((variant) => pieceCost(goods, variant, -1)))
