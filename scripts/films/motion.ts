/** Everything that moves in a film follows from `t`, which runs from 0 to 1 and then begins again. */

const TURN = 2 * Math.PI

/** To and fro between -1 and 1, `times` a film. */
export const swing = (t: number, times = 1, shift = 0) => Math.sin(TURN * (t * times + shift))

/** Up and down between 0 and 1, beginning at 0. */
export const wave = (t: number, times = 1, shift = 0) => (1 - Math.cos(TURN * (t * times + shift))) / 2

/** From 0 to 1 between two moments, gently. */
export function rise(t: number, from: number, to: number) {
  const part = Math.min(1, Math.max(0, (t - from) / (to - from)))
  return part * part * (3 - 2 * part)
}

/** 1 between two moments and 0 outside, with soft ends. */
export const during = (t: number, from: number, to: number, soft = 0.04) =>
  rise(t, from, from + soft) * (1 - rise(t, to - soft, to))
