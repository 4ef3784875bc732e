import type { Family } from '../family'
import { baby } from './baby'
import { care } from './care'
import { devices } from './devices'
import { medicines } from './medicines'
import { nutrition } from './nutrition'
import { prescriptions } from './prescriptions'
import { services } from './services'
import { tonics } from './tonics'

/** By the first level of their category. */
export const families: Record<number, Family[]> = {
  1: medicines,
  2: prescriptions,
  3: nutrition,
  4: tonics,
  5: devices,
  6: care,
  7: baby,
  8: services,
}
