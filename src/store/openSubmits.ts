import { getStorage, setStorage } from '@/platform/storage'

/** An order that went out, and whose answer nobody has seen yet. */
export interface OpenSubmit {
  /** In ms since 1970, by the server's clock. */
  sentAt: number
  /** The goods of each shop's part. */
  parts: string[]
}

interface Submits {
  /** By user. */
  open: Partial<Record<string, OpenSubmit>>
  /** Orders that are accounted for, the newest last. */
  known: string[]
}

/** Logins that end and emptied caches must not touch this entry: forgetting it could charge somebody twice. */
export const OPEN_SUBMITS = 'OPEN_SUBMITS'

export const readSubmits = (): Submits => getStorage<Submits>(OPEN_SUBMITS) || { open: {}, known: [] }

export const keepSubmits = (submits: Submits) => setStorage(OPEN_SUBMITS, submits)
