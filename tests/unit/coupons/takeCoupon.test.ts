import { beforeEach, expect, test, vi } from 'vitest'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', () => ({ topPage: vi.fn(), navigateTo: vi.fn() }))

beforeEach(() => void (notice.value = undefined))

test.each([
  [{ code: 0 }, {}, '领取成功'],
  [{ code: 1, msg: '已被领完' }, { tellsRefusal: true }, '已被领完'],
  [{ code: 1, msg: '已被领完' }, {}, undefined],
  [{ code: -1, msg: '请登录' }, { tellsRefusal: true }, undefined],
])('hasty taps take a coupon once, and the answer %o with %o tells "%s"', async (reply, taking, told) => {
  const server = fakeServer()
  server.answer(apiTable.coupon.receive, reply)
  await Promise.all([takeCoupon(601, 0, taking), takeCoupon(601, 0, taking)])
  expect(server.sent(apiTable.coupon.receive)).toMatchObject([{ id: '601', mch_id: '0' }])
  expect(notice.value?.title).toBe(told)
})
