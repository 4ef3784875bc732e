/*
 * Takes a watch through checking, binding, sending readings and parting with it, and checks what
 * the health pages are told at each stage. Readings are accepted only after a watch is bound, so
 * `bind` has to precede `send`. What is sent in one shape comes back in several: single values in
 * the latest list, counts in the summary and level names on the cards.
 */
import { api } from '@sandbox/api'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

const { watch } = api
const MINE = 'C4:5B:E0:12:7A:01'
const OTHER = 'C4:5B:E0:12:7A:03'

/**
 * Builds only the request body; the binding itself is done by `watch.bind`.
 */
const bind = (device_mac: string, device_name = 'QV-RD61') => ({ device_mac, device_name, device_uuid: 'x' })
/**
 * Whole seconds from the machine's clock, so it does not follow when a lever moves the sandbox's
 * clock.
 */
const now = () => Math.floor(Date.now() / 1000)

it('binds one watch to one user', async () => {
  const lin = shopper(1001)
  expect((await lin.get(watch.my_device)).data).toEqual({ bound: false })
  // The user has no watch yet, so this refusal is owed to the device and not to a binding of his
  // own.
  expect((await lin.get(watch.bind_check, { device_mac: OTHER })).data).toMatchObject({ bindable: false, reason: expect.any(String) })
  expect(await lin.post(watch.bind, bind(OTHER))).toMatchObject({ code: 1, message: expect.any(String) })
  expect((await lin.post(watch.bind, bind(MINE))).code).toBe(0)
  // A watch that is already his still counts as bindable for him.
  expect((await lin.get(watch.bind_check, { device_mac: MINE })).data).toEqual({ bindable: true })
  expect((await lin.get(watch.my_device)).data).toMatchObject({ bound: true, device_mac: MINE, device_name: 'QV-RD61' })
  // Unbinding needs the address of the watch that is bound; any other leaves the binding as it
  // was.
  expect((await lin.post(watch.unbind, { device_mac: OTHER })).code).toBe(1)
  expect((await lin.post(watch.unbind, { device_mac: MINE })).code).toBe(0)
  expect((await lin.get(watch.my_device)).data).toEqual({ bound: false })
})

it('gives readings back as the pages read them, the newest of each', async () => {
  const lin = shopper(1001)
  const told = (indicator_code: string, value: unknown, timestamp = now()) => ({ indicator_code, value, timestamp })
  const send = (device_mac: string, ...indicators: object[]) => lin.post(watch.health_batch_sync, { device_mac, indicators })
  expect((await send(MINE, told('heart_rate', 70))).code).toBe(1)

  await lin.post(watch.bind, bind(''))
  expect((await send(MINE, told('heart_rate', 130), told('bp_sys', 120), told('bp_dia', 80))).code).toBe(0)
  // This heart rate of 70 arrives later but was measured ten minutes before the 130. The latest
  // value below stays 130, so the timestamp decides and not the order of arrival.
  await send(MINE, told('heart_rate', 70, now() - 600), told('spo2', 97), told('stress', 20), told('hrv', { hrv: 44 }))
  // One steps reading spreads into count, calories, distance and duration, and keeps `steps`
  // itself as 800. From the sleep reading the 450 minutes become `sleep_duration`, and a null
  // score does no harm.
  await send(MINE, told('steps', { steps: 800, calories: 32, distance: 540, active_minutes: 9 }), told('sleep', { totalMinutes: 450, score: null }))
  expect((await send(OTHER, told('heart_rate', 60))).code).toBe(1)

  const { data } = await lin.get(watch.health_latest)
  const values = Object.fromEntries(data.indicators.map(({ indicator_code, value }) => [indicator_code, value]))
  expect(values).toEqual({
    heart_rate: 130, bp_sys: 120, bp_dia: 80, blood_oxygen: 97, stress: 20, hrv: 44, sleep_duration: 450,
    step_count: 800, step_calories: 32, step_distance: 540, step_duration: 9, steps: 800,
  })
  expect(data.data.find(({ indicator_code }) => indicator_code === 'sleep')?.children).toMatchObject([{ latest: { value: 450 } }])
  // The twelve values above fold into five indicators here, four normal and one abnormal.
  expect((await lin.get(watch.health_summary)).data).toEqual({
    indicator_total: 5, indicator_status_normal_count: 4, indicator_status_abnormal_count: 1,
  })
  const { cards } = (await lin.get(watch.health_cards, { mode: '' })).data
  // A card carries its reading itself or, when it is made of parts, in its first child.
  expect(cards.map(({ latest, children }) => (latest ?? children?.[0]?.latest)?.level_name)).toEqual(['偏高', '正常', '正常', '放松'])

  lin.sandbox.levers.moveClock(24 * 3600_000)
  // Steps belong to their day: 24 hours later they are gone from the latest values.
  expect((await lin.get(watch.health_latest)).data.indicators.some(({ indicator_code }) => indicator_code === 'steps')).toBe(false)
})

it('forgets the readings of a watch with it', async () => {
  const zhou = shopper(1002)
  expect((await zhou.get(watch.health_cards)).data.cards).toHaveLength(4)
  await zhou.post(watch.bind, bind(MINE))
  // The four cards came from before this binding; with the new watch the count starts from zero.
  expect((await zhou.get(watch.health_summary)).data).toMatchObject({ indicator_total: 0 })
  // The lever ends the binding from outside, without the user calling `unbind`.
  zhou.sandbox.levers.act('give-watch-away', { device_mac: MINE })
  expect((await zhou.get(watch.my_device)).data.bound).toBe(false)
})
