/** Lets the first of several hasty calls through and drops the others. */
export function oncePer<Values extends unknown[]>(time: number, handler: (...values: Values) => void) {
  let last = -Infinity
  return (...values: Values) => {
    if (Date.now() - last < time) return
    last = Date.now()
    handler(...values)
  }
}
