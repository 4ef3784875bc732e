/*
 * Plays the lottery wheels through the sandbox API: drawing, collecting prizes, earning turns by
 * tasks and getting into wheels that set conditions. `playerOf` wraps the calls for wheel 1, while
 * the later tests address other wheels directly. Levers settle what would otherwise be left to
 * chance or to other people, such as the next prize or a friend following a link. They must be
 * pulled before the call that depends on them. Turn counts are the thread through most checks: a
 * user starts the day with one, and tasks add to it.
 */
import { TaskType, WheelStatus } from '@contract/records/wheel'
import { api } from '@sandbox/api'
import { couponsOf } from '@sandbox/coupons/wallet'
import { purseOf } from '@sandbox/funds/accounts'
import { users } from '@sandbox/users/user'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

const DAY = 86_400_000
const wheel = { activity_id: 1 }

/**
 * The id has to be that of the shopper, because the lever for the next prize names its user
 * explicitly. The functions close over `lin` and do not use `this`, so tests may take them out of
 * the object.
 */
const playerOf = (lin: ReturnType<typeof shopper>, id = 1001) => ({
  turns: async () => Number((await lin.post(api.lottery.activity_info, wheel)).data.lottery_number),
  draw: (draw_id: string, prize_id?: number) => {
    // Without a prize id the lever is left alone and the sandbox picks the prize.
    if (prize_id) lin.sandbox.levers.act('next-prize', { user_id: String(id), prize_id: String(prize_id) })
    return lin.post(api.lottery.lucky_draw, { ...wheel, source: 1, draw_id })
  },
  wins: async (type = 0) => (await lin.post(api.lottery.activity_inner, { ...wheel, page: 1, type })).data.list,
  check: (task_type: number, more = {}) => lin.post(api.lottery.check_activity, { ...wheel, task_type, ...more }),
})

it('answers a draw that is asked for again with the same prize, and takes one turn', async () => {
  const lin = shopper(1001)
  const { draw, turns, wins } = playerOf(lin)
  const before = purseOf(lin.world, 1001).money
  const first = await draw('a', 15)
  expect(first.data.prize_info).toMatchObject({ type: 5, balance: '5.00' })
  // Prize 12 is lined up, yet the repeated `draw_id` brings back the first answer unchanged. The
  // purse gains 5.00 once, which is 500 in hundredths, and the single turn of the day is used up.
  expect((await draw('a', 12)).data).toEqual(first.data)
  expect([purseOf(lin.world, 1001).money - before, await turns()]).toEqual([500, 0])
  // A new `draw_id` is a new draw, and with no turn left it is answered with 2.
  expect((await draw('b')).code).toBe(2)
  expect((await wins(5))[0]!.id).toBe(first.data.winning_id)

  lin.sandbox.levers.moveClock(DAY)
  expect(await turns()).toBe(1)
})

it('puts every kind of prize where it can be used, and nothing for a miss', async () => {
  const lin = shopper(1002)
  const { draw, wins } = playerOf(lin, 1002)
  // Six draws follow, more than the day's own turn would allow.
  lin.sandbox.levers.act('give-turns', { user_id: '1002', turns: '8' })
  for (const prize of [11, 12, 13, 14, 16, 17]) await draw(`draw ${prize}`, prize)
  // Six draws leave five rows, since the miss is not listed among the wins.
  expect((await wins()).map(({ prize_type }) => prize_type)).toEqual([1, 6, 2, 4, 1])
  const [coupon] = await wins(1)
  // The prize row names the coupon by its id in the wallet, which proves that the coupon really
  // arrived there and is not merely announced.
  const mine = couponsOf(lin.world, 1002).find(({ user_coupon_id }) => user_coupon_id === coupon!.user_coupon_info.user_coupon_id)
  expect(mine).toMatchObject({ status: 0, min_price: '99' })
})

it('counts three shares a day, and browsing once however it is claimed', async () => {
  const { check, turns } = playerOf(shopper(1001))
  const codes = []
  for (let i = 0; i < 4; i++) codes.push((await check(TaskType.Share)).code)
  // Three shares are answered with 2 and each adds a turn; the fourth gets 0 and adds none. With
  // the day's own turn that makes 1 + 3 = 4.
  expect([codes, await turns()]).toEqual([[2, 2, 2, 0], 4])

  // A separate shopper, so that the turns earned by sharing do not enter the count below.
  const lin = shopper(1001)
  const browser = playerOf(lin)
  expect((await browser.check(TaskType.Browse, { browse_url: '/pages/elsewhere' })).code).toBe(1)
  const browse_url = '/pages/specialTopic/specialTopic?page_id=3'
  expect((await browser.check(TaskType.Browse, { browse_url })).code).toBe(0)
  await lin.post(api.lottery.edit_task, { ...wheel, is_confirm_complete: 1 })
  expect((await browser.check(TaskType.Browse, { is_add_num: 1 })).code).toBe(0)
  // Browsing was claimed in three ways after the wrong page was refused, but only one turn was
  // added: 1 + 1 = 2.
  expect(await browser.turns()).toBe(2)
})

it('thanks the sharer for a friend who joined through his link, and the friend once a day', async () => {
  const lin = shopper(1001)
  const { data } = await playerOf(lin).check(TaskType.Invite)
  const visit = (id: number) => lin.as(id).post(api.lottery.activity_task, { task_id: data!.id, is_new_user: 1 })
  // Opening one's own link gives 0. The friend gets 4 on the first visit and 0 on the second that
  // day.
  expect([(await visit(1001)).code, (await visit(1002)).code, (await visit(1002)).code]).toEqual([0, 4, 0])
  // User 1002 claimed to be new, but no thanks are waiting: the claim in the request is not
  // enough.
  expect((await lin.post(api.lottery.no_read, wheel)).data.invite).toBe('')

  // Sets the joining moment just after the present one, so this user counts as having joined since
  // the link was made.
  users(lin.world).get(1003)!.joined = lin.world.now() + 1
  await visit(1003)
  await visit(1003)
  // The second visit adds nothing: the notice speaks of 2, and the total of 3 fits the day's turn
  // plus those two. Reading the notice also clears it, so the next read is empty.
  expect((await lin.post(api.lottery.no_read, wheel)).data).toMatchObject({ invite: expect.stringContaining('2'), lottery_number: 3 })
  expect((await lin.post(api.lottery.no_read, wheel)).data.invite).toBe('')
})

it('keeps a wheel for those who have brought a friend, or ordered, and lets the others do so', async () => {
  const lin = shopper(1001)
  const comeIn = async (activity_id: number) => (await lin.post(api.lottery.daily_activity, { activity_id })).code
  const draw = async (activity_id: number) => (await lin.post(api.lottery.lucky_draw, { activity_id, source: 1 })).code
  const invite = async (activity_id: number) =>
    (await lin.post(api.lottery.check_activity, { activity_id, task_type: TaskType.Invite })).data!.id
  const follow = (task_id: unknown) => lin.as(1002).post(api.lottery.activity_task, { task_id: Number(task_id), is_new_user: 0 })
  const task_id = await invite(4)
  // Being shut out shows in both ways in, and a user who is not new does not open wheel 4 by
  // following the link. The task is created first because its id is needed here and again for the
  // lever.
  expect([await comeIn(4), await draw(4), (await follow(task_id)).code]).toEqual([3, 2, 3])
  // Wheel 5 answers with a page to go to, where wheel 4 gave only a code.
  expect(await follow(await invite(5))).toMatchObject({ code: 7, data: { page_url: expect.any(String) } })
  expect([await comeIn(5), await draw(5)]).toEqual([4, 2])

  // Plays a friend following the link of the first task, after which both entering and drawing
  // succeed.
  lin.sandbox.levers.act('follow-wheel-link', { task_id: String(task_id) })
  expect([await comeIn(4), await draw(4)]).toEqual([0, 0])
})

it('starts a wheel on the day that was told', async () => {
  const { post, sandbox, world } = shopper(1001)
  const coming = { activity_id: 2 }
  const { status, end_time } = (await post(api.lottery.activity_info, coming)).data
  expect([status, (await post(api.lottery.lucky_draw, coming)).msg]).toEqual([WheelStatus.Coming, '活动未开始'])

  // For a coming wheel `end_time` is the moment its waiting ends, in seconds. Multiplying by 1000
  // matches the world's clock, and the extra 1000 lands one second after the start.
  sandbox.levers.moveClock(Number(end_time) * 1000 - world.now() + 1000)
  const now = (await post(api.lottery.activity_info, coming)).data
  expect(now.status).toBe(WheelStatus.Running)
  // Once the wheel runs, the same field holds a later moment, so a countdown has a new target.
  expect(Number(now.end_time)).toBeGreaterThan(Number(end_time))
  expect((await post(api.lottery.lucky_draw, coming)).code).toBe(0)
})
