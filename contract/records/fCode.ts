import type { Id } from './id'

export enum FCodeStatus {
  Unused = 1,
  Used = 2,
  Expired = 3,
}

/** A code in a user's account, good for one piece of its goods. */
export interface FCodeRecord {
  id: Id
  code: string
  start_time: string
  end_time: string
  status: FCodeStatus
  goods_name: string
}

/** The page on which a phone number gets an F-code. */
export interface FCodeTopic {
  name: string
  background_url: string
}
