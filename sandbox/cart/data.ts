/**
 * Gives the carts that the sample users start with, by user id. A line names either a goods or a
 * set; `sampleLines` looks for the set first and otherwise relies on the goods and variant to
 * exist.
 */
interface SampleLine {
  id: number
  num: number
  isChecked: boolean
  /** A goods with the place of its variant, or a set. */
  goods?: [id: number, variant: number]
  package?: number
}

/**
 * Variants count from 0, so `[3023, 1]` is the second one.
 */
export const sampleCarts: Record<number, SampleLine[]> = {
  1001: [
    { id: 2101, goods: [3001, 0], num: 2, isChecked: true },
    { id: 2102, goods: [3023, 1], num: 1, isChecked: true },
    { id: 2103, package: 503, num: 1, isChecked: true },
    { id: 2104, goods: [4011, 1], num: 1, isChecked: true },
    { id: 2105, goods: [4018, 0], num: 2, isChecked: true },
    { id: 2106, goods: [5001, 1], num: 1, isChecked: true },
    { id: 2107, goods: [1014, 2], num: 1, isChecked: false },
    { id: 2108, goods: [7001, 0], num: 1, isChecked: false },
  ],
  1002: [
    { id: 2201, goods: [2002, 1], num: 2, isChecked: true },
    { id: 2202, goods: [5009, 0], num: 3, isChecked: false },
  ],
}
