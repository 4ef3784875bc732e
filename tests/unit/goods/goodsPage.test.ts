import type { GoodsRecord } from '@contract/records/goodsRecord'
import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { findGoods } from '@sandbox/catalogue/goods'
import { goodsRecord } from '@sandbox/catalogue/record'
import { World } from '@sandbox/world'
import { beforeEach, expect, test, vi } from 'vitest'
import { SubmitType } from '@/domain/goods/attrSheet'
import { toaskDoctor } from '@/domain/goods/page/consult'
import { createGoodsCoupons } from '@/domain/goods/page/goodsCoupons'
import { createGoodsSheet } from '@/domain/goods/page/goodsSheet'
import { instructionsOf, medicationTips, usageOf } from '@/domain/goods/page/instructions'
import { createRelatedGoods } from '@/domain/goods/page/relatedGoods'
import { useGoodsPage } from '@/domain/goods/page/useGoodsPage'
import { apiTable } from '@/domain/server/apiTable'
import { openServiceActivity } from '@/platform/customerServicePlugin'
import { notice } from '@/platform/notice'
import { settings } from '@/settings'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

type Hook = (options: Record<string, string>) => void
const page = vi.hoisted(() => ({ options: {} as Record<string, string>, load: [] as Hook[], show: [] as Hook[], opened: [] as string[] }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  ...Object.fromEntries(
    ['onHide', 'onUnload', 'onPullDownRefresh', 'onReachBottom', 'offerToPages'].map((name) => [name, () => {}]),
  ),
  onLoad: (hook: Hook) => page.load.push(hook),
  onShow: (hook: Hook) => page.show.push(hook),
  usePage: () => ({ options: page.options }),
  navigateTo: async (link: string) => ({ ok: page.opened.push(link) > 0 }),
  openLink: async (link: string) => ({ ok: page.opened.push(link) > 0 }),
  navigateBack: async () => void page.opened.push('back'),
}))
vi.mock('@/platform/customerServicePlugin', () => ({ openServiceActivity: vi.fn() }))

const { default: common, coupon, distribution } = apiTable
const world = new World()
const record = (id: number, fields: Partial<GoodsRecord> = {}) => ({ ...goodsRecord({ world }, findGoods(id)!), ...fields })

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.mocked(openServiceActivity).mockClear()
  server = fakeServer()
  server.answer(common.goods, { code: 0, data: record(1001) })
  server.answer(common.goods_detail, { code: 0, data: {} })
  for (const list of [common.goods_coupon_list, common.goods_recommend]) server.answer(list, { code: 0, data: { list: [] } })
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  Object.assign(page, { options: { id: '1001' }, load: [], show: [], opened: [] })
  notice.value = undefined
  return () => vi.useRealTimers()
})

test('goods that only a code buys lead to the codes', () => {
  const choice = createGoodsSheet({ id: '1001' })
  choice.fill(record(1001, { is_f_goods: 1 }))
  choice.showShadowFun(SubmitType.BuyNow)
  expect([page.opened, choice.sheet.showShadow]).toEqual([['/promotion/new_features/convert/convert'], false])
})

type Sheet = ReturnType<typeof createGoodsSheet>
const plus = (sheet: Sheet) => sheet.modifyNum('1')
const type = (text: string) => (sheet: Sheet) => sheet.goodsBuyNum(text)
const typeAndLeave = (text: string) => (sheet: Sheet) => [sheet.goodsBuyNum(text), sheet.goodsNumBlur()]

test.each<[string, Record<string, string>, number, (sheet: Sheet) => unknown, number | string, string?]>([
  ['one more', {}, 1001, plus, 2],
  ['one more of a goods for a gift card', { card_secret: 'S' }, 1001, plus, 1, '兑换商品不允许修改购买数量'],
  ['one more of a service', {}, 8001, plus, 1],
  ['a typed quantity', {}, 1001, type('1200个'), 1200],
  ['what is no number', {}, 1001, type('1-2'), 1],
  ['an empty field', {}, 1001, type(''), ''],
  ['an empty field that is left', {}, 1001, typeAndLeave(''), 1],
  ['a negative one while it is typed', {}, 1001, type('-3'), 1],
  ['an endless one', {}, 1001, type('9'.repeat(400)), 99_999],
  ['less than one', {}, 1001, typeAndLeave('-3'), 1],
])('quantity: %s', (_, options, id, act, quantity, toast) => {
  const choice = createGoodsSheet({ id: String(id), ...options })
  choice.fill(record(id))
  act(choice)
  expect([choice.sheet.goods_buy_num, notice.value?.title]).toEqual([quantity, toast])
})

test('the sheet stays closed for a price on request, and a new record begins with the first values unless the buyer is choosing or was sent to the login', () => {
  const choice = createGoodsSheet({ id: '5023' })
  choice.fill(record(5023))
  choice.showShadowFun(1)
  expect([choice.sheet.showShadow, notice.value?.title]).toEqual([false, '面议商品不可直接购买'])

  choice.fill(record(2001))
  choice.attrClick(1, 103)
  choice.modifyNum('1')
  choice.showShadowFun(2, true)
  expect(choice.sheet).toMatchObject({ showShadow: true, recipeBtn: false, goods_attr_name: '5mg×28片' })
  choice.fill(record(2001))
  expect(choice.sheet.goods_attr_name).toBe('5mg×28片')
  vi.advanceTimersByTime(300)
  choice.showShadowFun(2, true)
  expect(choice.sheet).toMatchObject({ showShadow: false, recipeBtn: true })
  setStorage('ACCESS_TOKEN', 'T2')
  choice.fill(record(2001))
  expect(choice.sheet.goods_attr_name).toBe('5mg×28片')
  choice.fill(record(2001))
  expect(choice.sheet).toMatchObject({ goods_attr_name: '5mg×7片', goods_buy_num: 2, result_price: '25.60', isOTC: '处方药' })
})

const offered = (taken: number[]) => taken.map((is_receive, id) => ({ id, mch_id: 0, is_receive }) as OfferedCoupon)

test.each([
  [[0, 1, 0, 1, 0], false, 2, 0],
  [[1, 1, 0, 0, 0], true, 1, 2],
  [[1, 0], true, 2, 1],
  [[1, 1, 1], false, 2, undefined],
])('of the coupons %o (with a top-up coupon: %s) names %i and offers number %s', async (taken, earnsTopUp, named, next) => {
  server.answer(common.goods_coupon_list, { code: 0, data: { list: offered(taken) } })
  server.answer(coupon.receive, { code: 0, data: { coupon_list: offered([]) } })
  const { state, setCouponList, couponReceive } = createGoodsCoupons(1001)
  await setCouponList(earnsTopUp)
  expect([state.coupon.length, state.couponShow?.id]).toEqual([named, next])
  await couponReceive(state.coupon[0])
  expect([state.coupon.length, state.couponShow]).toEqual([named, undefined])
})

test('instructions tell what is known, and little about what needs a prescription', () => {
  const free = record(1001, { take_direction: '', take_dose: '', taboo: '', tips: '<p>多<b>喝水</b></p>' })
  expect(usageOf(free)).toBe('一日3次')
  const titles = instructionsOf(free).map(({ title }) => title)
  expect(titles.slice(0, 4)).toEqual(['药品通用名称', '品牌', '功能主治', '用法用量'])
  expect(titles).not.toContain('禁忌')
  expect(medicationTips(free).at(-1)).toEqual({ title: '温馨提示', text: '多喝水' })
  expect(medicationTips(record(2001)).map(({ title }) => title)).toEqual(['功能主治'])
})

test('questions go to the chat with a card that keeps the gift card’s secret, else to whom the shop names', () => {
  setStorage('USER_INFO', { id: 7, nickname: 'A&B', avatar_url: '/a.svg' })
  const options = { card_secret: 'SECRET', is_have_postage: '1' }
  toaskDoctor({ url: 'qiyu://chat?qiyu_id=3&qiyu_group_id=4' }, record(1001), options)
  const { source } = vi.mocked(openServiceActivity).mock.calls[0][0]
  const user = '{"id":7,"nickname":"A%26B","avatar_url":"/a.svg"}'
  expect(source).toMatchObject({ staffId: 3, groupId: 4, productDetail: { title: expect.stringContaining('感冒灵') } })
  const link = `${settings.web_url}pages/goods/goods?id=1001&userInfo=${user}&is_have_postage=1&back_stetus=`
  expect(source.productDetail!.url).toBe(link)

  toaskDoctor({ url: '/pages/help?id=1' }, record(1001), {})
  toaskDoctor({}, record(5001), {})
  expect(page.opened).toEqual(['/pages/help?id=1', '/pages/askDoctor/askDoctor?id=5001&mch_id=3'])
})

test('the related goods stay as long as they were when they come anew, and as they are once refused', async () => {
  const rows = (ids: number[]) => ({ code: 0, data: { list: ids.map((id) => ({ id })), page_count: 3 } })
  server.answer(common.goods_recommend, ({ page }) => rows([[1, 2], [3, 4], [5]][Number(page) - 1]))
  const { pager, more } = createRelatedGoods(1001)
  const shown = () => pager.rows.map(({ id }) => id)
  await pager.renew()
  await more()
  await pager.renew()
  expect(shown()).toEqual([1, 2, 3, 4])
  server.answer(common.goods_recommend, { code: 1 })
  await more()
  server.answer(common.goods_recommend, rows([5]))
  await more()
  expect(shown()).toEqual([1, 2, 3, 4])
})

test('a coupon that the server gives no more is not offered on', async () => {
  server.answer(common.goods_coupon_list, { code: 0, data: { list: offered([0]) } })
  server.answer(coupon.receive, { code: 1, msg: '您已经领取过该优惠券' })
  const { state, setCouponList, couponReceive } = createGoodsCoupons(1001)
  await setCouponList(false)
  server.answer(common.goods_coupon_list, { code: 0, data: { list: offered([1]) } })
  await couponReceive(state.couponShow!)
  expect(state.couponShow).toBeUndefined()
})

async function openPage(options: Record<string, string>) {
  page.options = { id: '1001', ...options }
  const opened = useGoodsPage()
  page.load.forEach((hook) => hook(page.options))
  page.show.forEach((hook) => hook(page.options))
  await vi.advanceTimersByTimeAsync(2000)
  return opened.state
}

test.each([
  ['', 5],
  ['live', 5],
  ['search', ''],
])('coming from "%s", the live room is %s', async (pagefrom, room) => {
  setStorage('room_id', 5)
  await openPage(pagefrom ? { pagefrom } : {})
  expect(getStorage('room_id')).toBe(room)
})

const promoter = { mch_id: '3', distribution_flag: '2', distribution_token: 'P' }

test('a promoter’s link binds once before the goods load, which a lost answer leaves to another try', async () => {
  server.answer(distribution.bind_user, { code: 1 })
  expect((await openPage(promoter)).goods?.id).toBe(1001)
  page.show.forEach((hook) => hook(page.options))
  await vi.advanceTimersByTimeAsync(2000)
  expect(server.sent(distribution.bind_user)).toMatchObject([promoter])

  server.lose(distribution.bind_user)
  expect(await openPage(promoter)).toMatchObject({ goods: undefined, problem: { kind: 'lost' } })
})

test('a visitor with a promoter’s link is led to the login, and bound wherever he logs in', async () => {
  clearStorage()
  await openPage(promoter)
  expect(page.opened).toEqual(['/pages/login/login'])
  expect(server.sent(distribution.bind_user)).toEqual([])
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(1001)
  expect(server.sent(distribution.bind_user).at(-1)).toMatchObject(promoter)
})
