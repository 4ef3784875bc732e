/** One film at a time is heard in the whole app. Films that play on without a sound disturb nobody. */

interface Heard {
  pause: () => void
}

let heard: Heard | undefined

/** The film begins to be heard; the one before it pauses. */
export function takeStage(film: Heard) {
  const before = heard
  heard = film
  if (before !== film) before?.pause()
}

export function leaveStage(film: Heard) {
  if (heard === film) heard = undefined
}
