/** Exactly `n` decimals, cut and never rounded up. */
export function formatDecimal(value: number | string, n: number) {
  const text = String(value)
  const plain = text.includes('e') ? Number(text).toFixed(20) : text
  const point = plain.indexOf('.')
  return Number(point < 0 ? plain : plain.slice(0, point + 1 + n)).toFixed(n)
}

/** A typed number in plain signs. Chinese keyboards, and phones of other regions, have another point; a pasted 1,200 has none. */
export const plainDecimal = (typed: string) =>
  typed.normalize('NFKC').replace(/,(?=\d{3}(?!\d))/g, '').replace(/[,。]/g, '.')
