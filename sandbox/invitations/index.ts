/*
 * Serves the invitation activities: details, ranking, recent rewards, a user's friends, the
 * claiming of rewards and a new round after that. Handlers that concern one activity find it from
 * the request and then work on the user's progress, an object that they change in place. Claiming
 * marks a rung as received, adds a line to the news shared by the world and hands over the coupon.
 * For the desk, an operator's act lets a friend register through a chosen user's link.
 */
import { InviteStatus, type InviteActivity, type InviteNews, type Inviter } from '../../contract/records/invitation'
import { api } from '../api'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import type { Fields } from '../fields'
import { act } from '../levers'
import { endOfRun } from '../runs'
import { guarded, refuse, serve, whole, type Call } from '../serve'
import { maskedName } from '../users/maskedName'
import { addUser, users } from '../users/user'
import { slice, type World } from '../world'
import { activities, formerInviters, formerNews, look, rule, RUNNING, rungs } from './data'
import { followInvitation, handOver, invitedNow, inviteToken, progressOf, statusOf } from './inviting'
import { rebate } from './rebate'

const SHOWN = 20

/**
 * An unknown id ends the request here, so callers can rely on getting an activity.
 */
const activityIn = (fields: Fields) =>
  activities.find(({ id }) => id === fields.number('activity_id')) ?? refuse('活动不存在')

/**
 * Times go out in whole seconds, the start rounded down and the end rounded up, so the shown span
 * is never shorter than the real one.
 */
function detail({ world, user, query }: Call): InviteActivity {
  const activity = activityIn(query)
  const status = statusOf(world, activity)
  // Undefined for a visitor, who then sees a count of 0, no received prizes and an empty token.
  const mine = user && progressOf(world, user.id, activity)
  return {
    title: activity.title,
    ...look,
    start_time: Math.floor((world.begun + activity.from) / 1000),
    end_time: Math.ceil(endOfRun(world, activity.until) / 1000),
    is_open: status === InviteStatus.Coming ? 1 : 0,
    status,
    prizes: rungs.map(({ id, image, friends: user_num }, sort) => ({ id, image, user_num, sort })),
    invite_count: mine ? invitedNow(mine) : 0,
    receive_prize: mine ? [...mine.received] : [],
    rule,
    invite_token: user ? inviteToken(world, user.id, activity.id) : '',
  }
}

/**
 * Adds the friends won in this world to the sample counts: 9 from the samples and 2 new ones make
 * 11. Users with a sum of 0 are left out.
 */
function ranking({ world, query }: Call): Inviter[] {
  const activity = activityIn(query)
  // Without this the sample counts would already show for an activity that has not begun.
  if (statusOf(world, activity) === InviteStatus.Coming) return []
  const former = new Map(formerInviters)
  return [...users(world).values()]
    .map(({ id, avatar_url, nickname }) => {
      // Counts new friends of every round, unlike invitedNow, so a user who begins anew keeps his
      // place.
      const { friends } = progressOf(world, id, activity)
      return { avatar_url, nickname, user_num: (former.get(id) ?? 0) + friends.filter(({ isNew }) => isNew).length }
    })
    .filter(({ user_num }) => user_num)
    .sort((one, other) => other.user_num - one.user_num)
    .slice(0, SHOWN)
}

/** The newest first. */
const news = slice((world) =>
  formerNews.map(([user, amount], i): InviteNews => ({
    id: i + 1,
    nickname: maskedName(users(world).get(user)!.nickname),
    coupon: `${amount}元`,
  })),
)

/** Hands out the reward of each of these rungs that is reached and not received yet. */
function receive({ world, user, body }: Call & { user: { id: number; nickname: string } }, wanted: typeof rungs) {
  const mine = progressOf(world, user.id, activityIn(body))
  // With 3 new friends in this round and the first rung received, only the rung for 3 friends is
  // due; the one for 5 is out of reach.
  const due = wanted.filter(({ id, friends }) => friends <= invitedNow(mine) && !mine.received.has(id))
  return due.map((rung) => {
    // The filter above reads this set, so the mark is what keeps a later request from paying the
    // same rung twice.
    mine.received.add(rung.id)
    news(world).unshift({ id: world.nextId(), nickname: maskedName(user.nickname), coupon: `${rung.offer.sub_price}元` })
    return handOver(world, user.id, rung)
  })
}

/** A stranger registers through the user's link. */
function friendJoins(world: World, { user_id }: Record<string, string>) {
  const friend = addUser(world, {})
  followInvitation(world, friend, inviteToken(world, Number(user_id), RUNNING))
  // Cleared only now, because followInvitation reads the flag to decide whether the friend counts
  // and gets the gift.
  friend.is_new = 0
}

export const invitations: Domain = {
  routes: [
    ...rebate,
    serve(api.invite.invitationInfo, detail),
    serve(api.invite.invitationRanking, ranking),
    serve(api.invite.receiveRecord, ({ world }) => news(world).slice(0, SHOWN)),
    guarded(api.invite.invitationInviteRecord, ({ world, user, query }) =>
      progressOf(world, user.id, activityIn(query)).friends.map(({ userId, at, isNew }) => {
        const { avatar_url, nickname } = users(world).get(userId)!
        return { avatar_url, nickname, invite_time: momentOf(at), status: isNew ? 1 : 2 }
      }),
    ),
    serve(api.invite.invitationVisit, ({ body }) => {
      // A visit is not recorded; the call only refuses an unknown activity.
      activityIn(body)
      return null
    }),
    guarded(api.invite.invitationReceive, (call) => {
      // An unknown prize gives an empty list, so it is refused with the same words as one that is
      // already received or not yet reached.
      const rung = rungs.filter(({ id }) => id === call.body.number('prize_id'))
      return receive(call, rung)[0] ?? refuse('奖励已领取，或邀请人数还不够')
    }),
    guarded(api.invite.invitationBatchReceive, (call) => {
      const received = receive(call, rungs)
      return received.length ? received : refuse('没有可以领取的奖励')
    }),
    guarded(api.invite.invitationAgainJoin, ({ world, user, body }) => {
      const activity = activityIn(body)
      if (statusOf(world, activity) !== InviteStatus.Running) refuse('活动未在进行中')
      const mine = progressOf(world, user.id, activity)
      if (mine.received.size < rungs.length) refuse('领取全部奖励后才能再次参与')
      // Both steps are needed. Earlier friends stay in the list under their old round, so raising
      // it brings invitedNow back to 0, and clearing the set opens the rungs again. With the old
      // round, the same friends would earn each reward a second time.
      mine.round++
      mine.received.clear()
      return whole({ code: 0, message: '参与成功，快去邀请好友吧', data: null })
    }),
  ],
  acts: [act('friend-joins', '好友通过邀请注册', friendJoins)],
  // Lists only users with ids below 2000. The id goes out as text because acts take their fields
  // as strings, and friendJoins turns it back into a number.
  desk(app, world) {
    app.get('/inviters', (c) =>
      c.json(
        [...users(world).values()]
          .filter(({ id }) => id < 2000)
          .map(({ id, nickname }) => ({
            fields: { user_id: String(id) },
            subject: nickname,
            detail: `邀友有礼 已邀请${invitedNow(progressOf(world, id, activities[0]))}人`,
            acts: [{ name: 'friend-joins', title: '好友注册' }],
          })),
      ),
    )
  },
}
