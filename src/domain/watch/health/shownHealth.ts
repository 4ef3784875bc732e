import { reactive } from 'vue'
import { nowInSeconds, vitalDateKey } from '../protocol/times'
import { coveredToday, probeCovered, type Probe } from './coverage'
import { createHealth, type HealthRecord } from './healthRecord'
import { applyApiHealth } from './serverHealth'

interface Attached {
  health: HealthRecord
  fromServer: () => HealthRecord | undefined
}

const attached = new Set<Attached>()

/** What the watch itself has told since the last sync began. Only this is ever uploaded. */
export let delivered = createHealth()

/**
 * Gives a page a record that follows every reading from now on, until `detach`.
 * What the server remembers fills the gaps: at each sync's beginning, and whenever the page calls `refill`.
 */
export function attachHealth(fromServer: Attached['fromServer'] = () => undefined) {
  const page: Attached = { health: reactive({ ...delivered }), fromServer }
  attached.add(page)
  return {
    health: page.health,
    refill: () => refill(page),
    beginAnew: () => beginAnew(page),
    detach: () => void attached.delete(page),
  }
}

/** Leaves on a page only what the watch has told of the present user, and what the server remembers of him. */
function beginAnew(page: Attached) {
  Object.assign(page.health, delivered)
  refill(page)
}

function refill({ health, fromServer }: Attached) {
  const server = fromServer()
  if (server) applyApiHealth(health, server)
}

export function mergeEverywhere(merge: (record: HealthRecord) => void) {
  merge(delivered)
  for (const { health } of attached) merge(health)
}

const today = () => vitalDateKey(nowInSeconds())
let day = today()

/** What was walked counts from midnight on. */
export function beginDay() {
  if (day === today()) return
  day = today()
  mergeEverywhere((record) => {
    Object.assign(record, { steps: null, calories: null, distance: null, active_minutes: null })
  })
}

export function emptyHealth() {
  day = today()
  delivered = createHealth()
  attached.forEach(beginAnew)
}

/** Whether a sync may leave out the older days. */
export const isCovered = (probe: Probe) =>
  probeCovered(probe, delivered) ||
  [...attached].some(({ fromServer }) => {
    const server = fromServer()
    return !!server && coveredToday(probe, server)
  })

/** Whether the watch has told anything worth a look. */
export const hasDelivered = () => [delivered.hr, delivered.spo2, delivered.sbp, delivered.steps].some((value) => value !== null)
