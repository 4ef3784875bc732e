/*
 * Checks month and day arithmetic on plain date texts: crossing years in both directions, the
 * length of February, and weekdays that count from Sunday as 0.
 */
import { expect, it } from 'vitest'
import { daysIn, monthBeside, weekdayOf } from '@/domain/points/calendar'

it('turns the months over the ends of years', () => {
  expect(monthBeside('2026-01', -1)).toBe('2025-12')
  expect(monthBeside('2026-12', 1)).toBe('2027-01')
  // More than a year in one step: twelve months back is 2025-03, two more 2025-01.
  expect(monthBeside('2026-03', -14)).toBe('2025-01')
})

it('knows the days of a month wherever the phone is', () => {
  expect(daysIn('2028-02').at(-1)).toBe('2028-02-29')
  expect(daysIn('2026-02')).toHaveLength(28)
  expect(weekdayOf('2026-03-01')).toBe(0)
})
