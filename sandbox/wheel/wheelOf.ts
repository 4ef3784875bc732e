import { WheelStatus } from '../../contract/records/wheel'
import { refuse } from '../serve'
import type { World } from '../world'
import { wheels } from './data'

/** A wheel as it stands now. Samples never run out: where one ends, the next of its kind begins. */
export function wheelOf(world: World, id: number) {
  const wheel = wheels.find((one) => one.id === id) ?? refuse('活动不存在')
  const { status, until } = wheel
  const rounds = until > 0 ? Math.floor((world.now() - world.begun) / until) + 1 : 1
  return {
    ...wheel,
    status: status === WheelStatus.Coming && rounds > 1 ? WheelStatus.Running : status,
    endsAt: world.begun + rounds * until,
  }
}
