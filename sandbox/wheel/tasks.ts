/*
 * Lets players earn turns by sharing, inviting and browsing, and handles what happens when a
 * shared link is opened. Sharing stores a link under a new id; whoever opens it comes back with
 * that id, and followLink credits both sides. Rewards go straight into the player's turns, guarded
 * by marks in the same record so that repeated calls do not pay twice. The remaining routes remind
 * a player of his free turn and report news.
 */
import { TaskType, WheelStatus } from '../../contract/records/wheel'
import { api } from '../api'
import { dayOf } from '../days'
import { guarded, refuse, serve, whole, type UserCall } from '../serve'
import type { User } from '../users/user'
import type { World } from '../world'
import { conditions, RUNNING, shared, SHARES_A_DAY, tasks } from './data'
import { missingFor, player, sharedLinks, turnsLeft } from './players'
import { wheelOf } from './wheelOf'

const wonTurns = (add: number) => `<p>恭喜您获得 <span style="color:#FF951B">${add}</span> 次抽奖机会</p>`

/**
 * The returned id is what the opener later sends as task_id. The time is kept to tell newcomers
 * from users who were there before.
 */
function share({ world, user, body, now }: UserCall, type: number) {
  const id = world.nextId()
  sharedLinks(world).set(id, { id, userId: user.id, type, wheel: body.number('activity_id'), at: now })
  return id
}

/** Nobody hears later whether the link was sent, so that a share counts when its link is asked for. */
function countShare(world: World, userId: number) {
  const me = player(world, userId)
  const day = dayOf(world.now())
  // The count starts again on the first share of a new day. After three shares on one day the
  // fourth earns nothing, and the next day begins at 0.
  if (me.sharedOn.day !== day) me.sharedOn = { day, times: 0 }
  if (me.sharedOn.times >= SHARES_A_DAY) return false
  me.sharedOn.times++
  me.turns += tasks.share.add
  return true
}

/**
 * Leaves the record alone and reads a count from an earlier day as 0.
 */
export const sharesToday = (world: World, userId: number) => {
  const { day, times } = player(world, userId).sharedOn
  return day === dayOf(world.now()) ? times : 0
}

function finishBrowsing({ world, user, body }: UserCall) {
  const { browsing } = player(world, user.id)
  if (body.text('browse_url') !== tasks.browse.browse_url) refuse('浏览的页面与任务不符')
  // is_confirm_complete goes from 0 to 2 when the page is browsed, to 1 when the turn is claimed,
  // and to 3 through edit_task. Without this check a second visit would set it back to 2 and the
  // turn could be claimed again.
  if (!browsing.is_completed_browse) Object.assign(browsing, { is_completed_browse: 1, is_confirm_complete: 2 })
  return null
}

/** Claimed either on the browsed page or at the wheel, and granted once. */
function claimBrowsing(world: World, userId: number) {
  const me = player(world, userId)
  // Anything but 2 means not browsed yet or already claimed.
  if (me.browsing.is_confirm_complete !== 2) return false
  me.browsing.is_confirm_complete = 1
  me.turns += tasks.browse.add
  return true
}

/**
 * The order matters: the owner of the link is rewarded before the opener is held against the
 * wheel's condition, so an invitation pays even if the newcomer may not play yet.
 */
export function followLink(world: World, user: User, id: number) {
  const link = sharedLinks(world).get(id)
  if (!link || link.userId === user.id) return null
  const wheel = wheelOf(world, link.wheel)
  if (wheel.status === WheelStatus.Ended) return whole({ code: 6, data: null, activity_id: RUNNING })
  // me is the one who opens the link, friend the one who shared it.
  const [me, friend] = [player(world, user.id), player(world, link.userId)]
  // Counts once in the newcomer's life here, whichever links he opens, and not at all if he joined
  // before the link was made.
  if (link.type === TaskType.Invite && user.joined >= link.at && !me.counted.has('invited')) {
    me.counted.add('invited')
    friend.friends++
    friend.turns += tasks.invite.add
    friend.news.invite += tasks.invite.add
  }
  const missing = missingFor(wheel, world, user.id)
  // The order task goes along as data, with the page to shop on and the sum to reach.
  if (missing === 'order') return whole({ code: 7, msg: conditions.order, data: tasks.order })
  if (missing) return whole({ code: 3, msg: conditions.friend, data: null })
  // One turn a day for opening links, however many are opened. The mark is set after the condition
  // is met, so somebody turned away can still earn it later that day.
  const visit = `visit ${dayOf(world.now())}`
  if (me.counted.has(visit)) return null
  me.counted.add(visit)
  me.turns++
  return whole({ code: 4, data: null })
}

export const wheelTasks = [
  guarded(api.lottery.check_activity, (call) => {
    const { world, user, body } = call
    const type = body.number('task_type')
    if (wheelOf(world, body.number('activity_id')).status !== WheelStatus.Running) refuse('活动未在进行中')
    if (type === TaskType.Browse) {
      // The same task type arrives for two steps: is_add_num 1 claims the turn, anything else
      // reports the page as browsed.
      if (body.number('is_add_num') !== 1) return finishBrowsing(call)
      return claimBrowsing(world, user.id) ? whole({ code: 2, msg: wonTurns(tasks.browse.add), data: null }) : null
    }
    // The link is made even when today's shares are used up; then it comes without a turn.
    const data = { id: share(call, type) }
    // The type is tested first, so that invitations do not use up the daily shares.
    const counts = type === TaskType.Share && countShare(world, user.id)
    return counts ? whole({ code: 2, msg: wonTurns(tasks.share.add), data }) : data
  }),
  guarded(api.lottery.edit_task, ({ world, user, body }) => {
    const { browsing } = player(world, user.id)
    const state = body.number('is_confirm_complete')
    if (state === 1) claimBrowsing(world, user.id)
    // Accepted after the claim alone, so that the step to 3 cannot skip the reward.
    if (state === 3 && browsing.is_confirm_complete === 1) browsing.is_confirm_complete = 3
    return null
  }),
  guarded(api.lottery.activity_task, ({ world, user, body }) => followLink(world, user, body.number('task_id'))),
  guarded(api.lottery.daily_activity, ({ world, user, body, now }) => {
    const wheel = wheelOf(world, body.number('activity_id'))
    const { status, name } = wheel
    if (status !== WheelStatus.Running) refuse(`<p>${name}${status === WheelStatus.Coming ? '还没有开始' : '已经结束'}</p>`, 2)
    // Whoever still has to order must get past this check to do so.
    if (missingFor(wheel, world, user.id) === 'friend') refuse(conditions.friend, 3)
    const me = player(world, user.id)
    const today = dayOf(now)
    // Silent once the free turn is taken or the reminder given, hence at most one reminder a day.
    if (me.freeTurnOn === today || me.remindedOn === today) return null
    me.remindedOn = today
    return whole({ code: 4, data: null })
  }),
  guarded(api.lottery.no_read, ({ world, user }) => {
    // Must run before the news is read, because it credits new orders and adds them to the news.
    // One new order gives with_a_gift 1 here, and the next call reports nothing for it.
    const lottery_number = turnsLeft(world, user.id)
    const me = player(world, user.id)
    const { invite, with_a_gift } = me.news
    // Cleared once read, so that each gain is told one time.
    me.news = { invite: 0, with_a_gift: 0 }
    return { invite: invite ? wonTurns(invite) : '', with_a_gift: with_a_gift ? wonTurns(with_a_gift) : '', lottery_number }
  }),
  serve(api.lottery.activity_share, () => shared),
]
