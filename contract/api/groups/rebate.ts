/*
 * Names the friend rebate calls for links, details and rewards, with only `friend` typed.
 */
import type { FriendRebate } from '../../records/rebate'
import type { Bases } from '../endpoint'

export const rebate = ({ api }: Bases) => ({
  friend: api<FriendRebate>('FriendRebate/pull-new/get-links'),
  sharefriend: api('FriendRebate/friend-rebate/pull-new-detail'),
  issuereward: api('FriendRebate/friend-rebate/pull-new-add'),
})
