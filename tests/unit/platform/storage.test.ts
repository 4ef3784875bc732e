/*
 * Checks the app's storage on top of localStorage: values come back with their type, unreadable
 * ones do no harm, foreign keys are left alone, and a full store falls back to memory. Each test
 * starts with an empty localStorage, and spies are taken off afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { clearStorage, getStorage, setStorage, storageInfo } from '@/platform/storage'

beforeEach(() => localStorage.clear())
afterEach(() => vi.restoreAllMocks())

// The pair '5' and 5 matters most: stored as bare text, the two could not be told apart when read.
test.each(['霁禾', '5', 5, 0, true, false, null, { id: 1, tags: ['a'] }])('%j keeps its type', (value) => {
  setStorage('key', value)
  expect(getStorage('key')).toEqual(value)
})

test('missing and broken values read as the empty text', () => {
  setStorage('cut', { id: 1 })
  setStorage('gone', 1)
  setStorage('gone', undefined)
  // Finds the real key by its ending, so the test need not know what the app puts before it, and
  // then cuts the JSON short.
  const place = Object.keys(localStorage).find((key) => key.endsWith('cut')) ?? ''
  localStorage.setItem(place, '{"id":')
  expect([getStorage('cut'), getStorage('gone'), getStorage('never')]).toEqual(['', '', ''])
})

test('clearing and measuring see the keys of the app only', () => {
  localStorage.setItem('simulated-phone', '{}')
  setStorage('名', 'a')
  expect(storageInfo()).toEqual({ keys: ['名'], currentSize: 6 })
  clearStorage()
  expect(Object.keys(localStorage)).toEqual(['simulated-phone'])
})

test('a full phone keeps what is new until the app ends', () => {
  setStorage('user', 1)
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  // Writing now fails, but the old 1 is still in localStorage; the copy in memory has to win over
  // it. clearStorage must empty both places, or one of the values would come back.
  setStorage('user', 2)
  setStorage('cart', [1])
  expect([getStorage('user'), getStorage('cart'), storageInfo().keys]).toEqual([2, [1], ['user', 'cart']])
  clearStorage()
  expect([getStorage('user'), getStorage('cart')]).toEqual(['', ''])
})
