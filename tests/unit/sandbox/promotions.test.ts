/*
 * Pins down which two flash sales surround a moment, also where one sale meets the next and where
 * a day ends.
 */
import { expect, it } from 'vitest'
import { salesAround } from '@sandbox/promotions/flash/saleTimes'

/**
 * The fixed offset keeps the result independent of the machine's time zone.
 */
const at = (time: string) => Date.parse(`2026-03-08T${time}+08:00`)

it.each([
  ['in a sale', '09:30:00', ['08:00:00', '12:00:00']],
  ['at the very start of one', '12:00:00', ['12:00:00', '16:00:00']],
])('knows the sales around a moment %s', (_, now, starts) => {
  expect(salesAround(at(now)).map(({ start }) => start)).toEqual(starts.map(at))
})

it('leads from the last sale of a day to the first of the next', () => {
  const [last, next] = salesAround(at('22:30:00'))
  // Midnight of the same date plus one day.
  expect([last!.end, next!.start]).toEqual([at('22:00:00'), at('00:00:00') + 86_400_000])
})
