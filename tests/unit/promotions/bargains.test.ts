/*
 * Checks two calculations for promotions: splitting the seconds left into padded parts and ready
 * texts, and how far a bargain has come towards its lowest price.
 */
import { expect, test } from 'vitest'
import { bargainProgress } from '@/domain/promotions/bargainProgress'
import { setTimeList } from '@/domain/promotions/countdownParts'

// 90061 is 86400 + 3600 + 60 + 1, one of each unit. content_ms drops the hours when there are
// neither days nor hours, but keeps them once a day is left. Negative and NaN input count as
// nothing left.
test.each([
  [90_061, { d: 1, h: '01', m: '01', s: '01', content: '1天01小时01分01秒', content_1: '1天01:01:01', content_ms: '1天01:01:01' }],
  [86_400, { d: 1, h: '00', content_ms: '1天00:00:00' }],
  [59, { d: 0, content: '00小时00分59秒', content_1: '00:00:59', content_ms: '00:59' }],
  [-5, { d: 0, h: '00', m: '00', s: '00' }],
  [NaN, { d: 0, s: '00' }],
])('%d seconds are left as %j', (seconds, parts) => {
  expect(setTimeList(seconds)).toMatchObject(parts)
})

// The rate is money over the gap between the prices: 129.00 - 51.60 = 77.40, all of it cut, so
// 100. With 50 and 50 the gap is zero, which counts as finished instead of dividing by it.
test.each([
  [25, 100, 0, '25.00', '75.00'],
  ['77.40', '129.00', '51.60', '100.00', '0.00'],
  [0, 50, 50, '100.00', '0.00'],
])('%s off %s, as low as %s, is %s %% of the way', (money, original_price, min_price, rate, surplus_rate) => {
  expect(bargainProgress({ money, original_price, min_price })).toEqual({ rate, surplus_rate })
})
