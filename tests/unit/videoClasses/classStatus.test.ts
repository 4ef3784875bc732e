/*
 * Checks how video classes are grouped and ordered by status, which tab opens first, and how a
 * class address becomes a page link.
 */
import { expect, it } from 'vitest'
import { ClassStatus, firstTab, sortClasses } from '@/domain/videoClasses/classStatus'
import { classLink } from '@/domain/videoClasses/useInviteCode'

/**
 * The id equals the start time, so that the expected order can be read from the ids.
 */
const lesson = (video_status: number | string, start_time_timestamp: number) =>
  ({ id: start_time_timestamp, video_status, start_time_timestamp }) as Parameters<typeof sortClasses>[0][number]

it('puts the next talk and the latest recording first, and opens on what matters most', () => {
  // The status may be a number or a string: 0 and '0' land in the same group. Classes to come run
  // from the earliest on, recordings from the latest back.
  const sorted = sortClasses([lesson(0, 10), lesson('0', 9), lesson(2, 3), lesson(2, 4)])
  expect(sorted[ClassStatus.ToCome].map(({ id }) => id)).toEqual([9, 10])
  expect(sorted[ClassStatus.Recorded].map(({ id }) => id)).toEqual([4, 3])
  expect(firstTab(sorted)).toBe(ClassStatus.ToCome)
  // A live class wins the first tab even over one that starts earlier.
  expect(firstTab(sortClasses([lesson(0, 1), lesson(1, 2)]))).toBe(ClassStatus.Live)
  expect(firstTab(sortClasses([lesson(2, 1)]))).toBe(ClassStatus.Recorded)
  expect(firstTab(sortClasses([]))).toBe(ClassStatus.ToCome)
})

// The /pages prefix is added just where it is missing.
it.each([
  ['/Internal/videoClassDetail/classDetail?id=7', '/pages/Internal/videoClassDetail/classDetail?id=7'],
  ['/pages/Internal/videoClassDetail/classDetail?id=7', '/pages/Internal/videoClassDetail/classDetail?id=7'],
  ['/pages/specialTopic/specialTopic?page_id=2', '/pages/specialTopic/specialTopic?page_id=2'],
])('opens %s behind an invite code', (url, link) => expect(classLink(url)).toBe(link))
