import { beforeEach, expect, test } from 'vitest'
import { clearStorage, getStorage, setStorage, storageInfo } from '@/platform/storage'

beforeEach(() => localStorage.clear())

test.each(['霁禾', '5', 5, 0, true, false, null, { id: 1, tags: ['a'] }])('%j keeps its type', (value) => {
  setStorage('key', value)
  expect(getStorage('key')).toEqual(value)
})

test('missing and broken values read as the empty text', () => {
  setStorage('cut', { id: 1 })
  setStorage('gone', 1)
  setStorage('gone', undefined)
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
