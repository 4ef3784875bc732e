/*
 * Checks the herb garden from watering to harvest, together with the texts of invitations,
 * progress and rewards and the clock that measures how long a page is looked at. The garden tests
 * first let the server answer with a herb and a pot of water, load them through `open`, and then
 * change the server's answers before the next step. Time is faked, so pouring, rain and growth can
 * be checked to the millisecond. Several tests lose an answer on purpose and see what the garden
 * finds out by asking again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { farmInviteText, inviterIn } from '@/domain/farm/invitationText'
import { createGarden } from '@/domain/farm/garden'
import { progressText } from '@/domain/farm/growth'
import { prizesType, shortName } from '@/domain/farm/useFarmRewards'
import { apiTable } from '@/domain/server/apiTable'
import { createLookingTime } from '@/domain/timing/lookingTime'
import { phone } from '@/platform/simulator/phone'
import { notice } from '@/platform/notice'
import { clearStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { plant } = apiTable

let server: ReturnType<typeof fakeServer>
/**
 * The async form also lets promises settle between timers, which the answers of the fake server
 * need.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  // The clock starts at 07:59 local time, one minute before the rain drop below may be picked.
  vi.useFakeTimers({ now: new Date(2026, 2, 8, 7, 59) })
  clearStorage()
  phone.clipboard = ''
  server = fakeServer()
})
afterEach(() => vi.useRealTimers())

const herb = { id: 5, stage: '1', next_stage_name: '开花期', stage_number: 2, stage_all_num: 3, is_teaching: 1, status: 1 }
/**
 * `more` overrides fields of the herb, so `{ status: 3 }` makes it a mature one.
 */
const growing = (water_num: number, more = {}) => ({
  code: 0,
  data: { data: { ...herb, ...more } },
  user: { water_num, reservoir_water_num: 5, is_reservoir_water: 1 },
  invite: [],
})

/**
 * Loads `reply` before handing out the garden, because `water` decides by the herb and the pot it
 * already knows.
 */
async function open(reply: object) {
  server.answer(plant.user_progress_herb, reply)
  const [openTasks, harvested] = [vi.fn(), vi.fn()]
  const garden = createGarden({ openTasks, harvested })
  await garden.getUser()
  return { garden, openTasks, harvested }
}

test('a watering pours, rains and shows a full bar before the herb grows', async () => {
  const { garden } = await open(growing(10))
  server.answer(plant.user_water, {
    code: 0,
    data: { water_num: 0, reservoir_water_num: 10 },
    reward_data: { stage_type: '1', stage_goods_name: '券', stage_goods_img: '', url: '/u' },
  })
  let answer = () => {}
  // Holds back the herb's next state until the test calls `answer`, so the full bar can be seen
  // while the stage is still 1.
  server.answer(plant.user_progress_herb, () => new Promise((resolve) => (answer = () => resolve(growing(0, { stage: 2, stage_number: 0 })))))
  void garden.water()
  // A second tap during the pouring must do nothing; the single request counted below proves it.
  void garden.water()
  await pass(999)
  // The request goes out only when the pouring has lasted 1000 ms.
  expect([garden.watercss, garden.showRaing, server.sent(plant.user_water)]).toEqual([true, false, []])
  await pass(1)
  expect(server.sent(plant.user_water)).toHaveLength(1)
  expect(garden).toMatchObject({ showRaing: true, potWater: 0, treeProcess: 100, stage: 1, rewardOpen: true })
  answer()
  // The new stage has arrived, but the watering itself ends 1500 ms after the rain began, 2500 ms
  // after the tap.
  await pass(1499)
  expect(garden).toMatchObject({ stage: 2, treeProcess: 0, watercss: true })
  await pass(1)
  expect(garden.watercss).toBe(false)
})

test('the next user is not greeted with what the former one has grown', async () => {
  const { garden } = await open({ code: 1, data: null, user: { water_num: 10 } })
  server.answer(plant.herb_list, { code: 0, data: [{ id: 1, title: '枸杞', num: 2 }], day: 64 })
  await garden.beginPlant()
  expect(garden.oldUserOpen).toBe(true)
  loginStore.SET_USER(1002)
  expect(garden.oldUserOpen).toBe(false)
  // The login store outlives the test, so user 1002 must not stay behind for the following ones.
  loginStore.SET_USER(0)
})

test.each([
  ['a pot of 9 grams opens the tasks', growing(9), 'openTasks'],
  ['a mature herb is harvested', growing(90, { status: 3 }), 'harvested'],
] as const)('%s instead of watering', async (_, reply, heard) => {
  // `told` holds the two spies by name, so the last column of a row picks the one that has to be
  // called.
  const { garden, ...told } = await open(reply)
  server.answer(plant.user_success_herb, { code: 0, data: { data: { type: 3, goods_name: '枸杞', stage_goods_img: '', url: '/u' } } })
  await garden.water()
  garden.closeReward()
  expect(told[heard]).toHaveBeenCalledOnce()
  expect(server.sent(plant.user_water)).toEqual([])
})

test('a lost watering is asked about, with what it may have won, and a refused planting keeps the start button', async () => {
  const { garden } = await open(growing(10))
  // A lost answer leaves open whether the water was counted. The progress asked for afterwards
  // says stage 2 instead of 1, so the growth is told, and the notice points to the list of
  // rewards, as the prize itself was in the lost answer.
  server.lose(plant.user_water)
  server.answer(plant.user_progress_herb, growing(0, { stage: '2' }))
  void garden.water()
  await pass(3000)
  expect([garden.stage, garden.watercss, notice.value?.title]).toEqual([2, false, '草药长大了，奖励请到“我的奖励”中查看'])
  server.answer(plant.user_progress_herb, { code: 1, data: null, user: null, invite: null })
  await garden.getUser()
  server.answer(plant.herb_list, { code: 0, data: [{ id: 1, title: '枸杞', num: 0 }] })
  await garden.beginPlant()
  // With `num` 0 the greeting for new users opens, where `num` 2 opened the one for old users
  // above.
  expect(garden.newUserOpen).toBe(true)
  server.answer(plant.user_plant_herb, { code: 1, data: null })
  await garden.goPlant()
  expect(garden.firstPlanted).toBe(true)
})

test('a harvest whose answer got lost is told all the same', async () => {
  const { garden } = await open(growing(90, { status: 3 }))
  server.lose(plant.user_success_herb)
  server.answer(plant.user_progress_herb, { code: 1, data: null, user: [], invite: [] })
  const harvest = garden.finalPrize()
  // The answer is put in place while the harvest is still under way, so the reward can be found by
  // asking again. No time is advanced here, so `finalPrize` must not wait for a timer.
  server.answer(plant.user_success_herb, { code: 0, data: { data: { type: 3, goods_name: '枸杞', stage_goods_img: '', url: '/u' } } })
  await harvest
  expect([garden.firstPlanted, garden.rewardOpen, garden.reward?.name]).toEqual([true, true, '枸杞'])
})

test('a harvest that nobody could be told of is told at each show until its card was seen', async () => {
  const { garden } = await open(growing(90, { status: 3 }))
  server.lose(plant.user_success_herb)
  server.answer(plant.user_progress_herb, { code: 1, data: null, user: [], invite: [] })
  await garden.finalPrize()
  expect([garden.firstPlanted, garden.rewardOpen]).toEqual([true, false])
  server.answer(plant.user_success_herb, { code: 0, data: { data: { type: 3, goods_name: '枸杞', stage_goods_img: '', url: '/u' } } })
  const told = []
  for (let show = 0; show < 3; show++) {
    // Each round builds a new garden, so the untold harvest has to be remembered outside of it.
    // The card appears in rounds 0 and 1, is marked as seen in round 1, and stays away in round 2.
    const { garden: again } = await open(growing(90))
    await again.tellHarvest()
    told.push(again.reward?.name)
    if (show === 1) again.seeReward()
  }
  expect(told).toEqual(['枸杞', '枸杞', undefined])
})

test('a rain drop can be picked from its minute on', async () => {
  const { garden } = await open(growing(10))
  const drop = { id: 1, water_num: 10, timing_time: '08:00' }
  await garden.rainFun(drop)
  // Too early a tap is refused on the device, without asking the server.
  expect([notice.value?.title, server.sent(plant.receive_water)]).toEqual(['还未到领取时间哦~', []])
  await pass(60_000)
  await garden.rainFun(drop)
  expect(server.sent(plant.receive_water)).toHaveLength(1)
})

test.each([
  [100 / 3, false, '再浇水66.67%，即可成长为开花期'],
  [50, false, '再浇水50%，即可成长为开花期'],
  [100, true, '已达到成熟期，点击领取奖励'],
])('at %f percent it says how far the next stage is', (percent, isMature, text) => {
  // A third of the way leaves 66.666…, which is cut to two decimals, while a whole number such as
  // 50 gets none.
  expect(progressText(percent, '开花期', isMature)).toBe(text)
})

// An inviter is read only from a text with the farm's own words and a plain number between the
// signs. A second number appended later does not replace the first, and a bare `#1024#` names
// nobody.
test.each([
  [farmInviteText('帮我浇水', 1024), '1024'],
  [`${farmInviteText('帮我浇水', 1024)}#7#`, '1024'],
  ['霁禾草药园 #1&sign=9#', undefined],
  ['#1024#', undefined],
])('the invitation %s names %s', (text, inviter) => expect(inviterIn(text)).toBe(inviter))

test.each([
  [2, 1, '去使用'],
  [3, 1, '去查看'],
  [3, 0, '去兑换'],
])('a reward of type %i, exchanged %i: %s', (type, is_exchange, text) => expect(prizesType({ type, is_exchange })).toBe(text))

test('long names of rewards are cut', () => {
  // Fifteen signs still fit; the sixteenth is replaced by three dots.
  expect([15, 16].map((length) => shortName({ goods_name: '甲'.repeat(length) }))).toEqual(['甲'.repeat(15), `${'甲'.repeat(15)}...`])
})

test.each([
  [true, 2, 2],
  [false, 2, 3],
  [true, 0, 1],
])('looking at a page, at once %s: after %i seconds it ends with tick %i', async (atOnce, seconds, ticks) => {
  const finish = vi.fn()
  const clock = createLookingTime(finish, { atOnce })
  clock.set(seconds)
  clock.start()
  // One millisecond before the expected tick nothing may have ended. Without `atOnce` 2 seconds
  // take 3 ticks instead of 2, and even 0 seconds wait for the first tick.
  await pass(ticks * 1000 - 1)
  expect(finish).not.toHaveBeenCalled()
  await pass(1)
  expect(finish).toHaveBeenCalledOnce()
})
