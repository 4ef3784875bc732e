import type { World } from '../world'
import { findGoods, type Goods, type Variant } from './goods'
import { isOnSale } from './shelves'

interface Offer {
  id: number
  title: string
  price: number
  goods: [id: number, variant: number][]
}

/** Goods that cost less together. All are the platform's own, so that they travel in one parcel. */
const offers: Offer[] = [
  { id: 501, title: '换季感冒常备套装', price: 36.9, goods: [[1001, 0], [1066, 0], [5029, 0]] },
  { id: 502, title: '感冒咳嗽组合', price: 28.8, goods: [[1001, 0], [1025, 0]] },
  { id: 503, title: '家庭小药箱', price: 36.8, goods: [[1001, 0], [1035, 0], [1056, 0], [5033, 0]] },
  { id: 504, title: '爸妈关节养护套装', price: 128, goods: [[3019, 0], [3015, 0]] },
  { id: 505, title: '血压管理套装', price: 218, goods: [[5003, 0], [3023, 0]] },
  { id: 506, title: '熬夜党能量包', price: 128, goods: [[3001, 0], [3005, 0], [3039, 0]] },
]

export interface Package {
  id: number
  title: string
  /** In fen. */
  price: number
  parts: { goods: Goods; variant: Variant }[]
}

const packages: Package[] = offers.map(({ goods, price, ...offer }) => ({
  ...offer,
  price: Math.round(price * 100),
  parts: goods.map(([id, variant]) => {
    const part = findGoods(id)
    if (!part?.variants[variant] || part.shop) throw new Error(`Package ${offer.id} cannot hold goods ${id}`)
    return { goods: part, variant: part.variants[variant] }
  }),
}))

export const findPackage = (id: number) => packages.find((known) => known.id === id)

/** Those of which no part is off the shelf. */
export const packagesOnSale = (world: World) => packages.filter(({ parts }) => parts.every(({ goods }) => isOnSale(world, goods)))

export const packagesWith = (world: World, { id }: Goods) =>
  packagesOnSale(world).filter(({ parts }) => parts.some(({ goods }) => goods.id === id))
