/** What a promotion asks of the regular price, in tenths: 7 = 70 %. */
interface Terms {
  id: number
  /** In the catalogue. */
  goods: number
  rate: number
}

/** The lowest price that friends can reach; a bargain goes by its goods' own id. */
export const bargains: Terms[] = [
  { id: 5006, goods: 5006, rate: 4 },
  { id: 5014, goods: 5014, rate: 3 },
  { id: 3039, goods: 3039, rate: 3.5 },
  { id: 4001, goods: 4001, rate: 5 },
]
