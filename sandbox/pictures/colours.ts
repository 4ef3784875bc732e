/**
 * Mixes colours channel by channel and names the palettes that pictures can draw with. channels
 * reads two hex digits at positions 1, 3 and 5, so colours must be written as #rrggbb; the short
 * #fff would give NaN.
 */
const channels = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16))

/** `part` of the second colour in the first. */
export function mix(first: string, second: string, part: number): string {
  const other = channels(second)
  // Half of white in #12a876 turns 18, 168, 118 into 137, 212, 187, so #89d4bb. A part outside 0
  // to 1 can leave the range of two hex digits.
  return `#${channels(first)
    .map((value, i) => Math.round(value + (other[i] - value) * part))
    .map((value) => value.toString(16).padStart(2, '0'))
    .join('')}`
}

export const lighter = (colour: string, part: number) => mix(colour, '#ffffff', part)
/**
 * Goes towards a deep blue, not black.
 */
export const darker = (colour: string, part: number) => mix(colour, '#0b1f2a', part)

/** Each family holds its strong colour, one that stands out on it, and a paper to print on. */
export const tones = {
  leaf: { main: '#12a876', accent: '#f6b73c', paper: '#f4fbf7' },
  teal: { main: '#1598a5', accent: '#ff9a62', paper: '#f2fafb' },
  sea: { main: '#2f7de1', accent: '#ffb547', paper: '#f3f8fe' },
  indigo: { main: '#5566d6', accent: '#ff8fa3', paper: '#f5f6fe' },
  plum: { main: '#9b59b6', accent: '#f7b955', paper: '#faf5fc' },
  rose: { main: '#e4577f', accent: '#ffc15e', paper: '#fef4f7' },
  coral: { main: '#f0694a', accent: '#2fb5a0', paper: '#fff6f2' },
  amber: { main: '#ee9a22', accent: '#3aa17e', paper: '#fffaf0' },
  clay: { main: '#b0553a', accent: '#d9a441', paper: '#fcf5ee' },
  wine: { main: '#a72b3c', accent: '#e0b15a', paper: '#fdf6f1' },
  slate: { main: '#3d5a73', accent: '#49c6b1', paper: '#f4f7f9' },
} as const

export type Tone = keyof typeof tones
export type Palette = { main: string; accent: string; paper: string }
