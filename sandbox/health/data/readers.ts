import { members } from '../../users/community'

const FIRST = 2001

/** Everybody of the community who reads what others write. */
export const crowd = members.slice(0, -1).map((_, i) => FIRST + i)

/** What the other sample users have marked. */
export const markSamples: Record<'likes' | 'collects', Record<number, number[]>> = {
  likes: { 1001: [20, 8, 4, 33, 6], 1002: [2, 15, 11], 1003: [2, 10] },
  collects: { 1001: [8, 16, 35, 19], 1002: [2, 20] },
}
