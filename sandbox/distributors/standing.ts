/*
 * Keeps each user's standing as a distributor, together with the name and number from his
 * application. Sample distributors start out accepted, everybody else at 0.
 */
import type { ApplicationStatus } from '../../contract/records/distribution'
import { userSlice, type World } from '../world'

const ACCEPTED = 1

const sampleDistributors = new Set([1002, 1003, 2001, 2002])

export const standing = userSlice((_world, userId) => ({
  status: (sampleDistributors.has(userId) ? ACCEPTED : 0) as ApplicationStatus,
  realName: '',
  mobile: '',
}))

export const isDistributor = (world: World, userId: number) => standing(world, userId).status === ACCEPTED
