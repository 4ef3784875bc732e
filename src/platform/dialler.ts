import { coverApp } from './appLifecycle'
import { openSurface } from './simulator/surfaces'

/** Resolves when the person is back, whether he has called or not. */
export const makePhoneCall = (number: string) =>
  coverApp(() => openSurface<void>(() => import('./simulator/Dialler.vue'), { number: String(number) }))
