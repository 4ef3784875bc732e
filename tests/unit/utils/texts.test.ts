/*
 * Checks small text helpers: dates, cut texts, phone numbers and the scene string that carries
 * goods and sharer.
 */
import { sceneDecode, sceneEncode } from '@contract/wire/scene'
import { expect, test } from 'vitest'
import { cutText } from '@/utils/cutText'
import { formatTime, timestampToTime } from '@/utils/dates'
import { mobilePattern, regExpPhone, typedPhone } from '@/utils/phoneNumber'

test('dates as people and as lists write them', () => {
  const date = new Date(2026, 0, 9, 7, 5)
  expect(formatTime(date)).toBe('2026年1月9日 07:05:00')
  // timestampToTime takes seconds, while getTime gives milliseconds.
  expect(timestampToTime(date.getTime() / 1000)).toBe('2026-01-09 07:05:00')
})

// Room is counted in UTF-16 units, and a character that does not fit goes as a whole: the herb
// takes two units, so 2 + 2 exceeds 3. Joined emoji and flags are not split either.
test.each([
  ['一二三四', '一二三'],
  ['一二三', '一二三'],
  ['一二🌿', '一二'],
  ['一二👨‍👩‍👧三', '一二'],
  ['一🇨🇳', '一'],
])('of %s, %s fits where there is room for 3', (text, fits) => expect(cutText(text, 3)).toBe(fits))

test.each([
  ['13800001001', true, true],
  ['16600001001', false, true],
  ['12300001001', false, false],
  ['1380000100a', false, false],
  ['138000010011', false, false],
])('%s is a mobile number: old ranges %s, all ranges %s', (number, old, any) => {
  expect([regExpPhone(number), mobilePattern.test(number)]).toEqual([old, any])
})

// The country code goes only where a whole number follows it, so 8613 stays as typed; digits
// beyond the eleventh are dropped.
test.each([
  ['138 0000 1001', '13800001001'],
  ['+86 138-0000-1001', '13800001001'],
  ['１３８００００１００１', '13800001001'],
  ['8613', '8613'],
  ['138000010019', '13800001001'],
])('%s is taken as the number %s', (text, number) => expect(typedPhone(text)).toBe(number))

// Values come back as strings. A uid written as "undefined" is left out, and a pair without a
// colon is ignored.
test.each([
  [sceneEncode({ id: 5, uid: 1001 }), { id: '5', uid: '1001' }],
  [sceneEncode({ id: 5 }), { id: '5' }],
  ['id:5,uid:undefined', { id: '5' }],
  ['uid=3', {}],
])('the scene "%s" names the goods and who shared them', (scene, expected) => {
  expect(sceneDecode(scene)).toEqual(expected)
})
