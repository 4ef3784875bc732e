/*
 * Gives water for rain drops, tasks and sign-ins, and draws up the lists that go with them. For a
 * task, the deeds reported today are set against the times already paid, and the difference can be
 * claimed. Picked drops and the sign-in row are kept in the `Garden` with their day, so a new day
 * is noticed on the next request and needs no timer. All the water ends in `garden.pot`.
 */
import type { FarmTasks, SignDay, SignState, WaterTask } from '../../contract/records/farm'
import { dayOf } from '../days'
import { refuse } from '../serve'
import type { World } from '../world'
import { browsing, drops, invitation, signDays, tasks, type Task } from './data'
import { reportDeed, timesDone, today } from './deeds'
import { gardenOf, yesterdayOf, type Garden } from './garden'

const [TO_DO, DONE, TO_CLAIM] = [0, 1, 2]
const BROWSE = 4
const IN_APP = 1

/**
 * Deeds beyond the daily limit don't count: five liked articles are 3 for a task with `times: 3`.
 */
const timesOf = (world: World, userId: number, { deed, times }: Task) => Math.min(times, timesDone(world, userId, deed))
/**
 * Counts times, not grams, and is kept by deed, so each task needs a deed of its own.
 */
const paidFor = (world: World, userId: number, { deed }: Task) => today(world, userId).paid.get(deed) ?? 0

function taskRecord(world: World, userId: number, task: Task): WaterTask {
  const done = timesOf(world, userId, task)
  const paid = paidFor(world, userId, task)
  // Water to claim goes before being finished: 3 of 3 done with 2 paid is `TO_CLAIM`, and with 3
  // paid it is `DONE`. One done and paid out of three is `TO_DO` again.
  return {
    id: task.id,
    task_name: task.name,
    execute_num: done,
    day_num: task.times,
    water_num: task.water,
    url: task.url,
    type: task.id === browsing.taskId ? BROWSE : IN_APP,
    task_type: task.deed,
    is_success: done > paid ? TO_CLAIM : done === task.times ? DONE : TO_DO,
  }
}

/** The shop's day of the rain drops begins at midnight; what nobody has picked by then is gone. */
function pickedToday(garden: Garden, now: number) {
  const day = dayOf(now)
  // The set that is returned is the garden's own, so adding to it marks a drop as picked.
  if (garden.picked.day !== day) garden.picked = { day, ids: new Set() }
  return garden.picked.ids
}

/** The days of the present row; the day after the seventh begins a new one. */
function signRow({ signed }: Garden, now: number) {
  const isSigned = signed.day === dayOf(now)
  const goesOn = isSigned || signed.day === yesterdayOf(now)
  // A row of 7 stays 7 on the day it was completed, so that the table shows it in full, and falls
  // to 0 the next day. A missed day gives 0 too.
  const row = goesOn && (isSigned || signed.row < signDays.length) ? signed.row : 0
  return { isSigned, row }
}

/**
 * `sign_day_id` is today's day once signed, else the one to sign next: with a row of 3 up to
 * yesterday it is 4, and days 1 to 3 are marked.
 */
function signTable(garden: Garden, now: number): { data: SignDay[] } & SignState {
  const { isSigned, row } = signRow(garden, now)
  return {
    data: signDays.map(([water_num, other_num], i) => ({
      id: i + 1,
      task_name: `第${i + 1}天`,
      water_num,
      other_num,
      is_sign_day: i < row ? 1 : 0,
    })),
    plant_is_push: garden.wantsReminder ? 1 : 2,
    sign_day_id: isSigned ? row : row + 1,
    is_sign_day: isSigned ? 1 : 0,
  }
}

export function tasksOf(world: World, userId: number, type: number): { data: FarmTasks[keyof FarmTasks][] } & SignState {
  const garden = gardenOf(world, userId)
  // Lists every drop not yet picked today, including those whose hour is still to come.
  if (type === 1) return { data: drops.filter(({ id }) => !pickedToday(garden, world.now()).has(id)) }
  if (type === 2) return { data: [invitation] }
  if (type === 4) return { data: tasks.map((task) => taskRecord(world, userId, task)) }
  if (type === 5) return signTable(garden, world.now())
  return refuse('没有这类任务')
}

/** Each once a day. The hour is that of the phone, which may be abroad and knows it alone. */
function pickDrop(garden: Garden, id: number, now: number) {
  const picked = pickedToday(garden, now)
  const drop = drops.find((one) => one.id === id)
  if (!drop || picked.has(id)) refuse('水滴已领取')
  picked.add(id)
  return drop.water_num
}

function claimTask(world: World, userId: number, id: number) {
  const task = tasks.find((one) => one.id === id) ?? refuse('没有这个任务')
  const done = timesOf(world, userId, task)
  const open = done - paidFor(world, userId, task)
  if (!open) refuse('没有可领取的水滴')
  // Everything open is paid at once: 3 done and 1 paid at 5 g gives 10 g. Raising the paid count
  // to `done` leaves nothing for a second claim.
  today(world, userId).paid.set(task.deed, done)
  return open * task.water
}

/** Water for a rain drop or for a task; answers how much it was. */
export function receiveWater(world: World, userId: number, id: number) {
  const garden = gardenOf(world, userId)
  // Drops and tasks share this one id, so their numbers must not overlap; a drop would win.
  const grams = drops.some((drop) => drop.id === id) ? pickDrop(garden, id, world.now()) : claimTask(world, userId, id)
  garden.pot += grams
  return grams
}

/** A page that was looked at to the end. Told twice, it counts once. */
export function finishBrowsing(world: World, userId: number, id: number, page: number) {
  if (id !== browsing.taskId || page !== browsing.page) refuse('没有这个任务')
  const task = tasks.find((one) => one.id === id)!
  if (paidFor(world, userId, task)) refuse('今日任务已完成')
  // The page is the subject, so a repeated report before the claim adds nothing.
  reportDeed(world, userId, task.deed, page)
}

export function signIn(world: World, userId: number) {
  const garden = gardenOf(world, userId)
  const { isSigned, row } = signRow(garden, world.now())
  if (isSigned) refuse('今日已签到')
  garden.signed = { day: dayOf(world.now()), row: row + 1 }
  // The old row is the index of the new day: after two days `signDays[2]` gives 15 + 5 = 20 g.
  // `signRow` keeps it below 7 for anyone who has not signed today.
  const [water, more] = signDays[row]
  garden.pot += water + more
  return water + more
}
