/*
 * Serves the wheel's pages and its draw, and gives the sandbox levers over luck, turns and
 * invitations. Reading an activity works without a user, while drawing and listing one's own
 * prizes need one. The state lies in the player records, the winnings and the shared links, which
 * the routes and the levers both work on, so a lever's effect shows in the next call.
 */
import type { WheelActivity, Winner } from '../../contract/records/wheel'
import { PrizeType } from '../../contract/records/prize'
import { TaskType, WheelStatus } from '../../contract/records/wheel'
import { api } from '../api'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import { act } from '../levers'
import { winningRecord } from '../lottery/winningRecord'
import { winnings } from '../lottery/winnings'
import { pageOf } from '../paging'
import { guarded, refuse, serve, type Call } from '../serve'
import { recommended } from '../userCentre/recommended'
import { maskedName } from '../users/maskedName'
import { addUser, users } from '../users/user'
import type { World } from '../world'
import { conditions, formerWinners, prizes, rule, shared, tasks, type Wheel } from './data'
import { draw, luck } from './draw'
import { missingFor, player, sharedLinks, turnsLeft } from './players'
import { followLink, sharesToday, wheelTasks } from './tasks'
import { wheelOf } from './wheelOf'

const MARKET = 1
const MINUTE = 60_000
const PAGE = 10
/**
 * Real and former winners together.
 */
const SHOWN_WINNERS = 30

function winners(world: World, wheel: Wheel): Winner[] {
  // Winnings from before the world began are left out. The rest are matched by the wheel's name,
  // because a winning holds no wheel id.
  const real = [...users(world).values()].flatMap(({ id, nickname }) =>
    winnings(world, id)
      .filter(({ wonAt, activity }) => wonAt >= world.begun && activity.name === wheel.name)
      .map(({ name, wonAt }) => ({ nickname: maskedName(nickname), name, at: wonAt })),
  )
  // Dated back from the start of the world, so they are older than any real win: 6 minutes ago
  // means 6 minutes before the start. They appear alike for whichever wheel is asked about.
  const former = formerWinners.map(([nickname, prize, minutesAgo]) => ({
    nickname,
    name: prizes.find(({ id }) => id === prize)!.name,
    at: world.begun - minutesAgo * MINUTE,
  }))
  // Sorted before the cut, so that real wins push out the former ones: with 30 real wins none of
  // those is left. The slice turns a time like 2026-01-18 19:20:00 into 01-18 19:20.
  return [...real, ...former]
    .sort((one, other) => other.at - one.at)
    .slice(0, SHOWN_WINNERS)
    .map(({ at, ...winner }) => ({ ...winner, time: momentOf(at).slice(5, 16) }))
}

/**
 * Answers two routes, with or without a user.
 */
function activity(call: Call): WheelActivity {
  const { world, user, body } = call
  const wheel = wheelOf(world, body.number('activity_id'))
  const isRunning = wheel.status === WheelStatus.Running
  const progress = user ? sharesToday(world, user.id) : 0
  // A visitor without an account sees 0 turns and an untouched browsing task, and so does not need
  // a player record. A signed-in user sees 0 turns too while the wheel is not running, though his
  // earned turns are kept. A coming wheel shows no winners, not even the former ones.
  return {
    activity_name: wheel.name,
    status: wheel.status,
    lottery_number: user && isRunning ? turnsLeft(world, user.id) : 0,
    end_time: Math.ceil(wheel.endsAt / 1000),
    rule,
    activity_prize: prizes.map(({ id, image }) => ({ id, image })),
    winning_list: wheel.status === WheelStatus.Coming ? [] : winners(world, wheel),
    task: [{ ...tasks.share, progress }, tasks.invite, tasks.order, tasks.browse],
    ...(user ? player(world, user.id).browsing : { is_completed_browse: 0, is_confirm_complete: 0 }),
    share_list: shared,
    market_id: MARKET,
    market_list: recommended(call, PAGE),
  }
}

const { Cash, Balance } = PrizeType

/** The tab for red packets holds whatever is money; 0 is everything. */
const isOfKind = (type: number, wanted: number) =>
  !wanted || type === wanted || (wanted === Balance && type === Cash)

export const wheel: Domain = {
  routes: [
    ...wheelTasks,
    serve(api.lottery.activity_info, activity),
    serve(api.lottery.activity_detail, activity),
    serve(api.lottery.activity_winning_list, ({ world, body }) => winners(world, wheelOf(world, body.number('activity_id')))),
    serve(api.lottery.marketing_goods_list, (call) => recommended(call, PAGE)),
    guarded(api.lottery.lucky_draw, (call) => {
      const wheel = wheelOf(call.world, call.body.number('activity_id'))
      const { status } = wheel
      // draw looks at neither the status nor the condition, so both are checked here, before a
      // turn is spent.
      if (status !== WheelStatus.Running) refuse(status === WheelStatus.Coming ? '活动未开始' : '活动已结束')
      // Says what the user still lacks, friend or order, and that word picks the message.
      const missing = missingFor(wheel, call.world, call.user.id)
      if (missing) refuse(conditions[missing], 2)
      return draw(call)
    }),
    guarded(api.lottery.activity_inner, ({ world, user, body }) => {
      const { name } = wheelOf(world, body.number('activity_id'))
      // Filtered before paging, so that the page count fits the chosen tab and wheel.
      const won = winnings(world, user.id).filter((one) => one.activity.name === name && isOfKind(one.type, body.number('type')))
      const { list, page_count } = pageOf(won, body, PAGE)
      return { list: list.map((winning) => winningRecord(world, user.id, winning)), page_count }
    }),
  ],
  acts: [
    act('next-prize', '下次抽中', (world, { user_id = '0', prize_id }) => luck.choose(world, Number(user_id), Number(prize_id))),
    act('give-turns', '赠送抽奖机会', (world, { user_id, turns = '1' }) => {
      // Added to the earned turns, which outlast the day, so the free turn is untouched.
      player(world, Number(user_id)).turns += Number(turns)
    }),
    act('follow-wheel-link', '新朋友打开转盘链接', (world, { task_id }) => {
      // A new user for each click, because followLink rewards an invitation once for each
      // newcomer, and not for those who joined before the link was made.
      followLink(world, addUser(world, {}), Number(task_id))
    }),
  ],
  desk(app, world) {
    app.get('/wheel', (c) => {
      // Each prize is offered as the next one, and the one already chosen is marked.
      const choices = prizes.map(({ id, name }) => ({
        fields: { prize_id: String(id) },
        subject: name,
        detail: '大转盘',
        acts: [{ name: 'next-prize', title: '下次抽中', isChosen: luck.next(world)?.id === id }],
      }))
      // Links shared for other tasks stay out, since following them brings their owner nothing.
      const invitations = [...sharedLinks(world).values()]
        .filter(({ type }) => type === TaskType.Invite)
        .map(({ id, userId, wheel }) => ({
          fields: { task_id: String(id) },
          subject: users(world).get(userId)!.nickname,
          detail: `邀请好友转${wheelOf(world, wheel).name}`,
          acts: [{ name: 'follow-wheel-link', title: '新朋友打开' }],
        }))
      return c.json([...invitations, ...choices])
    })
  },
}
