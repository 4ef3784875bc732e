/** Each call begins when the one before it has ended, well or not. */
export function inTurn<Values extends unknown[], Result>(work: (...values: Values) => Promise<Result> | Result) {
  let last: Promise<unknown> = Promise.resolve()
  return (...values: Values): Promise<Result> => {
    const turn = last.then(() => work(...values))
    last = turn.catch(() => {})
    return turn
  }
}
