/** The hours of each day in which flash sales run, in the shop's own time. */
export const slots = [
  { from: 0, to: 8 },
  { from: 8, to: 12 },
  { from: 12, to: 16 },
  { from: 16, to: 20 },
  { from: 20, to: 22 },
]

/** The same goods may stand in several slots, each time with pieces of its own. */
export interface FlashSale {
  id: number
  /** Its place among the slots. */
  slot: number
  /** In the catalogue. */
  goods: number
  /** Of the regular price, in tenths: 7 = 70 %. */
  rate: number
  /** For each day. */
  stock: number
  /** Sold on other channels before its slot begins. */
  sold: number
  /** In one order; 0 = any number. */
  buyMax: number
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
  flashSale(16, 0, 7028, 6, 120, 460, 0),
  flashSale(17, 0, 6016, 7, 64, 72),
  flashSale(18, 1, 4035, 6.5, 90, 31),
  flashSale(19, 1, 6010, 7, 48, 205),
  flashSale(20, 1, 7031, 5, 300, 640, 0),
  flashSale(21, 1, 5026, 6, 180, 22),
  flashSale(22, 1, 4020, 7, 75, 118),
  flashSale(23, 1, 3025, 6.5, 36, 97),
  flashSale(24, 1, 6001, 6, 110, 342, 3),
  flashSale(25, 1, 7025, 7, 58, 64),
  flashSale(26, 1, 4011, 6, 84, 276),
  flashSale(27, 1, 5013, 7, 26, 148, 1),
  flashSale(28, 2, 4008, 6.5, 66, 183),
  flashSale(29, 2, 7013, 7, 72, 55),
  flashSale(30, 2, 6019, 5, 260, 715, 0),
  flashSale(31, 3, 3031, 6, 54, 126),
  flashSale(32, 3, 6013, 6.5, 88, 41),
  flashSale(33, 4, 5019, 7, 18, 67, 1),
  flashSale(34, 4, 7016, 6, 62, 139),
]
