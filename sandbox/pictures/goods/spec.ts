import type { Palette } from '../colours'

export interface Label {
  name: string
  /** The fictitious maker. */
  brand: string
  /** Contents, as printed small: "0.5g×24片". */
  size?: string
  /** What it is good for, in a few signs. */
  claim?: string
  /** Free medicines carry the oval sign in red or green. */
  mark?: 'otc-red' | 'otc-green' | 'rx'
}

export interface Printed extends Label {
  palette: Palette
  /** Chooses among the layouts of one kind of pack. */
  seed: string
}
