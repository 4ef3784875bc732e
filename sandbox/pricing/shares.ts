export const sumOf = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0)

/** Divides an amount by weight. The parts are whole, add up to it exactly, and none exceeds its weight unless all do. */
export function divide(amount: number, weights: number[]): number[] {
  const whole = sumOf(weights)
  let weighed = 0
  let given = 0
  return weights.map((weight) => {
    weighed += weight
    const upToHere = whole && Math.round((amount * weighed) / whole)
    const part = upToHere - given
    given = upToHere
    return part
  })
}

/** Takes an amount out of several, the first ones first, from each no more than it holds. */
export function draw(amount: number, from: number[]): number[] {
  let left = amount
  return from.map((held) => {
    const part = Math.min(left, held)
    left -= part
    return part
  })
}
