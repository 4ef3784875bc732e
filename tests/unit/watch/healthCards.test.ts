/*
 * Checks which cards are drawn from a list of indicators, with their state, word and value. Codes
 * without a card are left out: blood_oxygen gives one, spo2 does not.
 */
import { expect, it } from 'vitest'
import { healthCards, type DataCard } from '@/domain/watch/healthCards'

const at = new Date(2025, 11, 5, 8, 3).getTime()

// Both blood pressures share a card, and one out of range sets its word: 120/95 is high because of
// the 95. The micro exam comes before the steps though it is listed after them.
it.each<[Record<string, unknown>, Partial<DataCard>[]]>([
  [{}, []],
  [{ heart_rate: 130 }, [{ label: '心率', status: 'is-danger', word: '偏高', value: '130', time: '12/05 08:03' }]],
  [{ blood_oxygen: 97 }, [{ status: 'is-good', word: '正常' }]],
  [{ blood_oxygen: 85 }, [{ word: '过低' }]],
  [{ spo2: 97 }, []],
  [{ bp_sys: 150 }, [{ label: '血压', word: '偏高', value: '150' }]],
  [{ bp_sys: 120, bp_dia: 95 }, [{ word: '偏高', value: '120/95' }]],
  [{ bp_dia: 55 }, [{ word: '偏低', value: '55' }]],
  [{ stress: 20 }, [{ status: '', word: '放松' }]],
  [{ hrv: { hrv: 44 } }, [{ status: 'normal', word: '正常', value: '44' }]],
  [{ steps: { steps: 800 }, micro_exam: { para: { list: [1, 2] } } }, [{ value: '2', unit: '份' }, { value: '800' }]],
  [{ steps: 800 }, [{ value: '800' }]],
])('draws %j', (values, cards) => {
  // Values may be plain or wrapped in an object, as with steps, and both must give the same card.
  const indicators = Object.entries(values).map(([indicator_code, value]) => ({ indicator_code, value, timestamp: at }))
  expect(healthCards(indicators)).toMatchObject(cards)
})
