import type { World } from './world'

/**
 * When a sample activity ends that first ends so long after the world has begun, both in ms. Samples never run out: where
 * one ends, the next of its kind begins.
 */
export function endOfRun(world: World, until: number) {
  const runs = until > 0 ? Math.floor((world.now() - world.begun) / until) + 1 : 1
  return world.begun + runs * until
}
