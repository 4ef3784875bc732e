/*
 * Tests how page views and events become reports. getRoute opens a view of the top page, addToView
 * adds fields to it, and publicPage without an argument closes and reports it. With an argument,
 * publicPage reports an event instead. The view and the idle timer live on between calls, so each
 * test has to end with nothing open. Time is faked to make the durations exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { report } from '@/domain/server/request'
import { addToView, getRoute, publicPage, startNoopTimer } from '@/domain/tracking/statistics'
import { clearStorage, setStorage } from '@/platform/storage'

type Place = { route: string; options: Record<string, string> }
const stack = vi.hoisted(() => ({ top: undefined as Place | undefined, below: undefined as Place | undefined }))

vi.mock('@/domain/server/request', () => ({ report: vi.fn(async () => ({ code: 0 })) }))
vi.mock('@/platform/pages', () => ({ topPage: () => stack.top, pageBelow: () => stack.below }))

/**
 * The fields of a report are the third argument of the mocked call.
 */
const reports = () => vi.mocked(report).mock.calls.map(([, , report]) => report as Record<string, unknown>)
const start = new Date('2024-05-01T08:00:00.400').getTime()

/**
 * Plays opening a page: the former top page moves below, where the source address is read from,
 * and a new view begins. The view is returned so that a test can pass the same object in again.
 */
function show(route: string, options: Record<string, string> = {}, scene = '商品') {
  stack.below = stack.top
  stack.top = { route, options }
  const view = { scene }
  getRoute(view)
  return view
}

beforeEach(() => {
  vi.useFakeTimers({ now: start })
  vi.mocked(report).mockClear()
  clearStorage()
  stack.top = stack.below = undefined
})
afterEach(() => {
  // Closes a view that is still open, so that it does not reach into the next test. It has to run
  // before the real timers return, or the duration would be measured by another clock.
  publicPage()
  vi.useRealTimers()
})

test('reports how long a page was looked at and where the user came from', () => {
  setStorage('USER_INFO', { id: 12 })
  show('pages/cat/cat')
  publicPage()
  const view = show('pages/goods/goods', { id: '5', share_type: '1' })
  vi.advanceTimersByTime(2000)
  // The same view again does not start it anew: 2000 + 2700 ms count together, and 4.7 seconds are
  // reported as 4. The first page was left after 0 ms and gives no report, so there is only one.
  getRoute(view)
  vi.advanceTimersByTime(2700)
  addToView(view, { goods_id: 5 })
  publicPage()
  expect(reports()).toHaveLength(1)
  expect(reports()[0]).toMatchObject({
    user_id: 12,
    scene: '商品',
    type: 1,
    template_type: '0',
    is_cart: 0,
    mch_id: '',
    goods_id: 5,
    web_url: 'pages/goods/goods?id=5?share_type=1',
    source_url: 'pages/cat/cat',
    duration: 4,
    jointime: start,
    leavetime: start + 4700,
  })
})

test('a page left at once leaves neither a report nor its record', () => {
  show('pages/cat/cat')
  vi.advanceTimersByTime(300)
  publicPage()
  // If the record had been kept, this second call would find a view of 1300 ms and report it.
  vi.advanceTimersByTime(1000)
  publicPage()
  expect(reports()).toEqual([])
})

test('reports an idle user once, and his view anew from the next touch', () => {
  const view = show('pages/cat/cat')
  vi.advanceTimersByTime(30_000)
  // This touch does not move the end of the view: the idle report still gives 60 seconds and a
  // leavetime of start + 60,000. The further minute without a touch adds no second report.
  startNoopTimer()
  vi.advanceTimersByTime(29_999)
  expect(reports()).toHaveLength(0)
  vi.advanceTimersByTime(60_000)
  expect(reports()).toMatchObject([{ duration: 60, leavetime: start + 60_000 }])
  startNoopTimer()
  vi.advanceTimersByTime(1000)
  // The new view runs from the touch a second earlier, not from this call, hence a duration of 2.
  getRoute(view)
  vi.advanceTimersByTime(1000)
  publicPage()
  expect(reports()[1]).toMatchObject({ duration: 2 })
})

test('leaving after an idle report says nothing more, the next page reports again', () => {
  show('pages/cat/cat')
  vi.advanceTimersByTime(61_000)
  // The view already ended with the idle report at 60 seconds, so leaving has nothing to add.
  publicPage()
  expect(reports()).toHaveLength(1)
  show('pages/user/user')
  vi.advanceTimersByTime(1000)
  publicPage()
  expect(reports()).toHaveLength(2)
})

test('an event carries the page it happened on and the last search', () => {
  setStorage('search', '感冒灵')
  show('pages/goods/goods', { id: '7' })
  // The stored search wins over the keyword passed in. An event has no length, so its duration is
  // empty and it carries no leavetime.
  publicPage({ click_name: '加入购物车', keyword: 'own', is_cart: '1' })
  expect(reports()).toMatchObject([
    { click_name: '加入购物车', keyword: '感冒灵', is_cart: '1', web_url: 'pages/goods/goods?id=7', duration: '' },
  ])
  expect(reports()[0]).not.toHaveProperty('leavetime')
})

// Only a topic page with a page_id has such an address; otherwise the field is sent empty.
test.each([
  ['pages/specialTopic/specialTopic', { page_id: '3' }, 'pages/specialTopic/specialTopic?page_id=3'],
  ['pages/specialTopic/specialTopic', { type: 'advertisement' }, ''],
  ['pages/goods/goods', { id: '3' }, ''],
])('%s with %o has the topic address "%s"', (route, options, special_url) => {
  show(route, options)
  publicPage({})
  expect(reports()[0]).toMatchObject({ special_url })
})

test('keeps secrets out of the statistics', () => {
  // Only vr_type and order_no may appear in the address. The others are dropped whole, name and
  // value, and a new page parameter that holds personal data belongs in this list.
  show('pages/confirmOrder/confirmOrder', {
    vr_type: '0',
    card_secret: 'abc',
    auth_result: '{}',
    item: '{"full_name":"王芳","id_card":"1"}',
    url: 'https://x/?secretKey=k',
    no: '11010519491231002X',
    order_no: '202405010800001234567',
  })
  publicPage({})
  expect(reports()[0]).toMatchObject({
    web_url: 'pages/confirmOrder/confirmOrder?vr_type=0?order_no=202405010800001234567',
  })
})
