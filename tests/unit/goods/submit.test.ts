/*
 * Drives the buttons of the attribute sheet from the tap to the request or page that follows. A
 * sheet with its choice made goes through goodsSubmit, where submitType 1 fills the cart, 2 opens
 * the checkout and 3 exchanges points; showShadowFun adds the opening and closing around it. The
 * outcome is read from the fake server, the list of opened links, the notice and the ADDCART entry
 * in storage. These are shared by the tests, so they are reset before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { AttrSheet } from '@/domain/goods/attrSheet'
import { modifyNum } from '@/domain/goods/buyQuantity'
import { singleAttr } from '@/domain/goods/chooseAttr'
import { goodsSubmit, o2o_goodsSubmit, showShadowFun } from '@/domain/goods/sheetSubmit'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { parseLink } from '@/platform/pages/link'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { fakeServer } from '../fakeServer'
import { sampleSheet } from './sampleSheet'

/**
 * Vitest lifts vi.mock above the other statements, so the list its factory uses has to be created
 * by vi.hoisted.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  // push returns the new length, which is at least 1, so ok is true for each link recorded here.
  navigateTo: async (link: string) => ({ ok: opened.push(link) > 0 }),
}))

const { cart, cart_operation, integralmall, default: common } = apiTable
let server: ReturnType<typeof fakeServer>

// A token is stored so that the tests start logged in; the visitor test clears it again. The cart
// count of 4 is what a successful addition should bring to the page.
beforeEach(() => {
  opened.length = 0
  notice.value = undefined
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  server = fakeServer()
  server.answer(cart.cart_num, { code: 0, data: 4 })
})

/**
 * One combination in stock is enough for singleAttr to make the whole choice. The % and & in its
 * name would break a link that did not encode them.
 */
function sheetWith(fields: Partial<AttrSheet>, stock: Record<string, number> = { '红 5%&10ml': 9 }) {
  const sheet = sampleSheet(stock)
  singleAttr(sheet)
  // The fields are assigned after the choice, so a test can override whatever singleAttr has set.
  return Object.assign(sheet, fields)
}

/**
 * The ids follow from sampleSheet: the first value of group 1 is 100 and the first of group 2 is
 * 200.
 */
const picked = [
  { attr_group_id: 1, attr_id: 100, attr_name: '红' },
  { attr_group_id: 2, attr_id: 200, attr_name: '5%&10ml' },
]

// Quantities stay within 1 and 999 without a word, while a purchase limit or the stock stops the
// step with a notice. The typed '2' must become the number 3, not the text '21'.
test.each<[string, Partial<AttrSheet>, number | undefined, string, number, string?]>([
  ['0', { goods_buy_num: 3 }, undefined, 'minus', 2],
  ['0', { goods_buy_num: 1 }, undefined, 'minus at one', 1],
  ['1', { goods_buy_num: '2' }, undefined, 'plus on a typed quantity', 3],
  ['1', { goods_buy_num: 999 }, undefined, 'plus at the end', 999],
  ['1', { goods_buy_num: 5, limit_buy_num: 5 }, undefined, 'plus at the limit', 5, '该商品限购5件'],
  ['1', { goods_buy_num: 5 }, 5, 'plus above the stock', 5, '库存不足'],
])('stepper "%s" with %o and stock %s: %s', (type, fields, stock, _, quantity, toast) => {
  const sheet = sheetWith(fields)
  // The result is false exactly in the rows that expect a notice; a minus at one changes nothing
  // and still counts as done.
  expect(modifyNum(sheet, type, stock)).toBe(!toast)
  expect(sheet.goods_buy_num).toBe(quantity)
  expect(notice.value?.title).toBe(toast)
})

test.each<[string, Partial<AttrSheet>, string]>([
  ['more than there are', { goods_buy_num: 10 }, '商品库存不足联系客服补货'],
  ['more than one may buy', { goods: { id: 5, name: '维C', confine_count: 2 }, goods_buy_num: 3 }, '【维C】限购2个'],
])('refuses %s', async (_, fields, toast) => {
  expect(await goodsSubmit(sheetWith({ ...fields, submitType: 2 }))).toBe(false)
  expect(notice.value?.title).toBe(toast)
  expect(opened).toEqual([])
})

// The id inside mch goes before mch_id, so 8 beats 7, and mch_id serves when mch is null. The
// activity comes from compute_price unless the sheet has a member_price, which turns full_id from
// 2 into 3.
test.each<[string, Partial<AttrSheet>, object]>([
  ['the platform', { goods: { id: 5, mch_id: '0' } }, { mch_id: 0 }],
  ['a supplier', { goods: { id: 5, type: 3, mch: { id: 8 } } }, { mch_id: 'alibaba' }],
  ['a shop', { goods: { id: 5, mch: { id: 8 }, mch_id: 7 } }, { mch_id: 8 }],
  ['a shop known by number only', { goods: { id: 5, mch: null, mch_id: 7 } }, { mch_id: 7 }],
  ['an F-code channel', { goods: { id: 6 }, f_code_id: 31 }, { f_code_id: 31, goods_id: 6 }],
  ['an activity', { compute_price: [{ id: 2, price: 1 }], member_compute: [{ id: 3, price: 1 }] }, { full_id: 2 }],
  [
    'an activity for members',
    { compute_price: [{ id: 2, price: 1 }], member_compute: [{ id: 3, price: 1 }], member_price: '9.00' },
    { full_id: 3 },
  ],
])('buys now from %s', async (_, fields, expected) => {
  await goodsSubmit(sheetWith({ ...fields, submitType: 2, goods_buy_num: 2 }))
  // A row names just what differs from the defaults. goods_id is split off because it belongs to
  // the goods inside the group, as with the 6 of the F-code row. Overridden keys keep their place,
  // which matters because JSON text is compared below.
  const { goods_id, ...group } = { mch_id: 0, f_code_id: 0, full_id: '', goods_id: 5, ...expected }
  const { path, options } = parseLink(opened[0])
  expect(path).toBe('/pages/confirmOrder/confirmOrder')
  expect(options.mch_list).toBe(JSON.stringify([{ ...group, goods_list: [{ goods_id, attr: picked, num: 2 }] }]))
})

// The vr_type of the goods goes before that of the sheet, so 2 beats 1. A room is passed on for
// the gift card but not for the virtual goods, though both find room_id in storage. The card row
// uses submitType 3 and still has to reach the checkout.
test.each<[string, Partial<AttrSheet>, Record<string, number>, string]>([
  ['plain goods', { submitType: 2 }, {}, 'vr_type=0&is_otc=0&confirm_title=提交订单'],
  [
    'virtual goods on prescription',
    { submitType: 2, isOTC: '处方药', goods: { id: 5, vr_type: 2 }, vr_type: 1 },
    { room_id: 3 },
    'vr_type=2&is_otc=1&confirm_title=补充处方信息',
  ],
  [
    'a gift card in a live room, even for points',
    { submitType: 3, card_secret: 'A&B', is_have_postage: 0, vr_type: 1 },
    { room_id: 3, anchor_id: 4 },
    'vr_type=1&is_otc=0&confirm_title=提交订单&card_secret=A%26B&is_have_postage=0&room_id=3&anchor_id=4',
  ],
])('tells the checkout about %s', async (_, fields, stored, query) => {
  Object.entries(stored).forEach(([key, value]) => setStorage(key, value))
  await goodsSubmit(sheetWith(fields))
  // Adding 1 skips the & itself, so the comparison begins at vr_type and leaves out mch_list,
  // which the test above covers.
  expect(opened[0].slice(opened[0].indexOf('&vr_type') + 1)).toBe(query)
})

test('puts the goods into the cart and shows it on the page around the sheet', async () => {
  const page = { cart_num: 0, addCartFlag: '' as const }
  const sheet = sheetWith({ submitType: 1, isOTC: '处方药', page, card_secret: 'A' })
  expect(await goodsSubmit(sheet)).toBe(true)
  expect(server.sent(cart.add_cart)).toMatchObject([{ goods_id: '5', attr: JSON.stringify(picked), num: '1' }])
  // With a page around the sheet, the new count and flag belong on that page. The flag has to
  // equal the ADDCART entry, by which other pages can tell that the cart has changed.
  expect(sheet.page).toEqual({ cart_num: 4, addCartFlag: getStorage('ADDCART') })
  expect([globalData.cart_num, notice.value?.title]).toEqual([4, '加入需求单成功'])
  // The statistics may arrive after goodsSubmit has resolved, so the test polls for them.
  await vi.waitFor(() =>
    expect(server.sent(apiTable.statistics.statistics_data)).toContainEqual(
      expect.objectContaining({ goods_id: '5', is_cart: '1', is_order: '0' }),
    ),
  )
})

// Losing the count must not turn a successful addition into a failure. Without a page the flag
// lands on the sheet itself.
test('goods are in the cart though nobody has counted them', async () => {
  server.lose(cart.cart_num)
  const sheet = sheetWith({ submitType: 1 })
  expect(await goodsSubmit(sheet)).toBe(true)
  expect(sheet.addCartFlag).toBe(getStorage('ADDCART'))
})

// A lost answer leaves open whether the goods arrived. The submit reports false, yet the flag is
// raised so that the cart is read again.
test('cart pages read anew after an answer that got lost', async () => {
  server.lose(cart.add_cart)
  const sheet = sheetWith({ submitType: 1 })
  expect(await goodsSubmit(sheet)).toBe(false)
  expect(sheet.addCartFlag).toBe(getStorage('ADDCART'))
  // Without this check, two empty strings would satisfy the comparison above.
  expect(sheet.addCartFlag).toBeTruthy()
})

// The first request is lost, so the second tap looks into the cart, finds 3 pieces and stops with
// a notice. The third tap goes through. That makes two add_cart requests for three taps, the lost
// one included.
test('after a request that got lost, older pieces are told of, and the next tap adds to them', async () => {
  const sheet = sheetWith({ submitType: 1, goods_buy_num: 2 })
  server.lose(cart.add_cart)
  await goodsSubmit(sheet)
  server.answer(cart.add_cart, { code: 0 })
  server.answer(cart.list, { code: 0, data: { list: [{ goods_id: 5, attr_list: picked, num: 3 }], mch_list: [] } })
  expect([await goodsSubmit(sheet), notice.value?.title]).toEqual([false, '购物车中已有3件'])
  expect([await goodsSubmit(sheet), server.sent(cart.add_cart).length]).toEqual([true, 2])
})

test('a refused cart says why and changes nothing', async () => {
  server.answer(cart.add_cart, { code: 1, msg: '商品已下架' })
  expect(await goodsSubmit(sheetWith({ submitType: 1 }))).toBe(false)
  // After a clear refusal the cart is known to be unchanged, so ADDCART stays empty, unlike after
  // a lost answer.
  expect([notice.value?.title, getStorage('ADDCART')]).toEqual(['商品已下架', ''])
})

test('goods of the add-on zone go there whole', async () => {
  const goods = { id: 5, name: '维C' }
  await goodsSubmit(sheetWith({ submitType: 1, addCartType: 2, activityMchId: 8, goods }))
  expect(server.sent(common.addprefec)[0].active_list).toBe(JSON.stringify([{ active_list: [goods], mch_id: 8 }]))
  expect([notice.value?.title, !!getStorage('ADDCART')]).toEqual(['加购成功', true])
})

test('points are exchanged once the server agrees', async () => {
  server.answer(integralmall.integral_order, { code: 1 })
  const sheet = sheetWith({ submitType: 3 })
  expect(await goodsSubmit(sheet)).toBe(false)
  server.answer(integralmall.integral_order, { code: 0 })
  expect(await goodsSubmit(sheet)).toBe(true)
  const wanted = JSON.stringify({ goods_id: 5, attr: picked })
  // Index 1 is the second request; the first was refused and must not have opened a page, which
  // the single link below confirms.
  expect(server.sent(integralmall.integral_order)[1].goods_info).toBe(wanted)
  expect(opened.map(parseLink)).toEqual([{ path: '/pages/integral-mall/order/order', options: { list: wanted } }])
})

test.each([
  [1, cart.add_cart],
  [3, integralmall.integral_order],
])('whoever was logged out meanwhile is led to the login by submit kind %i', async (submitType, endpoint) => {
  server.answer(endpoint, { code: -1, msg: '登录已失效' })
  expect(await goodsSubmit(sheetWith({ submitType }))).toBe(false)
  expect(opened).toEqual(['/pages/login/login'])
})

// Submit kind 2 is turned down here, and kind 1 goes to cart_operation. ADDCART stays empty
// because the ordinary cart has not changed.
test('a store nearby keeps its own cart', async () => {
  expect(await o2o_goodsSubmit(sheetWith({ submitType: 2 }))).toBe(false)
  expect(await o2o_goodsSubmit(sheetWith({ submitType: 1 }))).toBe(true)
  expect([server.sent(cart_operation.add_cart).length, server.sent(cart.add_cart).length]).toEqual([1, 0])
  expect([notice.value?.title, getStorage('ADDCART')]).toEqual(['加入购物车成功', ''])
})

// The first tap opens the sheet and leaves submitType at null. After 300 ms the second is refused
// for want of a choice, and the sheet stays open. Once singleAttr has chosen, the third tap
// submits at once, so a refusal does not hold up the next tap.
test('the sheet opens, insists on a whole choice, and closes with the submit', () => {
  vi.useFakeTimers()
  const sheet = sampleSheet({ '红 S': 1 })
  showShadowFun(sheet, '2')
  expect([sheet.showShadow, sheet.submitType]).toEqual([true, null])
  vi.advanceTimersByTime(300)
  expect(showShadowFun(sheet, '2')).toBe(false)
  expect([sheet.showShadow, notice.value?.title]).toEqual([true, '请选择属性'])
  singleAttr(sheet)
  showShadowFun(sheet, '2')
  vi.useRealTimers()
  expect([sheet.showShadow, sheet.submitType, opened.length]).toEqual([false, 2, 1])
})

// The first tap submits and closes the sheet. The other three follow at intervals of 300 ms and
// must neither add again nor leave the sheet open.
test('hasty taps on the button of a closing sheet mean nothing', () => {
  const sheet = sheetWith({ showShadow: true })
  vi.useFakeTimers()
  for (let tap = 0; tap < 4; tap++) {
    showShadowFun(sheet, '1')
    vi.advanceTimersByTime(300)
  }
  vi.useRealTimers()
  expect([sheet.showShadow, server.sent(cart.add_cart).length]).toEqual([false, 1])
})

test('a double tap on the button that opens the sheet buys nothing', () => {
  const sheet = sheetWith({ showShadow: false })
  // No time passes between these taps. The first opens the sheet, and the other two must not count
  // as a confirmation although the choice is complete.
  for (let tap = 0; tap < 3; tap++) showShadowFun(sheet, '1')
  expect([sheet.showShadow, server.sent(cart.add_cart).length]).toEqual([true, 0])
})

// The kind is passed as a number here and as text in the tests above; showShadowFun has to take
// both.
test('a visitor is led to the login instead', () => {
  clearStorage()
  const sheet = sheetWith({ showShadow: true })
  showShadowFun(sheet, 1)
  expect([sheet.showShadow, opened, server.sent(cart.add_cart)]).toEqual([false, ['/pages/login/login'], []])
})
