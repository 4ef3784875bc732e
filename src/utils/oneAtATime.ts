/** Drops the calls that come while an earlier one is still at work; those answer undefined. */
export function oneAtATime<Values extends unknown[], Result>(work: (...values: Values) => Promise<Result>) {
  const run = oneAtATimeEach((_key: string, ...values: Values) => work(...values))
  return (...values: Values) => run('', ...values)
}

/** The same for each thing apart; the first value says which it is. */
export function oneAtATimeEach<Key extends number | string, Values extends unknown[], Result>(
  work: (key: Key, ...values: Values) => Promise<Result>,
) {
  const atWork = new Set<string>()
  return async (key: Key, ...values: Values): Promise<Result | undefined> => {
    const name = String(key)
    if (atWork.has(name)) return undefined
    atWork.add(name)
    try {
      return await work(key, ...values)
    } finally {
      atWork.delete(name)
    }
  }
}
