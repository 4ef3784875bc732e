/*
 * Checks which answers to the cart count request may reach globalData.cart_num. Each request waits
 * in answers until a test resolves it, so the test decides the order of arrival.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { cartCount, cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

/** Answers that are still on their way, oldest first. */
let answers: ((count: number) => void)[]

beforeEach(() => {
  answers = []
  const late = () => new Promise<object>((resolve) => answers.push((data) => resolve({ code: 0, data })))
  fakeServer().answer(apiTable.cart.cart_num, late)
  setStorage('ACCESS_TOKEN', 'token')
  loginStore.SET_USER(5)
  globalData.cart_num = 0
})

// setSystemTime replaces Date even without fake timers, so the real clock has to be put back.
afterEach(() => void vi.useRealTimers())

it('counts by the newest answer only', async () => {
  const counts = [cartNum(), cartNum()]
  // The newer request is answered first: its 3 stays, and the older one yields false instead of
  // storing its 2.
  answers[1]!(3)
  answers[0]!(2)
  expect([await Promise.all(counts), globalData.cart_num]).toEqual([[false, true], 3])
})

it('shows nobody the number of somebody else', async () => {
  const count = cartNum()
  loginStore.SET_USER(7)
  answers[0]!(2)
  expect([await count, globalData.cart_num]).toEqual([false, 0])
})

it('is asked for again once another phone may have changed it', async () => {
  const count = cartNum()
  answers[0]!(2)
  await count
  expect(cartCount.isMissing).toBe(false)
  // After a minute the stored count is treated as missing, though nothing changed here.
  vi.setSystemTime(Date.now() + 60_000)
  expect(cartCount.isMissing).toBe(true)
})
