import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { CartLine, CartList, CartStore } from '@contract/records/cart'
import { calculatePrice } from '@/domain/cart/calculatePrice'
import { createCart, isChecked, lineTags, linesOf, takeCartList } from '@/domain/cart/cart'
import { loadCart } from '@/domain/cart/loadCart'
import { addgoods } from '@/domain/cart/markup'
import { modifyNum, numberFixedDigit } from '@/domain/cart/quantity'
import { handleShop } from '@/domain/cart/removeLines'
import { checkAll, checkItem, checkLines } from '@/domain/cart/selection'
import { settlementOf, submitPreview } from '@/domain/cart/settle'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { clearStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/domain/tracking/statistics', () => ({ publicPage: () => {} }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  navigateTo: async (link: string) => void opened.push(link),
}))

const { edit_cart_status, calculate, list, delete: remove } = apiTable.cart
let server: ReturnType<typeof fakeServer>

const line = (cart_id: number, fields: Partial<CartLine> = {}): CartLine => ({
  cart_id,
  goods_id: cart_id + 100,
  goods_name: `商品${cart_id}`,
  goods_pic: '',
  attr_list: [],
  num: 1,
  max_num: 5,
  unitPrice: '2.48',
  price: '2.48',
  checked: 1,
  status: 1,
  goods_is_del: 0,
  disabled: false,
  parts_id: 0,
  full_name: '',
  gift_goods: [],
  is_gift_card_goods: 0,
  is_control_goods: 0,
  ...fields,
})

const offers = { markup_activity_name: '', markup_list: [], add_markup: [], mch_discount_sum_price: 0 }
const shop = { ...offers, coupon_is_show: 0, full_activity_name: '', full_activity_discount_name: '' }
const store = (id: number, ...lines: CartLine[]): CartStore => ({ ...shop, id, name: '', logo: '', list: lines })
const totals = { sum_price: '1.00', sum_discount_price: 0, goods_total_price: '1.00' }
const listOf = (lines: CartLine[], ...mch_list: CartStore[]): CartList => ({
  ...shop,
  ...totals,
  list: lines,
  mch_list,
  plat_logo: '',
  calculate: [{ 满减: 3 }, { 优惠券: 2 }],
})

function cartOf(lines: CartLine[], ...stores: CartStore[]) {
  const cart = createCart()
  takeCartList(cart, listOf(lines, ...stores))
  return cart
}

const savedLines = () => server.sent(edit_cart_status).map(({ list: saved }) => JSON.parse(saved!))
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  server.answer(calculate, { code: 0, data: [], cal: [], ...totals })
  server.lose(list)
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  opened.length = 0
  notice.value = undefined
  return () => vi.useRealTimers()
})

describe('selection', () => {
  const unchecked = { checked: 0 }
  const gone = { checked: 0, status: 0 }

  it.each([
    ['all that can be bought', [line(1), line(2, gone)], true],
    ['not quite all', [line(1), line(2, unchecked)], false],
    ['only what cannot be bought', [line(1, gone)], false],
    ['an empty shop', [], false],
  ])('of %s', (_, lines, checked) => expect(isChecked(lines)).toBe(checked))

  it('marks at once and takes the marks back when the server refuses', async () => {
    server.answer(edit_cart_status, { code: 1, msg: '商品已失效' })
    const cart = cartOf([line(1, unchecked), line(2)], store(7, line(3, unchecked)))
    const checking = checkAll(cart)
    expect(linesOf(cart).map((each) => each.checked)).toEqual([1, 1, 1])
    await checking
    expect(linesOf(cart).map((each) => each.checked)).toEqual([0, 1, 0])
    expect(notice.value?.title).toBe('商品已失效')
    expect(server.sent(calculate)).toHaveLength(0)
  })

  it('is saved in the order of the taps, whatever came together during a slow request at once', async () => {
    let answerFirst: (reply: object) => void = () => {}
    server.answer(edit_cart_status, () =>
      savedLines().length === 1 ? new Promise<object>((resolve) => (answerFirst = resolve)) : { code: 0 },
    )
    const cart = cartOf([line(1)], store(7, line(3), line(4, gone)))
    const [goods] = linesOf(cart)
    const first = checkItem(cart, goods!)
    await pass(0)
    const others = [checkLines(cart, cart.groups[1]!.list), modifyNum(cart, goods!, 1), modifyNum(cart, goods!, 1)]
    await pass(0)
    expect(savedLines()).toHaveLength(1)
    answerFirst({ code: 0 })
    await Promise.all([first, ...others])
    expect(savedLines()).toEqual([
      [{ cart_id: 1, checked: 0 }],
      [{ cart_id: 3, checked: 0 }, { cart_id: 4, checked: 0 }, { cart_id: 1, checked: 0, num: 3 }],
    ])
  })
})

describe('quantity', () => {
  it.each<[string, Partial<CartLine>, 1 | -1, number, string | undefined]>([
    ['up', {}, 1, 2, undefined],
    ['no further up than the stock', { num: 5 }, 1, 5, '不能再多了'],
    ['not up without stock', { max_num: 0 }, 1, 1, '不能再多了'],
    ['no further down than one', {}, -1, 1, '不能再少了'],
    ['down to the stock', { num: 6, disabled: true }, -1, 5, undefined],
  ])('goes %s', async (_, fields, step, num, text) => {
    const cart = cartOf([line(1, fields)])
    await modifyNum(cart, linesOf(cart)[0]!, step)
    expect(linesOf(cart)[0]).toMatchObject({ num, disabled: false })
    expect(savedLines()).toEqual(text ? [] : [[{ cart_id: 1, checked: 1, num }]])
    expect(notice.value?.title).toBe(text)
  })

  it.each([
    ['05', 5, undefined],
    ['2a', 2, undefined],
    ['0', 1, '至少输入一件！'],
    ['', 1, '至少输入一件！'],
    ['6', 1, '数量修改失败，超出库存或限购限制！'],
  ])('typed as "%s" is %i', async (text, num, problem) => {
    const cart = cartOf([line(1)])
    numberFixedDigit(cart, linesOf(cart)[0]!, text)
    expect([linesOf(cart)[0]!.num, notice.value?.title]).toEqual([num, problem])
    await pass(500)
    expect(savedLines()).toHaveLength(problem ? 0 : 1)
  })

  it('goes back when the server refuses, and shows what is left', async () => {
    server.answer(edit_cart_status, { code: 1, msg: '商品库存不足' })
    const cart = cartOf([line(1, { num: 2 })])
    await modifyNum(cart, linesOf(cart)[0]!, 1)
    expect([linesOf(cart)[0]!.num, notice.value?.title]).toEqual([2, '商品库存不足'])
    server.answer(list, { code: 0, data: listOf([line(1, { num: 2, max_num: 2 })]) })
    numberFixedDigit(cart, linesOf(cart)[0]!, '4')
    await submitPreview(cart)
    expect(linesOf(cart)[0]).toMatchObject({ num: 2, max_num: 2 })
    expect(opened).toEqual([])
  })

  it('is saved once the typing pauses, but before the cart is settled', async () => {
    server.answer(apiTable.order.new_submit_preview, { code: 0, data: {} })
    const cart = cartOf([line(1, { max_num: 50 })])
    const [goods] = linesOf(cart)
    numberFixedDigit(cart, goods!, '1')
    await pass(300)
    numberFixedDigit(cart, goods!, '12')
    await pass(300)
    expect(savedLines()).toHaveLength(0)
    await submitPreview(cart)
    await pass(1000)
    expect(savedLines()).toEqual([[{ cart_id: 1, checked: 1, num: 12 }]])
    expect(opened).toEqual(['/pages/confirmOrder/confirmOrder?mch_list=[{"mch_id":0,"goods_list":[{"cart_id":1}]}]'])
  })
})

describe('loading and pricing', () => {
  it('reads the cart again when it was changed meanwhile', async () => {
    const answers: ((reply: object) => void)[] = []
    server.answer(list, () => new Promise<object>((resolve) => answers.push(resolve)))
    const cart = cartOf([line(1)])
    const loading = loadCart(cart)
    await pass(0)
    await modifyNum(cart, linesOf(cart)[0]!, 1)
    answers[0]!({ code: 0, data: listOf([line(1)]) })
    await pass(0)
    expect(linesOf(cart)[0]!.num).toBe(2)
    answers[1]!({ code: 0, data: listOf([line(1, { num: 2 })]) })
    expect(await loading).toBe(true)
    expect(cart.calculateInfo?.calculate).toEqual([{ label: '满减', amount: 3 }, { label: '优惠券', amount: 2 }])
  })

  it('shows the newest price, with offers only for shops that have chosen lines', async () => {
    const answers: ((reply: object) => void)[] = []
    server.answer(calculate, () => new Promise<object>((resolve) => answers.push(resolve)))
    const cart = cartOf([line(1, { num: 6 })], store(7, line(3, { discount_price: 9 }), line(4)))
    const older = calculatePrice(cart)
    const newer = calculatePrice(cart)
    const priced = { ...offers, mch_id: '7', mch_discount_sum_price: 2, goods_list: [{ cart_id: 4, discount_price: -1 }] }
    answers[1]!({ code: 0, data: [priced], cal: [], ...totals, sum_price: '8.00' })
    await newer
    answers[0]!({ code: 0, data: [], cal: [], ...totals })
    await older
    expect(cart.calculateInfo?.sum_price).toBe('8.00')
    expect(cart.groups.map((group) => group.mch_discount_sum_price)).toEqual([0, 2])
    expect(linesOf(cart).map((each) => each.discount_price)).toEqual([0, 0, -1])
    const [form] = server.sent(calculate).map(({ mch_list }) => JSON.parse(mch_list!))
    expect(form.map((group: { mch_id: number }) => group.mch_id)).toEqual([7])
  })

  it('has no total when its answer got lost, and none of a price that was asked before the last change', async () => {
    server.lose(calculate)
    const cart = cartOf([line(1), line(2)])
    const [goods, other] = linesOf(cart)
    await checkItem(cart, goods!)
    expect(cart).toMatchObject({ calculateInfo: undefined, isPricing: false })
    let answer: (reply: object) => void = () => {}
    server.answer(calculate, () => new Promise<object>((resolve) => (answer = resolve)))
    const pricing = calculatePrice(cart)
    await pass(0)
    numberFixedDigit(cart, other!, '3')
    answer({ code: 0, data: [], cal: [], ...totals })
    await pricing
    expect(cart).toMatchObject({ calculateInfo: undefined, isPricing: true })
  })

  it('sells at the lower price when the sum is just enough', async () => {
    const offer = { id: 1, goods_id: 2, name: '', pic: '', add_price: 1, price: 9, goods_num: 3, up_price: '7.44' }
    const cart = cartOf([line(1, { num: 3 })])
    await addgoods(cart, cart.groups[0]!, offer)
    expect(notice.value?.title).toBe('加入成功')
    await addgoods(cart, cart.groups[0]!, { ...offer, up_price: 7.45 })
    expect(notice.value?.title).toBe('此商品价格不足以参加加价购活动')
    expect(server.sent(apiTable.default.addprefec)).toHaveLength(1)
  })
})

it('settles each seller apart, and whatever is in stock', () => {
  const cart = cartOf(
    [line(1), line(2, { source: 7 }), line(3, { source: 6 }), line(4, { disabled: true }), line(5, { num: 9 }), line(6, { checked: 0 })],
    store(8, line(7, { goods_is_del: 1 })),
    store(9, line(10)),
  )
  expect(settlementOf(cart).map(({ mch_id, goods_list }) => [mch_id, ...goods_list.map((each) => 'cart_id' in each && each.cart_id)])).toEqual([
    [0, 1, 5],
    ['jdvop', 3],
    ['yzh', 2],
    [9, 10],
  ])
})

it('opens the checkout once for two taps, and reads the cart anew after a refusal', async () => {
  server.answer(apiTable.order.new_submit_preview, { code: 1, msg: '商品库存不足' })
  server.answer(list, { code: 0, data: listOf([]) })
  const cart = cartOf([line(1)])
  const taps = Promise.all([submitPreview(cart), submitPreview(cart)])
  await pass(1999)
  expect(notice.value).toMatchObject({ title: '商品库存不足', mask: true })
  await pass(1)
  await taps
  expect(server.sent(apiTable.order.new_submit_preview)).toHaveLength(1)
  expect([linesOf(cart), notice.value]).toEqual([[], undefined])
  await submitPreview(cart)
  expect(notice.value).toMatchObject({ title: '您还没有选择商品哦' })
})

it('deletes chosen lines for good, even when the cart count does not come back', async () => {
  server.lose(apiTable.cart.cart_num)
  const cart = cartOf([line(1), line(2, { checked: 0 })], store(7, line(3, { status: 0 })))
  cart.isManage = true
  await handleShop(cart, 'delete')
  expect(server.sent(remove).map((fields) => fields.cart_id_list)).toEqual(['[1,3]'])
  expect(linesOf(cart).map((each) => each.cart_id)).toEqual([2])
  expect(cart.isManage).toBe(false)
})

it.each([
  [0, { parts_id: 3, full_name: '满减' }, ['套餐', '满减']],
  [0, { parts_id: 3 }, ['套餐']],
  [0, { parts_id: -1, full_name: '满减' }, ['满减']],
  [0, { parts_id: 0, full_name: '满减' }, []],
  [7, { parts_id: 3, full_name: '满减' }, ['满减']],
])('tags a line of shop %i with %o', (mch_id, fields, tags) => expect(lineTags(line(1, fields), mch_id)).toEqual(tags))
