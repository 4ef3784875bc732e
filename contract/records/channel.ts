import type { DecoratedPage } from './decoratedPage'

/** A decorated page that a promotion sends customers to. */
export interface Channel extends Pick<DecoratedPage, 'template' | 'time_all'> {
  /** Its name. */
  info: string
}

/** Something that somebody has just bought. */
export interface Purchase {
  /** 1 = a goods. */
  type: number
  /** Leads to what was bought. */
  url: string
  user: string
  avatar_url: string
  address: string
  /** The whole sentence. */
  content: string
}

/** Stands beside the purchase. */
export interface PurchaseAge {
  /** Tells one purchase from another. */
  md5: string
  /** Seconds since then. */
  cha_time: number
}
