/*
 * Follows a promotion link until the user is bound to its promoter. begin sends a visitor to the
 * login and waits; after the login the server is asked whether another promoter exists, and the
 * user is either bound at once or shown a question that bind answers. The binding, the login store
 * and the event listener outlive a single test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { forgetPromotion, promoterBinding } from '@/domain/home/promoterBinding'
import { apiTable } from '@/domain/server/apiTable'
import { onEvent } from '@/platform/events'
import { navigateTo } from '@/platform/pages'
import { clearStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', () => ({ navigateTo: vi.fn(), topPage: vi.fn() }))

const onBound = vi.fn()
// The listener is registered once for the file, so its calls are cleared before each test.
onEvent('promoterBound', onBound)
beforeEach(() => {
  clearStorage()
  onBound.mockClear()
  // Going back to user 0 makes the later SET_USER(1001) a real change of user.
  loginStore.SET_USER(0)
})

const promotion = { distribution_flag: '1', distribution_token: 'P7' }
const { check_promoter } = apiTable.national_distribution
const { bind_user } = apiTable.distribution

test('a visitor is bound once as soon as he has logged in, wherever he does so', async () => {
  const server = fakeServer()
  await promoterBinding.begin(promotion)
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/pages/login/login')
  expect(server.sent(bind_user)).toEqual([])

  setStorage('ACCESS_TOKEN', 'T1')
  server.answer(check_promoter, { code: 0, data: { is_pop: '0' } })
  // No second begin is needed: the change of user alone resumes the waiting link. The token has to
  // be in storage before that.
  loginStore.SET_USER(1001)
  await vi.waitFor(() => expect(onBound).toHaveBeenCalledOnce())
  // Following the same link again must not send a second binding. The later tests use tokens P8
  // and P9, so they don't meet the one already bound here.
  await promoterBinding.begin(promotion)
  expect(server.sent(bind_user)).toMatchObject([promotion])
})

test('whoever has another promoter is asked', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const server = fakeServer()
  server.answer(check_promoter, { code: 0, data: { is_pop: 1 } })
  await promoterBinding.begin({ ...promotion, distribution_token: 'P8' })
  expect(promoterBinding.showRemindModal).toBe(true)
  expect(server.sent(bind_user)).toEqual([])

  // Even a refused binding closes the question, but it must not announce promoterBound.
  server.answer(bind_user, { code: 1, msg: '推广链接已失效' })
  await promoterBinding.bind()
  expect(promoterBinding.showRemindModal).toBe(false)
  expect(onBound).not.toHaveBeenCalled()
})

// forgetPromotion drops the waiting link, so the login that follows does not even ask about a
// promoter.
test('a link that waits for a login gives way to one that is followed meanwhile', async () => {
  const server = fakeServer()
  await promoterBinding.begin({ ...promotion, distribution_token: 'P9' })
  forgetPromotion()
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(1001)
  expect(server.sent(check_promoter)).toEqual([])
})
