/** How many people share a price, and the pieces that are set aside for them. */
export interface GroupSize {
  /** 0 names the size that the offer itself has. */
  id: number
  people: number
  /** Of the regular price, in tenths: 7 = 70 %. */
  rate: number
  stock: number
}

export interface GroupBuy {
  id: number
  /** In the catalogue. */
  goods: number
  sizes: GroupSize[]
  /** Pieces in one order; 0 = any number. */
  limit: number
  /** Nobody can buy it without a group. */
  groupsOnly?: true
  /** Stands above the others. */
  featured?: true
  /** Ends each midnight, and begins anew. */
  daily?: true
}

type Terms = [people: number, rate: number, stock: number]

const groupBuy = (id: number, goods: number, sizes: Terms[], more: Partial<GroupBuy> = {}): GroupBuy => ({
  id,
  goods,
  sizes: sizes.map(([people, rate, stock], i) => ({ id: i && id * 10 + i, people, rate, stock })),
  limit: 0,
  ...more,
})

export const groupBuys = [
  groupBuy(1, 3001, [[2, 7, 120], [3, 6.5, 90], [5, 6, 40]], { featured: true, daily: true }),
  groupBuy(2, 6002, [[3, 6.5, 200]], { featured: true, limit: 2 }),
  groupBuy(3, 4006, [[2, 7.5, 60], [4, 7, 30]], { featured: true }),
  groupBuy(4, 5029, [[5, 6, 300]], { featured: true, limit: 5 }),
  groupBuy(5, 3029, [[2, 7, 80]], { featured: true }),
  groupBuy(6, 6005, [[3, 7, 90]]),
  groupBuy(7, 4015, [[2, 7.5, 70]], { groupsOnly: true }),
  groupBuy(8, 5012, [[2, 7.5, 50], [3, 7, 25]], { featured: true }),
  groupBuy(9, 4011, [[2, 8, 160]]),
  groupBuy(10, 7026, [[3, 7, 140]], { featured: true }),
  groupBuy(11, 6008, [[2, 7.5, 60]], { limit: 1 }),
  groupBuy(12, 3036, [[2, 8, 45]]),
  groupBuy(13, 5024, [[2, 7.5, 55]]),
  groupBuy(14, 7030, [[3, 6.5, 110]]),
  groupBuy(15, 4035, [[2, 7.5, 75]]),
  groupBuy(16, 6014, [[3, 7, 0]]),
  groupBuy(17, 3015, [[2, 7.5, 95]]),
  groupBuy(18, 5001, [[3, 7.5, 20]]),
  groupBuy(19, 7021, [[2, 7, 85]]),
  groupBuy(20, 4018, [[2, 8, 130]]),
  groupBuy(21, 6011, [[2, 7, 65]]),
  groupBuy(22, 3023, [[3, 7.5, 48]]),
  groupBuy(23, 6016, [[2, 7.5, 88]]),
  groupBuy(24, 7015, [[3, 8, 36]]),
]

export const findGroupBuy = (id: number) => groupBuys.find((offer) => offer.id === id)

/** Tabs of the storefront, each with the first level of the catalogue's categories behind it. */
export const groupCategories = [
  { id: 3, name: '营养保健', subtitle: '每日一补' },
  { id: 4, name: '滋补养生', subtitle: '顺时而养' },
  { id: 5, name: '健康器械', subtitle: '家里常备' },
  { id: 6, name: '个人护理', subtitle: '清爽一整天' },
  { id: 7, name: '母婴用品', subtitle: '安心带娃' },
  { id: 8, name: '到店服务', subtitle: '' },
]
