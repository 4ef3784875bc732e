/** Drops the calls that come while an earlier one is still at work. */
export function oneAtATime<Values extends unknown[]>(work: (...values: Values) => Promise<unknown>) {
  let isWorking = false
  return async (...values: Values) => {
    if (isWorking) return
    isWorking = true
    try {
      await work(...values)
    } finally {
      isWorking = false
    }
  }
}
