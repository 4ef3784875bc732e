import type { Id } from './id'

/** Where the order list leads to the prize wheel; 0 = no such entry. */
export interface WheelEntries {
  top_button: number
  bottom_button: number
  activity_id: Id
}
