import type { HealthRecord } from './healthRecord'

/** Values whose time has to come along. */
const clocks = {
  hr: 'hrTs',
  sbp: 'bpTs',
  dbp: 'bpTs',
  spo2: 'spo2Ts',
  hrv: 'hrvTs',
  stress: 'stressTs',
  sleepMinutes: 'sleepTs',
  sleepScore: 'sleepTs',
} as const satisfies Partial<Record<keyof HealthRecord, keyof HealthRecord>>

const paired = new Set<string>(Object.values(clocks))

/** Fills what the record lacks with what the server remembers. A reading already there always stays. */
export function applyApiHealth(health: HealthRecord, server: HealthRecord) {
  for (const field of Object.keys(server) as (keyof HealthRecord)[]) {
    if (paired.has(field) || !server[field] || health[field]) continue
    Object.assign(health, { [field]: server[field] })
    const clock = clocks[field as keyof typeof clocks]
    if (clock && server[clock]) health[clock] = server[clock]
  }
}
