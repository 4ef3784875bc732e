/*
 * Runs the watch code from pairing to upload against a simulated phone, the watches around it and
 * a fake server, on a clock moved by hand. Choosing a watch or a silent reconnect sets up the
 * link, the server hears of the binding, and a sync fills the attached health record and sends its
 * readings in batches. Session, pairing, sync state, storage and phone are shared modules, so they
 * are put back before each test. The tests then disturb the watch, the server or the login and
 * check what was shown, stored and sent.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { HealthIndicator } from '@contract/records/watch'
import { connectDevice } from '@/domain/watch/connectDevice'
import { linkEvents, requestWatchSync } from '@/domain/watch/connection'
import { createHealth, type HealthRecord } from '@/domain/watch/health/healthRecord'
import { attachHealth, beginDay } from '@/domain/watch/health/shownHealth'
import { pairing, sharedSession } from '@/domain/watch/link/sharedSession'
import { loadConnectedDevice } from '@/domain/watch/savedWatch'
import { toggleRealtime } from '@/domain/watch/sync/measuring'
import { sync, syncEnd } from '@/domain/watch/sync/syncRun'
import { trySilentReconnect } from '@/domain/watch/trySilentReconnect'
import { apiSummary, keepSummary } from '@/domain/watch/uploads/summary'
import { createWatchLoader } from '@/domain/watch/watchLoader'
import { apiTable } from '@/domain/server/apiTable'
import { BleLib } from '@/platform/bleLib'
import { devicesAround, type NearbyDevice } from '@/platform/simulator/bluetooth/nearbyDevices'
import { addressOf } from '@/platform/simulator/bluetooth/sightings'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { health_batch_sync, health_sync_raw, bind, my_device } = apiTable.watch
const [FIRST, SECOND] = devicesAround()

let server: ReturnType<typeof fakeServer>

/**
 * The async variant lets promises settle between timers, which the chains of link, bind and sync
 * steps depend on.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)
/**
 * A test can pass an empty MAC for a phone that hides it; the address stays that of the simulated
 * device.
 */
const watchOf = (device: NearbyDevice, mac = device.mac) => ({ name: device.name, address: addressOf(device), mac })
/**
 * Replaces the entry in the phone's list by a changed copy. FIRST and SECOND themselves keep their
 * values, so they still serve to find the entry by its MAC.
 */
const change = (device: NearbyDevice, changes: Partial<NearbyDevice>) =>
  void (phone.nearby = phone.nearby.map((one) => (one.mac === device.mac ? { ...one, ...changes } : one)))

const uploads = () => server.sent(health_batch_sync) as unknown as { device_mac: string; indicators: HealthIndicator[] }[]
/**
 * A negative index counts from the latest upload; without any upload the result is undefined.
 */
const codes = (at: number) => uploads().at(at)?.indicators.map(({ indicator_code }) => indicator_code)

function logIn(user: number) {
  setStorage('ACCESS_TOKEN', `token-${user}`)
  loginStore.SET_USER(user)
}

async function pair(device = FIRST, mac?: string) {
  connectDevice(watchOf(device, mac))
  await seconds(2)
}

beforeEach(() => {
  // User 0 means logged out. This ends the session that the former test left behind, before clock,
  // server and storage are renewed.
  loginStore.SET_USER(0)
  vi.useFakeTimers({ now: new Date(2026, 4, 12, 10, 5) })
  server = fakeServer()
  clearStorage()
  Object.assign(phone, newPhone(), { permissions: { bluetooth: 'granted' } })
  logIn(1)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

it('binds a watch, shows its readings as they arrive and sends them home', async () => {
  const { health } = attachHealth()
  await pair()
  expect(sharedSession).toMatchObject({ connected: true, notifyReady: true, device: { mac: FIRST.mac } })
  expect(server.sent(bind)).toMatchObject([{ device_mac: FIRST.mac, device_name: 'QV-RD61', device_uuid: FIRST.mac }])
  // On Android the phone itself knows the address.
  linkEvents.frame([0x86, 1, 2, 3, 4, 5, 6])
  expect(sharedSession.device.mac).toBe(FIRST.mac)
  await seconds(2)
  expect(health).toMatchObject({ hr: expect.any(Number), steps: expect.any(Number), battery: expect.any(Number) })
  expect(sync.syncing).toBe(true)

  // The promise is taken before the clock moves. Awaiting a running sync right away would hang,
  // since nothing else moves the time.
  const end = syncEnd()
  await seconds(20)
  expect(await end).toBe('synced')
  expect(health.sleepMinutes).toBeGreaterThan(300)
  expect(codes(-1)).toEqual(['heart_rate', 'bp_sys', 'bp_dia', 'spo2', 'hrv', 'stress', 'steps', 'sleep'])
  // One sync sends two batches here. Later tests count on this number.
  expect(uploads()).toHaveLength(2)
  const [log] = server.sent(health_sync_raw) as unknown as { raw: { command_count: number; commands: string[] } }[]
  expect(log!.raw.commands[0]).toMatch(/^01 /)
  expect(log!.raw.command_count).toBeLessThan(20)
})

// The phone gives an address that is not the MAC, so the report to the server has to wait until
// the watch has told its own. Once saved, the MAC survives a broken link and no second report is
// needed.
it('learns on an iPhone from the watch what the phone hides, and keeps it', async () => {
  Object.assign(phone, { platform: 'ios', androidApi: 0 })
  await pair(FIRST, '')
  expect(server.sent(bind)).toMatchObject([{ device_mac: FIRST.mac, device_uuid: addressOf(FIRST) }])
  expect(loadConnectedDevice()).toMatchObject({ address: addressOf(FIRST), mac: FIRST.mac })

  change(FIRST, { isInReach: false })
  await seconds(2)
  change(FIRST, { isInReach: true })
  await seconds(10)
  expect(sharedSession).toMatchObject({ notifyReady: true, device: { mac: FIRST.mac } })
  expect(server.sent(bind)).toHaveLength(1)
})

it.each([
  ['sync', requestWatchSync],
  ['look at the link', trySilentReconnect],
])('tells the server of a binding again at the next %s when nobody knows whether it has heard', async (_, ask) => {
  server.lose(bind)
  await pair()
  server.answer(bind, { code: 0, data: null })
  // Two requests in a row must share one new report: the unanswered one plus one makes 2.
  void ask()
  void ask()
  await seconds(1)
  expect(server.sent(bind)).toHaveLength(2)
})

it('tells the server of a binding after a restart, if it never answered', async () => {
  server.lose(bind)
  await pair()
  server.answer(bind, { code: 0, data: null })
  // The first round repeats the unanswered report, which makes 2. It is answered this time, so the
  // second round adds none. Logging out and in plays the restart: the session goes, the storage
  // stays.
  for (const reports of [2, 2]) {
    loginStore.SET_USER(0)
    logIn(1)
    void trySilentReconnect()
    await seconds(3)
    expect(server.sent(bind)).toHaveLength(reports)
  }
})

it('returns to the saved watch when another one does not come, without taking one for the other', async () => {
  await pair()
  change(SECOND, { isInReach: false })
  connectDevice(watchOf(SECOND))
  // After 21 seconds the attempt to reach the second watch has failed, and the saved one may be
  // linked again. It is known to the server already, hence the single report at the end.
  await seconds(21)
  void trySilentReconnect()
  await seconds(2)
  void requestWatchSync()
  await seconds(2)
  expect(sharedSession).toMatchObject({ connected: true, device: { mac: FIRST.mac } })
  expect(pairing).toEqual({ isLinking: false, failed: false })
  expect(server.sent(bind)).toHaveLength(1)
})

it('binds a watch that will not tell its MAC without one, unless the server can only mean this watch', async () => {
  Object.assign(phone, { platform: 'ios', androidApi: 0 })
  change(FIRST, { isSilent: true })
  // The server names the MAC of the other watch on purpose: if it turns up in a report, it can
  // have come only from this answer.
  server.answer(my_device, { code: 0, data: { bound: true, device_mac: SECOND.mac } })
  await pair(FIRST, '')
  await seconds(5)
  expect(server.sent(bind)).toMatchObject([{ device_mac: '' }])
  expect(server.sent(my_device)).toEqual([])

  // The same watch is paired again after it has been reported without a MAC. Only now is the MAC
  // that the server names taken to be its own; the first time the server was not even asked.
  await pair(FIRST, '')
  await seconds(5)
  expect(server.sent(bind)[1]).toMatchObject({ device_mac: SECOND.mac })
})

it('keeps what came before the link broke, and syncs again when the watch is back', async () => {
  await pair()
  await seconds(2)
  // The link breaks in the middle of this sync. It ends as lost, yet the heart rate that had
  // arrived is still sent.
  const end = syncEnd()
  change(FIRST, { isInReach: false })
  await seconds(2)
  expect(await end).toBe('lost')
  expect(sharedSession).toMatchObject({ connected: false, notifyReady: false })
  expect(codes(-1)).toContain('heart_rate')

  // Nobody asks for anything from here on: the link and the new sync have to come back by
  // themselves within 30 seconds.
  change(FIRST, { isInReach: true })
  await seconds(30)
  expect(sharedSession.connected).toBe(true)
  expect(codes(-1)).toContain('stress')
  expect(server.sent(bind)).toHaveLength(1)
})

it('says so when the watch keeps silent', async () => {
  await pair()
  // Lets the first sync finish, so that the silent one is measured against a settled number of
  // uploads.
  await seconds(22)
  const sent = uploads().length
  change(FIRST, { isSilent: true })
  const end = requestWatchSync()
  await seconds(23)
  expect(await end).toBe('nothing')
  expect(uploads()).toHaveLength(sent)
})

it('hands nothing of one user to the next', async () => {
  const { health } = attachHealth()
  await pair()
  await seconds(1)
  // Logging out in the middle of a sync has to clear the shown record and the session at once,
  // without any time passing.
  loginStore.SET_USER(0)
  expect(health).toEqual(createHealth())
  expect(sharedSession).toMatchObject({ connected: false, device: { mac: '' } })
  clearStorage()
  expect(await trySilentReconnect()).toBe(false)
  logIn(2)
  // Long enough for a leftover timer or sync of the former user to show itself by a link or an
  // upload.
  await seconds(40)
  expect(uploads()).toEqual([])
  expect(sharedSession.connected).toBe(false)
})

it('never mixes two watches', async () => {
  const { health } = attachHealth()
  await pair()
  await seconds(1)
  keepSummary({ total: 5, steady: 4, warning: 1 })
  // The second watch is chosen while the first one is still syncing. Record and summary must be
  // empty at once, and no later upload may carry the first MAC.
  connectDevice(watchOf(SECOND))
  expect(health).toEqual(createHealth())
  expect(apiSummary.value).toBeNull()
  await seconds(30)
  expect(sharedSession.device.mac).toBe(SECOND.mac)
  expect(uploads().every(({ device_mac }) => device_mac === SECOND.mac)).toBe(true)
  expect(loadConnectedDevice()?.mac).toBe(SECOND.mac)
})

it('lets go of a watch that the server refuses', async () => {
  // A refusal differs from a lost answer: it cuts the link and forgets the saved watch, while a
  // lost answer keeps both and is asked again.
  server.answer(bind, { code: 1, message: '该手表已被其他账号绑定', data: null })
  await pair()
  expect(sharedSession.connected).toBe(false)
  expect(loadConnectedDevice()).toBeUndefined()
  await seconds(30)
  expect(uploads()).toEqual([])
})

it('sends readings once more when the answer got lost, and takes a refusal as final', async () => {
  server.lose(health_batch_sync)
  await pair()
  await seconds(22)
  // Two batches, each sent a second time after its answer was lost, make 4. The refused sync then
  // adds only its own two, which makes 6.
  expect(uploads()).toHaveLength(4)
  server.answer(health_batch_sync, { code: 1, msg: 'no' })
  void requestWatchSync()
  await seconds(22)
  expect(uploads()).toHaveLength(6)
})

it('uploads what the watch has told, never what the server remembers', async () => {
  // An hour ago, in seconds. With the clock at 10:05 this is still today, so the remembered stress
  // may be shown.
  const today = Date.now() / 1000 - 3600
  const remembered: HealthRecord = { ...createHealth(), stress: 33, stressTs: today }
  // With this change the watch tells nothing but its steps. The shown stress can then come only
  // from the remembered record, and must be missing from the upload.
  change(FIRST, { offWrist: [[0]] })
  const { health } = attachHealth(() => remembered)
  await pair()
  await seconds(22)
  expect(health).toMatchObject({ steps: 0, stress: 33, hr: null })
  expect(uploads().at(-1)!.indicators).toMatchObject([{ indicator_code: 'steps', value: { steps: 0 } }])
})

it('sends what was refused once more when the server has heard of the watch at last', async () => {
  server.lose(bind)
  server.answer(health_batch_sync, { code: 1, message: '该手表未关联当前账号' })
  await pair()
  const end = syncEnd()
  await seconds(22)
  expect([await end, uploads().length]).toEqual(['notSent', 2])
  server.answer(bind, { code: 0, data: null })
  server.answer(health_batch_sync, { code: 0, data: null })
  // The first reconnect gets the binding accepted and sends the refused readings again as one
  // batch, 2 + 1 = 3. The second finds nothing left to send.
  for (const total of [3, 3]) {
    void trySilentReconnect()
    await seconds(1)
    expect(uploads()).toHaveLength(total)
  }
})

// MACs are compared without regard to case, and an empty one says nothing about which watch the
// user has. Only a different MAC makes the app let go.
it.each([
  ['lets go of its watch', true, SECOND.mac],
  ['keeps the watch that the server names', false, FIRST.mac.toLowerCase()],
  ['keeps its watch when the server knows no MAC', false, ''],
])('%s once the server names the one that its user has now', async (_, isGone, device_mac) => {
  server.answer(my_device, { code: 0, data: { bound: true, device_mac } })
  await pair()
  await createWatchLoader(my_device).load()
  expect([sharedSession.connected, !!loadConnectedDevice()]).toEqual([!isGone, !isGone])
})

it('keeps a watch of which the server has not heard when it was asked, and asks again once it has', async () => {
  server.answer(my_device, { code: 0, data: { bound: true, device_mac: SECOND.mac } })
  // While the binding is unanswered, the server may still name the former watch, so its answer is
  // no reason to drop the new one.
  server.lose(bind)
  await pair()
  const device = createWatchLoader(my_device)
  await device.load()
  // Not awaited yet, so that the binding is accepted while this request is under way. Its answer
  // may be out of date, and the loader has to ask again by itself: no further load is called
  // below.
  const early = device.load()
  server.answer(bind, { code: 0, data: null })
  connectDevice(watchOf(FIRST))
  await early
  server.answer(my_device, { code: 0, data: { bound: true, device_mac: FIRST.mac } })
  await seconds(2)
  expect([sharedSession.connected, device.record]).toMatchObject([true, { device_mac: FIRST.mac }])
})

it('links a watch though an iPhone fails to say which ones it holds, and tells at once that the plugin fails', async () => {
  Object.assign(phone, { platform: 'ios', androidApi: 0 })
  // Failing to list the connected devices must not stop the link, which can be made without that
  // list.
  vi.spyOn(BleLib.prototype, 'getConnectedDevicesWithServices').mockImplementation(() => {
    throw new Error('no such method')
  })
  await pair()
  expect(sharedSession.connected).toBe(true)
  vi.spyOn(BleLib.prototype, 'connect').mockImplementation(() => {
    throw new Error('busy')
  })
  // No time passes before the next check, so an error thrown by connect has to show as a failure
  // at once. Neither may it leave the session stuck in connecting.
  connectDevice(watchOf(SECOND))
  expect(pairing).toEqual({ isLinking: false, failed: true })
  expect(await trySilentReconnect()).toBe(false)
  expect(sharedSession.connecting).toBe(false)
})

it('finds the saved watch by itself, and tells a chosen one that stays away from one that comes late', async () => {
  await pair()
  loginStore.SET_USER(0)
  logIn(1)
  const found = trySilentReconnect({ thenSync: false })
  await seconds(2)
  expect(await found).toBe(true)
  expect(sync.syncing).toBe(false)

  change(SECOND, { isInReach: false })
  connectDevice(watchOf(SECOND))
  await seconds(21)
  // Failed and linking hold together: the user is told, but the watch is still awaited. When it
  // comes late, both flags are cleared.
  expect(pairing).toEqual({ isLinking: true, failed: true })
  change(SECOND, { isInReach: true })
  await seconds(2)
  expect(pairing).toEqual({ isLinking: false, failed: false })
  expect(sharedSession.device.mac).toBe(SECOND.mac)
})

it('leaves the steps to the day on which they were walked', async () => {
  // Ten seconds before midnight. Pairing and sync run past it, but the steps must keep the date of
  // 12 May.
  vi.setSystemTime(new Date(2026, 4, 12, 23, 59, 50))
  await pair()
  await seconds(20)
  const steps = uploads().at(-1)!.indicators.find(({ indicator_code }) => indicator_code === 'steps')
  expect(steps?.value).toMatchObject({ step_date: '2026-05-12' })

  const { health } = attachHealth()
  vi.setSystemTime(new Date(2026, 4, 13, 7))
  // A new day empties the steps, which count from midnight, and keeps the last heart rate.
  beginDay()
  expect(health).toMatchObject({ steps: null, hr: expect.any(Number) })
})

it('takes a measurement once it has settled', async () => {
  const { health } = attachHealth()
  await pair()
  await seconds(22)
  const before = uploads().length
  toggleRealtime()
  // After 5 seconds the measurement is still settling and nothing may be sent; after 10 it goes
  // out as a batch of its own with just the four measured values.
  await seconds(5)
  expect(uploads()).toHaveLength(before)
  await seconds(5)
  expect(codes(-1)).toEqual(['heart_rate', 'bp_sys', 'bp_dia', 'spo2'])
  expect(health.hrTime).toBeGreaterThan(health.hrTs)
  expect(getStorage('bt_last_battery')).toBe(health.battery)
})
