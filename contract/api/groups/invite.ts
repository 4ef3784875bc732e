import type { InviteActivity, InvitedFriend, InviteNews, InvitePrize, Inviter } from '../../records/invitation'
import type { Bases } from '../endpoint'

/** Their texts stand in `message`. */
export const invite = ({ client }: Bases) => ({
  receiveRecord: client<InviteNews[]>('invitation/receive-record'),
  invitationInfo: client<InviteActivity>('invitation/detail'),
  invitationRanking: client<Inviter[]>('invitation/ranking'),
  invitationInviteRecord: client<InvitedFriend[]>('invitation/invite-record'),
  invitationReceive: client<InvitePrize>('invitation/receive'),
  invitationAgainJoin: client<null>('invitation/again-join'),
  invitationVisit: client<null>('invitation/visit'),
  invitationBatchReceive: client<InvitePrize[]>('invitation/batch-receive'),
})
