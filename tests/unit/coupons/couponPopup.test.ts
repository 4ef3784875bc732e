/*
 * Checks which of the two coupon popups open for whom, and that they belong to the user who was
 * logged in when they were asked for. The stored is_new flag and three server answers decide what
 * opens; the composable's refs then show the outcome. The login store is shared state that the
 * last test changes while a greeting is under way.
 */
import { beforeEach, expect, test } from 'vitest'
import { useCouponPopups } from '@/domain/coupons/useCouponPopups'
import { apiTable } from '@/domain/server/apiTable'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { default: common, coupon } = apiTable
const welcome = { name: '新人券', discount_type: 1, discount: '8.5', sub_price: '0' }
const automatic = { name: '满减券', discount_type: 2, discount: '', sub_price: '12.50' }

let server: ReturnType<typeof fakeServer>
beforeEach(() => (server = fakeServer()))

// The columns are the stored is_new, the answer to coupon_pop, the welcome coupons left, the
// coupons issued, and whether the welcome and the automatic popup open.
test.each([
  ['a new user with both kinds', 1, 1, [welcome], [automatic], [true, true]],
  ['a new user whose welcome is used up', 1, 1, [], [automatic], [false, true]],
  ['a known user', '', 1, [welcome], [automatic], [false, true]],
  ['nobody when the server has nothing to say', 1, 0, [welcome], [automatic], [false, false]],
])('greets %s', async (_, isNew, answer, unused, issued, shown) => {
  setStorage('is_new', isNew)
  server.answer(common.coupon_pop, { code: 0, data: answer })
  server.answer(coupon.coupon, { code: 0, data: { list: unused } })
  server.answer(coupon.auto_coupon_list, { code: 0, data: { list: issued } })
  const host = useCouponPopups()
  await host.openCouponModal()
  expect([host.couponModal.value, host.autoCouponModal.value]).toEqual(shown)
  // The server's text '12.50' has to arrive as the number 12.5, and the list stays empty where its
  // popup stays shut.
  expect(host.autoCouponList.value).toEqual(shown[1] ? [{ ...automatic, sub_price: 12.5 }] : [])
  expect(server.sent(common.coupon_pop)[0].is_new).toBe(isNew ? '1' : '2')
  host.closeAutoCouponModal()
  expect([host.couponModal.value, host.autoCouponModal.value]).toEqual([shown[0], false])
})

test('tells nobody of coupons that were given to somebody else', async () => {
  setStorage('is_new', '')
  server.answer(common.coupon_pop, { code: 0, data: 1 })
  server.answer(coupon.auto_coupon_list, { code: 0, data: { list: [automatic] } })
  loginStore.SET_USER(5)
  const host = useCouponPopups()
  // Deliberately not awaited, so that user 7 replaces user 5 before the first answer is handled;
  // the automatic coupons must then not even be asked for.
  const greeting = host.openCouponModal()
  loginStore.SET_USER(7)
  await greeting
  expect(server.sent(coupon.auto_coupon_list)).toEqual([])
  await host.openCouponModal()
  expect(host.autoCouponModal.value).toBe(true)
  loginStore.SET_USER(0)
  expect(host.autoCouponModal.value).toBe(false)
})
