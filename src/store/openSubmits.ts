import { getStorage, setStorage } from '@/platform/storage'
import { OPEN_SUBMITS } from './ownEntries'
import { serverNow } from './serverClock'

/** An order that went out, and whose answer nobody has seen yet. */
export interface OpenSubmit {
  /** Names it to the server, which places it once however often it comes. */
  key: string
  /** Whose it is. */
  user: string
  /** Keeps orders apart that other requests place. */
  kind: string
  /** When it went out first, in ms since 1970, by the server's clock. */
  sentAt: number
  /** What each of its orders holds, as their list tells it. */
  parts: string[]
  /** What else sets it apart from orders of the same goods. */
  wish: string
}

interface Submits {
  open: OpenSubmit[]
  /** Orders that are accounted for, the newest last. */
  known: string[]
  /** Orders that the buyer has paid or called off himself, the newest last. */
  settled: string[]
}

/** After that time whoever orders the same again wants it again, in ms. */
const LIFE = 24 * 3_600_000

export function readSubmits(): Submits {
  const { open = [], known = [], settled = [] } = getStorage<Partial<Submits>>(OPEN_SUBMITS) || {}
  return { open: Object.values(open).filter(({ sentAt }) => sentAt > serverNow() - LIFE), known, settled }
}

export const keepSubmits = (submits: Partial<Submits>) => setStorage(OPEN_SUBMITS, { ...readSubmits(), ...submits })
