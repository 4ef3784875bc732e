/*
 * Wraps a chooser of pictures or films: permission comes first, so `show` never runs without it,
 * and an empty list from `show` counts as cancelling.
 */
import { coverApp } from '../appLifecycle'
import { PhoneFailure } from '../failure'
import { askPermission } from '../simulator/permissions/askPermission'

export type MediaSource = 'album' | 'camera'

/** What is taken on the spot needs no look into the album. */
export async function pick<Picked>(facility: string, source: MediaSource[], show: () => Promise<Picked[]>) {
  // With both sources allowed, only `photos` is asked for.
  const kind = source.includes('album') ? 'photos' : 'camera'
  if ((await askPermission(kind)) !== 'granted') throw new PhoneFailure(`${facility}:fail No Permission`)
  const picked = await coverApp(show)
  if (!picked.length) throw new PhoneFailure(`${facility}:fail cancel`)
  return picked
}
