/*
 * Finds a sample wheel by its id, refusing an unknown one, and derives its status from the world's
 * clock at each call, so the sample itself never changes.
 */
import { WheelStatus } from '../../contract/records/wheel'
import { endOfRun } from '../runs'
import { refuse } from '../serve'
import type { World } from '../world'
import { wheels } from './data'

/** A wheel as it stands now. */
export function wheelOf(world: World, id: number) {
  const wheel = wheels.find((one) => one.id === id) ?? refuse('活动不存在')
  const { status, until } = wheel
  const hasBegun = status === WheelStatus.Coming && world.now() >= world.begun + until
  return { ...wheel, status: hasBegun ? WheelStatus.Running : status, endsAt: endOfRun(world, until) }
}
