/*
 * Checks that a delayed answer reaches only the user who asked.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/platform/simulator/customerService/questions'
import { phone } from '@/platform/simulator/phone'

test.each([
  ['12', 1],
  ['13', 0],
])('what 12 has asked is answered to %s with %i messages', (userId, count) => {
  vi.useFakeTimers()
  phone.serviceChat.userId = '12'
  ask('如何退换货？')
  // The user changes before the timers run, so the answer finds another chat in place.
  phone.serviceChat = { userId, messages: [], unread: 0 }
  vi.runAllTimers()
  vi.useRealTimers()
  expect(phone.serviceChat.messages).toHaveLength(count)
})
