/** The same text always gives the same numbers: pictures differ from each other, never from themselves. */
export function chance(seed: string) {
  let state = 2166136261
  for (const sign of seed) state = Math.imul(state ^ sign.codePointAt(0)!, 16777619)
  const next = () => {
    state = Math.imul(state ^ (state >>> 15), 2246822507) + 0x9e3779b9
    const mixed = Math.imul(state ^ (state >>> 13), 3266489909)
    return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32
  }
  return {
    number: (from: number, to: number) => from + next() * (to - from),
    pick: <T>(choices: readonly T[]) => choices[Math.floor(next() * choices.length)],
  }
}
