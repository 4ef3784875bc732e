/*
 * Checks where a coupon leads when it is used and how its scope and threshold are worded. Links
 * are compared as whole strings, so the order of their fields counts too. Page openings are
 * collected in one array instead of happening, with "anew" marking those that go through reLaunch.
 * That array, the stored mch_id and the global one outlive a test and are reset before each.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { couponLink, goUse, packetCouponLink, type CouponRouting, type CouponScope } from '@/domain/coupons/couponRoute'
import { scopeText, thresholdText } from '@/domain/coupons/couponTexts'
import { getStorage, removeStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'

/**
 * Hoisted because vi.mock is moved above the imports, and its factory must find this array already
 * there.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: async (link: string) => void opened.push(link),
  reLaunch: async (link: string) => void opened.push(`anew ${link}`),
}))

beforeEach(() => {
  opened.length = 0
  removeStorage('mch_id')
  globalData.mch_id = 0
})

/**
 * Overrides keep the position of the default they replace, as the spread comes last: cat_id
 * '[12,34]' gives "goods_id=0&cat_id=[12,34]&brand_id=0" and so on.
 */
const goodsFor = (fields: Record<string, string | number>) => {
  const all = { goods_id: 0, cat_id: 0, brand_id: 0, mch_id: 0, appoint_type: 'null', department_id: '', filter_goods_ids: 0, ...fields }
  return `/pages/coupon/goods/goods?${Object.entries(all).map((pair) => pair.join('=')).join('&')}`
}

const toCategories: CouponRouting = { unlistedToCategories: true }

// The rows also fix which rule wins. A top-up coupon ignores its shop, and a shop coupon ignores
// its categories. The jump to a single goods needs an id, or else the list page opens. With
// unlistedToCategories, a coupon that names nothing goes to the categories, while one for brands
// keeps its goods page.
test.each<[string, CouponScope, string, CouponRouting?]>([
  ['a top-up coupon of a shop', { coupon_type_all: 2, mch_id: 5, user_coupon_id: 7 }, '/pages/telBill/index?user_coupon_id=7'],
  ['a shop coupon for categories', { mch_id: 5, appoint_type: 1, cat_id_list: [12] }, '/pages/store/goods/goods'],
  ['a coupon without a type', { appoint_type: null }, goodsFor({})],
  ['one for categories kept as a record', { appoint_type: 1, cat_id_list: { 0: 12, 1: 34 } }, goodsFor({ appoint_type: 1, cat_id: '[12,34]' })],
  ['one for categories that are missing', { appoint_type: 1, cat_id_list: [] }, goodsFor({ appoint_type: 1 })],
  ['one for goods', { appoint_type: 2, goods_id_list: '5,6' }, goodsFor({ appoint_type: 2, goods_id: '5,6' })],
  ['one for a single goods', { appoint_type: 8, goods_id_list: '5', is_jump_goods_detail: 1 }, '/pages/goods/goods?id=5'],
  ['one for goods that are missing', { appoint_type: 2, goods_id_list: '', is_jump_goods_detail: 1 }, goodsFor({ appoint_type: 2 })],
  ['one for brands', { appoint_type: 3, brand_id_list: [3, 9], goods_id_list: '5' }, goodsFor({ appoint_type: 3, brand_id: '[3,9]' })],
  ['one for departments', { appoint_type: 4, department_id_list: '8' }, goodsFor({ appoint_type: 4, department_id: 8 })],
  ['one for all but some goods', { appoint_type: 7, filter_goods_id_list: '5' }, goodsFor({ appoint_type: 7, filter_goods_ids: 5 })],
  ['a prize that names nothing', { appoint_type: 5 }, '/pages/cat/cat', toCategories],
  ['a prize for brands', { appoint_type: 3, brand_id_list: [3] }, goodsFor({ appoint_type: 3, brand_id: '[3]' }), toCategories],
])('%s leads to its goods', (_, coupon, link, routing) => {
  expect(couponLink(coupon, routing)).toBe(link)
})

// Here the ids end up as a JSON array of strings, and a missing list stays empty instead of
// turning into 0 as in couponLink.
test.each([
  ['3,7', '["3","7"]'],
  ['', ''],
])('a packet coupon for the categories "%s" leads to its goods', (cat_id_list, cat_id) => {
  const coupon = { cat_id_list, goods_id_list: '5', brand_id_list: '[2]', filter_goods_id_list: '' }
  expect(packetCouponLink(coupon)).toBe(`/pages/coupon/goods/goods?goods_id=5&cat_id=${cat_id}&mch_id=0&brand_id=[2]&filter_goods_ids=`)
})

test('the shop of a coupon is known before its page opens', async () => {
  await goUse({ mch_id: 5 })
  expect([opened, getStorage('mch_id'), globalData.mch_id]).toEqual([['/pages/store/goods/goods'], 5, 5])
  await goUse({ mch_id: 8, coupon_type_all: 2, user_coupon_id: 7 })
  // The top-up coupon belongs to shop 8 but does not open a shop page, so shop 5 has to stay the
  // current one.
  expect(globalData.mch_id).toBe(5)
  await goUse({}, toCategories)
  expect(opened.at(-1)).toBe('anew /pages/cat/cat')
})

// A null appoint_type still gets a text, whereas an unknown one such as 99 gives none at all.
test.each([
  [{ coupon_type_all: 2, mch_id: 3, appoint_type: 1 }, '仅话费充值可用'],
  [{ mch_id: 3, appoint_type: null }, '禾邻 （部分商品可用）'],
  [{ mch_id: 3, appoint_type: 7 }, '禾邻（部分商品除外）'],
  [{ mch_id: 0, appoint_type: 8 }, '平台自营店铺 指定商品可用'],
  [{ mch_id: 0, appoint_type: 99 }, ''],
])('%o is good for: %s', (coupon, text) => {
  expect(scopeText({ coupon_type_all: 1, mch_name: '禾邻', ...coupon })).toBe(text)
})

// The two spellings of zero differ: '0.00' reads as no threshold, '0' as nothing.
test.each([['99.00', '满99.00使用'], ['0.00', '无门槛使用'], ['0', '']])('a threshold of %s reads "%s"', (amount, text) => {
  expect(thresholdText(amount)).toBe(text)
})
