/** What a promotion asks of the regular price, in tenths: 7 = 70 %. */
interface Terms {
  id: number
  /** In the catalogue. */
  goods: number
  rate: number
}

/** The hours of each day in which flash sales run, in the shop's own time. */
export const slots = [
  { from: 0, to: 8 },
  { from: 8, to: 12 },
  { from: 12, to: 16 },
  { from: 16, to: 20 },
  { from: 21, to: 24 },
]

/** The same goods may stand in several slots, each time with pieces of its own. */
export interface FlashSale extends Terms {
  /** Its place among the slots. */
  slot: number
  /** For each day. */
  stock: number
  /** In one order. */
  buyMax: number
  /** Sold when its slot begins to show. */
  sold: number
}

const flashSale = (id: number, slot: number, goods: number, rate: number, stock: number, sold: number, buyMax = 2): FlashSale => ({
  id,
  slot,
  goods,
  rate,
  stock,
  sold,
  buyMax,
})

export const flashSales = [
  flashSale(1, 0, 3039, 6, 60, 214),
  flashSale(2, 0, 4015, 7, 40, 96),
  flashSale(3, 0, 5014, 6.5, 0, 188),
  flashSale(4, 1, 5029, 5, 200, 860, 5),
  flashSale(5, 1, 3001, 6, 80, 342),
  flashSale(6, 1, 1062, 7, 0, 120),
  flashSale(7, 2, 5001, 6, 30, 157, 1),
  flashSale(8, 2, 6002, 6, 90, 268),
  flashSale(9, 2, 3029, 6.5, 0, 240),
  flashSale(10, 3, 3019, 6, 50, 401),
  flashSale(11, 3, 5016, 7, 45, 133, 1),
  flashSale(12, 3, 5036, 5, 0, 520),
  flashSale(13, 4, 4001, 7, 40, 87),
  flashSale(14, 4, 3008, 6, 70, 196),
  flashSale(15, 4, 5014, 6, 0, 175),
]

/** The lowest price that friends can reach; a bargain goes by its goods' own id. */
export const bargains: Terms[] = [
  { id: 5006, goods: 5006, rate: 4 },
  { id: 5014, goods: 5014, rate: 3 },
  { id: 3039, goods: 3039, rate: 3.5 },
  { id: 4001, goods: 4001, rate: 5 },
]
