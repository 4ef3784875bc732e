/*
 * Checks that taking a coupon copes with double taps: one request goes out, one notice at most
 * appears, and the coupon is not used at once by mistake. The notice is shared state and is
 * emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { goUse } from '@/domain/coupons/couponRoute'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { navigateTo } from '@/platform/pages'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', () => ({ topPage: vi.fn(), navigateTo: vi.fn(), buildLink: vi.fn() }))

beforeEach(() => {
  notice.value = undefined
  vi.mocked(navigateTo).mockClear()
})

test.each([
  [{ code: 0 }, {}, '领取成功'],
  [{ code: 1, msg: '已被领完' }, { tellsRefusal: true }, '已被领完'],
  [{ code: 1, msg: '已被领完' }, {}, undefined],
  [{ code: -1, msg: '请登录' }, { tellsRefusal: true }, undefined],
])('hasty taps take a coupon once, and the answer %o with %o tells "%s"', async (reply, taking, told) => {
  const server = fakeServer()
  server.answer(apiTable.coupon.receive, reply)
  // Both calls start before either is answered. The array with one entry also proves that the
  // second sent nothing.
  await Promise.all([takeCoupon(601, 0, taking), takeCoupon(601, 0, taking)])
  expect(server.sent(apiTable.coupon.receive)).toMatchObject([{ id: '601', mch_id: '0' }])
  expect(notice.value?.title).toBe(told)
})

test('the second half of a double tap does not spend the coupon that the first one has taken', async () => {
  // The clock stands still from here, so the first goUse falls into the same moment as the taking;
  // 300 ms later the same call goes through.
  vi.useFakeTimers()
  fakeServer().answer(apiTable.coupon.receive, { code: 0 })
  await takeCoupon(601, 0)
  await goUse({ coupon_type_all: 2 })
  expect(navigateTo).not.toHaveBeenCalled()
  vi.advanceTimersByTime(300)
  await goUse({ coupon_type_all: 2 })
  expect(navigateTo).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
