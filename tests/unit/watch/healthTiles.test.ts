/*
 * Feeds one health card at a time to healthTiles and compares the named tile fields. A zero stays
 * a value, while an empty text becomes '--' and drops the status.
 */
import type { HealthCard } from '@contract/records/watch'
import { expect, it } from 'vitest'
import { healthTiles } from '@/domain/watch/healthTiles'

const reading = (indicator_code: string, value: unknown, level_name?: string) => ({ indicator_code, latest: { value, level_name } })

// Pressure needs both children: 146 and 88 give '146/88', coloured by the worse level, but 146
// alone gives '--'. Sleep is in minutes, so 59 reads '0h59m'.
it.each<[Partial<HealthCard>, object]>([
  [reading('heart_rate', 0, '偏低'), { value: 0, status: '偏低', type: 'medium' }],
  [reading('stress', ''), { value: '--', status: '' }],
  [reading('stress', 52, '很好'), { status: '很好', type: 'normal' }],
  [reading('hrv', { hrv: 40 }), { value: 40 }],
  [{ indicator_code: 'bp', children: [reading('bp_sys', 146, '偏高'), reading('bp_dia', 88, '正常')] }, { value: '146/88', type: 'high' }],
  [{ indicator_code: 'bp', children: [reading('bp_sys', 146, '偏高')] }, { value: '--', status: '' }],
  [{ indicator_code: 'sleep', children: [reading('sleep_duration', 59, '偏低')] }, { value: '0h59m', type: 'medium' }],
])('shows %j', (card, tile) => {
  expect(healthTiles({ cards: [{ indicator_name: '', ...card } as HealthCard] })).toMatchObject([tile])
})
