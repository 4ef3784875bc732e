import type { Bases } from '../endpoint'

export const invite = ({ client }: Bases) => ({
  receiveRecord: client('invitation/receive-record'),
  invitationInfo: client('invitation/detail'),
  invitationRanking: client('invitation/ranking'),
  invitationInviteRecord: client('invitation/invite-record'),
  invitationReceive: client('invitation/receive'),
  invitationAgainJoin: client('invitation/again-join'),
  invitationVisit: client('invitation/visit'),
  invitationBatchReceive: client('invitation/batch-receive'),
})
