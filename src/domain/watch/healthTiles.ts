import type { HealthCard, HealthCards, RatedReading } from '@contract/records/watch'
import { fieldOf } from './readingValue'

type Shown = { value: unknown; level?: string }

const isPresent = (reading?: RatedReading | null): reading is RatedReading =>
  reading?.value !== undefined && reading?.value !== null && reading?.value !== ''

function hoursAndMinutes(value: unknown) {
  const minutes = Number(value) || 0
  return `${Math.floor(minutes / 60)}h${minutes % 60}m`
}

function shown({ indicator_code, latest, children }: HealthCard): Shown | undefined {
  const child = (code: string) => children?.find((one) => one.indicator_code === code)?.latest
  if (indicator_code === 'bp') {
    const [sys, dia] = [child('bp_sys'), child('bp_dia')]
    return isPresent(sys) && isPresent(dia) ? { value: `${sys.value}/${dia.value}`, level: sys.level_name } : undefined
  }
  const reading = indicator_code === 'sleep' ? child('sleep_duration') : latest
  if (!isPresent(reading)) return undefined
  const value = indicator_code === 'sleep' ? hoursAndMinutes(reading.value) : fieldOf(reading.value, indicator_code)
  return { value, level: reading.level_name }
}

const types: Record<string, string> = { 偏高: 'high', 放松: 'relax', 偏低: 'medium', 中等: 'medium' }

/** The latest readings as the user's own tab shows them, with the server's word on each and the look that it gets. */
export const healthTiles = ({ cards }: HealthCards) =>
  (cards ?? []).filter(Boolean).map((card) => {
    const { value = '--', level: status = '' } = shown(card) ?? {}
    return { label: card.indicator_name ?? '', value, status, type: types[status] ?? 'normal' }
  })
