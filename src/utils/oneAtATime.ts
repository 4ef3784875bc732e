/** Drops the calls that come while an earlier one is still at work. */
export function oneAtATime<Values extends unknown[]>(work: (...values: Values) => Promise<unknown>) {
  const run = oneAtATimeEach((_key: string, ...values: Values) => work(...values))
  return (...values: Values) => run('', ...values)
}

/** The same for each thing apart; the first value says which it is. */
export function oneAtATimeEach<Key extends number | string, Values extends unknown[]>(
  work: (key: Key, ...values: Values) => Promise<unknown>,
) {
  const atWork = new Set<string>()
  return async (key: Key, ...values: Values) => {
    const name = String(key)
    if (atWork.has(name)) return
    atWork.add(name)
    try {
      await work(key, ...values)
    } finally {
      atWork.delete(name)
    }
  }
}
