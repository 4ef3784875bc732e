/*
 * Drives the herb garden of the sandbox shop through its API as a shopper would, from planting to
 * the order for the reward. `beforeEach` puts a new shopper into `lin`, and other people are
 * reached with `lin.as`, which acts in the same world. Where the API would take too long, a test
 * writes into the garden itself or moves the world's clock instead of waiting. In most tests
 * something has to be planted first. A refusal shows either as `code` 1 or as an answer without
 * the expected amount.
 */
import { api } from '@sandbox/api'
import { drops, stages } from '@sandbox/garden/data'
import { gardenOf } from '@sandbox/garden/garden'
import { marksOf } from '@sandbox/health/marks'
import { isPublished, works, type Work } from '@sandbox/health/work'
import { beforeEach, expect, test } from 'vitest'
import { previewOf, submit } from './buyer'
import { shopper } from './shopper'

const HOUR = 3_600_000
/**
 * The invitation test leans on the difference between these users: when FRIEND plants for LIN, LIN
 * gains 30 of water, and when ZHOU does, he gains nothing.
 */
const [LIN, ZHOU, FRIEND] = [1001, 1002, 2001]

let lin: ReturnType<typeof shopper>
beforeEach(() => {
  lin = shopper(LIN)
})

/** Brings the clock to this hour of the shop's next day. */
function nextDayAt(hour: number) {
  // The shop's day begins eight hours ahead of UTC, so the shift makes the remainder below count
  // from the shop's midnight.
  const now = lin.world.now() + 8 * HOUR
  // Goes to the coming midnight and then on to the hour: at 15:00, `nextDayAt(10)` moves 24 - 15 +
  // 10 = 19 hours. Even a call at 10:00 for 10:00 moves a whole day.
  lin.world.moveClock(24 * HOUR - (now % (24 * HOUR)) + hour * HOUR)
}

async function progress({ get }: typeof lin) {
  // `user` and `invite` stand beside `data` in the answer, not in it. With nothing planted there
  // is no herb to unwrap, hence the `?.` below.
  const { data, user, invite } = await get(api.plant.user_progress_herb)
  return { herb: data?.data, user, invite }
}
const plant = ({ post }: typeof lin, plant_uid: number | string = '') => post(api.plant.user_plant_herb, { id: 1, plant_uid })

test('a herb grows from the first can of water to the harvest, which is given once', async () => {
  expect(await progress(lin)).toEqual({ herb: undefined, user: {}, invite: {} })
  await plant(lin)
  // A second planting is refused while the first herb still grows.
  expect((await plant(lin)).code).toBe(1)
  const { id } = (await progress(lin)).herb!
  expect((await progress(lin)).user).toMatchObject({ water_num: 20, is_reservoir_water: 1 })

  const hints: number[] = []
  for (let i = 0; i < 2; i++) {
    // Read before each can, so the two values belong to zero and one watering; the third, read
    // after the loop, is the first to be 1.
    hints.push((await progress(lin)).herb!.is_teaching)
    await lin.get(api.plant.user_water, { id })
  }
  expect([...hints, (await progress(lin)).herb!.is_teaching]).toEqual([0, 0, 1])
  // The 20 of water at the start are enough for two cans but not for a third.
  expect((await lin.get(api.plant.user_water, { id })).code).toBe(1)

  // Filled by hand, since a refused can would leave the status as it is and the loop below would
  // never end.
  gardenOf(lin.world, LIN).pot = 1000
  const won = []
  while ((await progress(lin)).herb!.status !== 3) won.push((await lin.get(api.plant.user_water, { id })).reward_data?.stage_goods_name)
  // Most cans bring no prize and push undefined, which the filter drops. What remains must be the
  // prizes of `stages[1]` and `stages[2]`, in that order.
  expect(won.filter(Boolean)).toEqual(stages.slice(1, 3).map(({ prize }) => prize.name))

  const harvest = () => lin.get(api.plant.user_success_herb, { id })
  // Harvesting again repeats the same answer instead of failing; the total below shows that it
  // adds no further reward.
  expect((await harvest()).data).toEqual((await harvest()).data)
  expect((await progress(lin)).herb).toBeUndefined()
  expect((await lin.get(api.plant.user_reward)).data.total).toBe(stages.length)
  expect((await lin.get(api.plant.herb_list)).data).toMatchObject([{ title: '枸杞', num: 1 }])
})

test('what a herb has borne is ordered for nothing, once, and again after the order was called off', async () => {
  // Puts a ripe herb straight into the garden, so that the harvest can be asked for without any
  // watering.
  gardenOf(lin.world, LIN).herb = { id: 9, waterings: 14 }
  const { url } = (await lin.get(api.plant.user_success_herb, { id: 9 })).data.data
  // The answer names the goods only inside the link to their page.
  const goods_id = Number(/id=(\d+)/.exec(url)![1])
  const small = { attr_id: 101, attr_name: '250g' }
  const wanted = (num: number) => [{ mch_id: 0, goods_list: [{ goods_id, attr: [small], num }] }]
  // Gives back the message with which a preview is answered, by default for Lin and one piece.
  const refusal = ({ post } = lin, num = 1) => post(api.order.new_submit_preview, { mch_list: wanted(num) }).then(({ msg }) => msg)

  // Zhou has harvested nothing and is told to wait for ripeness; Lin has, but may take only one.
  expect([await refusal(lin.as(ZHOU)), await refusal(lin, 2)]).toEqual([expect.stringContaining('成熟后'), expect.stringContaining('限购1个')])
  const preview = await previewOf(lin, wanted(1))
  expect(preview).toMatchObject({ coupon_after_sum_price: '0.00', mch_list: [{ express_price: '0.00', plant_activity: { plant_activity: '草药园奖励' } }] })
  // Nothing is due, so the order counts as paid at once, whichever payment was chosen.
  expect(await submit(lin, preview, { payment: [1] })).toMatchObject({ code: 0, data: { pay_type: 'PRESENT_PAY' } })
  const { url: link, is_exchange } = (await lin.get(api.plant.user_reward)).data.data[0]
  expect([is_exchange, await refusal()]).toEqual([1, '该奖励已兑换，请在订单列表中查看'])
  // Once exchanged, the reward's link leads to the order instead of the goods.
  const order_id = Number(/order_id=(\d+)/.exec(link)![1])
  expect((await lin.get(api.order.order_is_pay, { order_id })).data.is_pay).toBe(1)

  expect((await lin.get(api.order.detail, { order_id })).data).toMatchObject({ order_type: 1, pay_type: -1, plant_activity: '草药园奖励' })
  // The preview dates from before the first order, so the reward has to be checked again on
  // submitting, not just on previewing.
  expect(await submit(lin, preview, { payment: [1], part: { content: '再来一份' } })).toMatchObject({ code: 1 })

  // A paid order is not undone by the buyer's request alone; the shop's consent on the next line
  // belongs to it, and then the reward is free again.
  await lin.get(api.order.revoke, { order_id })
  lin.sandbox.levers.act('agree-refund', { order_id: String(order_id) })
  expect(await refusal()).toBe('')
})

test('seven days in a row bring more each day; a missed one begins them anew', async () => {
  await plant(lin)
  const sign = async () => (await lin.get(api.plant.sign_day)).add_water_num
  const table = async () => {
    const { sign_day_id, is_sign_day, data } = await lin.get(api.plant.plant_task, { type: 5 })
    // Gives the day within the row, whether today is signed, and how many days are marked. After
    // the third signature that is [3, 1, 3].
    return [sign_day_id, is_sign_day, data.filter((day) => 'is_sign_day' in day && day.is_sign_day).length]
  }
  expect(await table()).toEqual([1, 0, 0])
  const grams = []
  for (let day = 1; day <= 7; day++) {
    grams.push(await sign())
    expect(await table()).toEqual([day, 1, day])
    // A second signature on the same day is refused and must not move the row on.
    expect((await lin.get(api.plant.sign_day)).code).toBe(1)
    nextDayAt(10)
  }
  expect(grams).toEqual([15, 15, 20, 20, 25, 25, 50])
  // The eighth morning starts a new row at day 1 with no marks left from the full one.
  expect(await table()).toEqual([1, 0, 0])
  await sign()
  nextDayAt(10)
  // Two moves in a row leave one whole day without a signature, which is what breaks the row.
  nextDayAt(10)
  expect(await table()).toEqual([1, 0, 0])
})

test('each drop of rain can be picked once a day, and the reservoir opens at eight on the next day', async () => {
  await plant(lin)
  const { id } = (await progress(lin)).herb!
  nextDayAt(9)
  const pick = async (drop: number) => (await lin.get(api.plant.receive_water, { id: drop })).add_water_num
  // The second pick of the same drop brings no amount, while another drop can still be picked that
  // day.
  expect([await pick(drops[0].id), await pick(drops[0].id), await pick(drops[1].id)]).toEqual([10, undefined, 10])
  await lin.get(api.plant.user_water, { id })
  const collect = async () => (await lin.get(api.plant.receive_water_day)).reservoir_water_num
  expect(await collect()).toBeUndefined()
  nextDayAt(7)
  expect(await collect()).toBeUndefined()
  // From seven to eight exactly, so the opening hour itself already counts as open.
  lin.world.moveClock(HOUR)
  // The entries are awaited from left to right: the flag is read before the water is collected,
  // and the second collecting finds nothing.
  expect([(await progress(lin)).user, await collect(), await collect()]).toMatchObject([{ is_reservoir_water: 0 }, 5, undefined])
})

test('a friend who plants for the first time brings water, told until it was heard', async () => {
  const friend = lin.as(FRIEND)
  // Lin names himself as the one who invited him, which must bring nothing: he still has 20.
  await plant(lin, LIN)
  expect((await progress(lin)).user).toMatchObject({ water_num: 20 })
  await plant(friend, LIN)
  const { user, invite } = await progress(lin)
  // 20 + 30 = 50. The news of the 30 stays in `invite` until it is acknowledged by the call below.
  expect([user, invite]).toMatchObject([{ water_num: 50 }, { water_num: 30 }])
  await lin.get(api.plant.user_success_invite, invite as { id: number })
  expect((await progress(lin)).invite).toEqual({})
  await plant(lin.as(ZHOU), LIN)
  expect((await progress(lin)).user).toMatchObject({ water_num: 50 })
})

test('a task is done where it is done, counts each thing once and pays once', async () => {
  const task = async (name: string) => {
    const { data } = await lin.get(api.plant.plant_task, { type: 4 })
    // The list mixes several shapes; the check for `url` picks the tasks that lead to a page and
    // lets the compiler read `task_name`.
    return data.find((one) => 'url' in one && one.task_name.includes(name)) as { id: number; execute_num: number; is_success: number }
  }
  const like = (article_id: number) => lin.get(api.health.article_like_switch, { article_id })
  // Liking is a switch, so a work that Lin already likes would lose its like at the first call.
  const isNew = ({ id, hasFilm }: Work) => !hasFilm && !marksOf(lin.world, 'likes', id).has(LIN)
  const [one, other] = [...works(lin.world).values()].filter((work) => isPublished(work) && isNew(work))
  // The first work is liked, unliked and liked again, the other once. Four calls touch two works,
  // so the task counts 2.
  for (const { id } of [one, one, one, other]) await like(id)
  const { id, execute_num, is_success } = await task('文章点赞')
  expect([execute_num, is_success]).toEqual([2, 2])
  const claim = async () => (await lin.get(api.plant.receive_water, { id })).add_water_num
  // 2 stands for done and not yet claimed. Claiming pays 10 and sets it to 0, and a second claim
  // pays nothing.
  expect([await claim(), await claim(), (await task('文章点赞')).is_success]).toEqual([10, undefined, 0])

  const browse = await task('专题')
  // The task accepts only the page it is about: 2 is refused, 3 completes it.
  expect((await lin.get(api.plant.flow_task, { id: browse.id, page_id: 2 })).code).toBe(1)
  await lin.get(api.plant.flow_task, { id: browse.id, page_id: 3 })
  expect((await task('专题')).is_success).toBe(2)
  // A finished task that nobody claimed does not last beyond its day.
  nextDayAt(1)
  expect((await task('专题')).is_success).toBe(0)
})
