/*
 * Answers the app's calls about a user's watch: binding, unbinding, uploads of readings and the
 * health pages built from them. Each route finds the one binding of the calling user. An upload
 * writes into that binding's readings, and the health routes derive their answers from the same
 * map when they are asked.
 */
import type { HealthIndicator } from '../../contract/records/watch'
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { guarded, type UserCall } from '../serve'
import { bindWatch, deviceRecord, giveAway, isTaken, TAKEN, unbindWatch, uploadingWatch, watchOf } from './bindings'
import { countsOf, healthCards, healthLatest } from './indicators'

/**
 * Undefined for a user without a watch. The routes below pass that on, except the summary, which
 * counts an empty map instead.
 */
const ownWatch = ({ world, user }: UserCall) => watchOf(world, user.id)

/** Keeps the newest of each indicator, in whatever order they arrive. */
function takeReadings({ world, user, body, now }: UserCall) {
  // Comes first, so that a refused watch leaves no reading behind.
  const binding = uploadingWatch(world, user.id, body.text('device_mac'))
  for (const { indicator_code, value, timestamp } of body.json<HealthIndicator[]>('indicators', [])) {
    // An upload without a time counts as measured now. Readings count in seconds and the clock in
    // ms, so 1700000000500 becomes 1700000000.
    const reading = { value, timestamp: timestamp ?? Math.floor(now / 1000) }
    const known = binding.readings.get(indicator_code)
    // With 1000 on record, a reading of 900 is dropped, while another of 1000 replaces it, so a
    // correction for the same moment gets through.
    if (!known || reading.timestamp >= known.timestamp) binding.readings.set(indicator_code, reading)
  }
  binding.syncedAt = now
  return null
}

export const watches: Domain = {
  routes: [
    guarded(api.watch.bind_check, ({ world, user, query }) =>
      isTaken(world, user.id, query.text('device_mac')) ? { bindable: false, reason: TAKEN } : { bindable: true },
    ),
    guarded(api.watch.bind, ({ world, user, body }) => {
      bindWatch(world, user.id, { mac: body.text('device_mac'), name: body.text('device_name') })
      return null
    }),
    guarded(api.watch.unbind, ({ world, user, body }) => {
      unbindWatch(world, user.id, body.text('device_mac'))
      return null
    }),
    guarded(api.watch.my_device, (call) => deviceRecord(ownWatch(call))),
    guarded(api.watch.entry_check, () => ({ show: true })),
    guarded(api.watch.health_batch_sync, takeReadings),
    guarded(api.watch.health_sync_raw, ({ world, user, body }) => {
      // The raw data are not stored. The call still refuses a foreign watch and gives a binding
      // without a MAC its MAC.
      uploadingWatch(world, user.id, body.text('device_mac'))
      return null
    }),
    guarded(api.watch.health_latest, (call) => healthLatest(ownWatch(call), call.now)),
    guarded(api.watch.health_cards, (call) => healthCards(ownWatch(call), call.now)),
    guarded(api.watch.health_summary, (call) => countsOf(ownWatch(call)?.readings ?? new Map(), call.now)),
  ],
  acts: [act('give-watch-away', '手表归其他账号', (world, { device_mac }) => giveAway(world, device_mac ?? ''))],
}
