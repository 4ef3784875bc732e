import { createHmac } from 'node:crypto'
import { InviteStatus, type InvitedBy, type InvitePrize } from '../../contract/records/invitation'
import { own, wallet } from '../coupons/wallet'
import { endOfRun } from '../runs'
import type { User } from '../users/user'
import { slice, userSlice, type World } from '../world'
import { activities, formerFriends, gift, RUNNING, type Activity, type Reward } from './data'

const DAY = 86_400_000

export function statusOf(world: World, { from, until }: Activity) {
  const now = world.now()
  if (now < world.begun + from) return InviteStatus.Coming
  return now < endOfRun(world, until) ? InviteStatus.Running : InviteStatus.Ended
}

interface Friend {
  userId: number
  at: number
  /** He has registered through the link, and counts. */
  isNew: boolean
  /** Of the inviter, who begins anew when he has received every reward. */
  round: number
}

/** How far a user has come with each activity. */
const progress = userSlice((world, userId) => {
  const former = (formerFriends[userId] ?? []).map(
    ([friend, daysAgo, isNew]): Friend => ({ userId: friend, at: world.begun - daysAgo * DAY, isNew, round: 0 }),
  )
  return new Map(
    activities.map(({ id }) => [id, { round: 0, friends: id === RUNNING ? former : [], received: new Set<number>() }]),
  )
})

export const progressOf = (world: World, userId: number, { id }: Activity) => progress(world, userId).get(id)!

export const invitedNow = ({ round, friends }: ReturnType<typeof progressOf>) =>
  friends.filter((friend) => friend.isNew && friend.round === round).length

/** Names who invites to what, and is no login: everybody in the chat can read it. */
export function inviteToken(world: World, userId: number, activityId: number) {
  const names = `${userId}-${activityId}`
  const seal = createHmac('sha256', world.tokenKey).update(`invitation ${names}`).digest('hex').slice(0, 16)
  return `${names}-${seal}`
}

function invitationIn(world: World, token: string) {
  const [userId, activityId] = token.split('-').map(Number)
  const activity = activities.find(({ id }) => id === activityId)
  return activity && token === inviteToken(world, userId, activityId) ? { userId, activity } : undefined
}

/** Puts the coupon where its owner finds it. */
export function handOver(world: World, userId: number, { image, offer }: Reward): InvitePrize {
  wallet(world, userId).coupons.unshift(own(world, offer))
  return prizeRecord({ image, offer })
}

function prizeRecord({ image, offer }: Reward): InvitePrize {
  const { days: _days, ...params } = offer
  return { image, params }
}

/** Who has registered through a link. He may log in again by another one before he has heard that he was welcome. */
const welcomed = slice(() => new Set<number>())

/** What the link brings that a login began on. Only who registers counts for his inviter, and gets the gift. */
export function followInvitation(world: World, friend: User, token: string): InvitedBy | null {
  const invitation = invitationIn(world, token)
  if (!invitation || invitation.userId === friend.id) return null
  if (statusOf(world, invitation.activity) !== InviteStatus.Running) return null
  const { friends, round } = progressOf(world, invitation.userId, invitation.activity)
  const isWelcomed = welcomed(world).has(friend.id)
  const isNew = !!friend.is_new && !isWelcomed
  if (!friends.some(({ userId }) => userId === friend.id)) friends.unshift({ userId: friend.id, at: world.now(), isNew, round })
  if (!friend.is_new) return { is_new: false }
  if (isWelcomed) return { is_new: true, ...prizeRecord(gift) }
  welcomed(world).add(friend.id)
  return { is_new: true, ...handOver(world, friend.id, gift) }
}
