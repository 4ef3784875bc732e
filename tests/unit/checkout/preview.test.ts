/*
 * Drives the checkout's preview, coupon, payment and price functions against a fake server under
 * fake timers, then checks both the checkout state and the requests that went out. The usual path
 * is to set a reply, run `getconData`, make a choice as the buyer would, and preview again with a
 * changed reply. A reply stays in force until another is set, so repeated previews without a new
 * `answer` see the same data. `server` and `notice` are shared by all tests and are renewed before
 * each one.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { CheckoutMarkup, ConsumerCard, SubmitPreview } from '@contract/records/checkout'
import { changePart } from '@/domain/checkout/checkout'
import { checkCoupon, couponShow, notCheckCoupon } from '@/domain/checkout/coupons'
import { offline_store, shoppingMethod } from '@/domain/checkout/delivery'
import { handleMarkUpCheck } from '@/domain/checkout/markup'
import { choosePayType, integralChange, leaveCashOnDelivery } from '@/domain/checkout/payChoice'
import { getconData } from '@/domain/checkout/preview'
import { hiddenPayWay } from '@/domain/checkout/price'
import { formatMoney } from '@/domain/money'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'
import { checkoutOf, coupon, payTypes, preview, shopPart } from './previewData'

const { new_submit_preview } = apiTable.order
let server: ReturnType<typeof fakeServer>
/**
 * Sets a successful preview reply, with `fields` laid over the defaults. It only changes what
 * later requests receive and triggers no request itself.
 */
const answer = (fields: Partial<SubmitPreview> = {}) =>
  server.answer(new_submit_preview, { code: 0, data: preview(fields) })
/**
 * The shops travel as JSON text inside the request, so they are parsed here. The index goes to
 * `at`, so -1 means the latest preview sent.
 */
const sentList = (index: number) => JSON.parse(server.sent(new_submit_preview).at(index)!.mch_list!)

beforeEach(() => {
  vi.useFakeTimers()
  server = fakeServer()
  // The notice belongs to an imported module and would otherwise carry a title from one test into
  // the next.
  notice.value = undefined
  // Vitest runs a function returned from `beforeEach` as cleanup after the test, which puts the
  // real clock back.
  return () => vi.useRealTimers()
})

/**
 * The reply has to be set before `getconData` asks for it. The returned checkout has one preview
 * behind it, which tests that count requests must include.
 */
async function load(fields: Partial<SubmitPreview> = {}, query = {}, mch_ids?: number[]) {
  answer(fields)
  const checkout = checkoutOf(mch_ids, query)
  await getconData(checkout)
  return checkout
}

describe('a preview', () => {
  it('loses to a newer one that has answered already', async () => {
    const answers: ((reply: object) => void)[] = []
    // Replies are held back so that the test decides their order. `answers[0]` belongs to the
    // older preview and `answers[1]` to the newer; both are used without waiting, so `getconData`
    // must send its request synchronously.
    server.answer(new_submit_preview, () => new Promise<object>((resolve) => answers.push(resolve)))
    const checkout = checkoutOf()
    const older = getconData(checkout)
    const newer = getconData(checkout)
    answers[1]!({ code: 0, data: preview({ coupon_after_sum_price: '60.00' }) })
    await newer
    // The older reply arrives last with 100.00 and must not overwrite the 60.00 already taken.
    answers[0]!({ code: 0, data: preview({ coupon_after_sum_price: '100.00' }) })
    await older
    expect(formatMoney(checkout.price.order_total_price)).toBe('60.00')
  })

  it('gives up an exchange offer that it was refused for', async () => {
    const offer = { id: 3, mch_id: 0, is_checked: 0 } as CheckoutMarkup
    const checkout = await load({ is_cart_submit: 0, markup_list: [offer] })
    server.answer(new_submit_preview, { code: -301, msg: '库存不足' })
    await handleMarkUpCheck(checkout, offer)
    answer()
    await getconData(checkout)
    // Three requests are expected: the first load without an offer, the refused one with it, and
    // the next one without it again. Had the refused offer stayed, the following preview would
    // carry it too.
    expect(server.sent(new_submit_preview).map(({ active_markup_list }) => !!active_markup_list)).toEqual([false, true, false])
  })

  it('keeps what was entered for a shop, wherever the shop now stands', async () => {
    const checkout = await load({ mch_list: [shopPart(0), shopPart(7), shopPart(8)] })
    changePart(checkout, 0, { content: '请打包好' })
    changePart(checkout, 7, { content: '尽快发货', offline_name: '王芳' })
    // Shop 7 moves from index 1 to 0 and shop 8 disappears, so entries matched by position would
    // land on the wrong shop. They have to follow `mch_id`.
    answer({ mch_list: [shopPart(7), shopPart(0)] })
    await getconData(checkout)
    expect(checkout.goods_list.map(({ mch_id, content }) => [mch_id, content])).toEqual([
      [7, '尽快发货'],
      [0, '请打包好'],
    ])
  })

  it('gives up a consumer card that another order has used up', async () => {
    const card = { id: 801, status: 0 } as ConsumerCard
    const checkout = await load({ consumer_card: [card] })
    checkout.check_expense_card = card
    // The card is still listed with status 0, so a repeated preview alone must not drop the
    // choice; only the later status 1 does.
    await getconData(checkout)
    expect(checkout.check_expense_card).toEqual(card)
    answer({ consumer_card: [{ ...card, status: 1 }] })
    await getconData(checkout)
    expect(checkout.check_expense_card).toBeUndefined()
  })

  it('hides the pay button while the server refuses, and brings it back', async () => {
    server.answer(new_submit_preview, { code: 1, msg: '商品已下架' })
    const checkout = checkoutOf()
    await getconData(checkout)
    expect([checkout.showControl, notice.value?.title]).toEqual([false, '商品已下架'])
    answer()
    await getconData(checkout)
    expect(checkout.showControl).toBe(true)
  })

  it('offers no payment before prices have ever arrived, and keeps the last ones later', async () => {
    server.lose(new_submit_preview)
    const checkout = checkoutOf()
    await getconData(checkout)
    expect(checkout.showControl).toBe(false)
    answer()
    await getconData(checkout)
    // A lost reply after a good one leaves the button visible, because prices are already there.
    // An answered refusal, as in the test above, hides it.
    server.lose(new_submit_preview)
    await getconData(checkout)
    expect(checkout.showControl).toBe(true)
  })

  // Columns are the title, the offered codes, the shop's `send_type` and the expected choice. Code
  // 1 wins when present, otherwise only a lone code is chosen: 0 and 3 together select nothing.
  // Code 2 alone is chosen with `send_type` 0 but not with 2. Text codes must end up as numbers.
  it.each([
    ['WeChat Pay wherever it is offered', payTypes(0, 1, 3), 0, [1]],
    ['a method that stands alone', payTypes(0), 0, [0]],
    ['by codes that come as text', payTypes('0', '1'), 0, [1]],
    ['no cash on delivery for a buyer who comes himself', payTypes(2), 2, []],
    ['cash on delivery that stands alone', payTypes(2), 0, [2]],
    ['nothing among several', payTypes(0, 3), 0, []],
  ])('chooses %s', async (_, pay_type_list, send_type, chosen) => {
    const checkout = await load({ pay_type_list, mch_list: [shopPart(0, { send_type })] })
    expect([...checkout.chosen]).toEqual(chosen)
  })

  it('lets the buyer keep his method once he has left the page and come back', async () => {
    const checkout = await load()
    choosePayType(checkout, 0)
    // Without `keepsPayType` a preview chooses afresh, so the buyer's 0 turns back into 1. With
    // the flag set, the same steps keep 0.
    await getconData(checkout)
    expect([...checkout.chosen]).toEqual([1])
    choosePayType(checkout, 0)
    checkout.keepsPayType = true
    await getconData(checkout)
    expect([...checkout.chosen]).toEqual([0])
  })
})

describe('coupons', () => {
  it('travel with every later preview until the server no longer takes them', async () => {
    const withCoupon = (selected: number) => ({
      mch_list: [shopPart(0), shopPart(7, { coupon_list: [coupon(1), coupon(2, selected)] })],
    })
    const checkout = await load(withCoupon(0), {}, [0, 7])
    // `couponShow` names the shop first, since `checkCoupon` receives only a position in that
    // shop's coupon list. Position 1 is the coupon with id 2.
    couponShow(checkout, 7)
    answer(withCoupon(1))
    await checkCoupon(checkout, 1)
    expect(sentList(-1).map((group: { picker_coupon?: { id: number } }) => group.picker_coupon?.id)).toEqual([undefined, 2])
    expect(checkout.goods_list[1]!.picker_coupon).toMatchObject({ id: 2 })

    answer(withCoupon(0))
    await getconData(checkout)
    // The second preview is needed because the reply to the first is what deselects the coupon;
    // only the request after it can go out without one.
    await getconData(checkout)
    expect(sentList(-1)[1]).not.toHaveProperty('picker_coupon')
    expect(checkout.goods_list[1]!.picker_coupon).toBe('')

    await notCheckCoupon(checkout)
    await getconData(checkout)
    // A missing key and an empty text differ here: the key is absent once the server has dropped
    // the coupon, while '' records that the buyer declined, and it must survive a further preview.
    expect(sentList(-1)[1].picker_coupon).toBe('')
  })

  it('give way to cash on delivery, in the price as well', async () => {
    const checkout = await load({ mch_list: [shopPart(0, { coupon_list: [coupon(1, 1)] })], coupon_after_sum_price: '90.00' })
    choosePayType(checkout, 3)
    answer({ mch_list: [shopPart(0, { coupon_list: [coupon(1)] })] })
    await choosePayType(checkout, 2)
    expect(sentList(-1)[0].picker_coupon).toBe('')
    expect(checkout.goods_list[0]!.picker_coupon).toBe('')
    expect(formatMoney(checkout.price.order_total_price)).toBe('100.00')

    answer({ mch_list: [shopPart(0, { coupon_list: [coupon(1, 1)] })], coupon_after_sum_price: '90.00' })
    await leaveCashOnDelivery(checkout)
    expect(checkout.goods_list[0]!.picker_coupon).toMatchObject({ id: 1 })
    // The balance chosen before cash on delivery counts again: 90.00 with the coupon, less 80.00
    // of balance, leaves 10.00.
    expect(formatMoney(checkout.price.order_total_price)).toBe('10.00')

    // Not awaited on purpose: pickup is chosen while the preview for cash on delivery is still
    // under way. The last request must say pickup, and `payment_type` must be back at -1.
    void choosePayType(checkout, 2)
    await shoppingMethod(checkout, 1)
    expect(sentList(-1)[0].offline).toBe(1)
    expect([checkout.payment_type, offline_store(checkout), checkout.goods_list[0]!.offline]).toEqual([-1, true, 1])
  })
})

describe('price', () => {
  it('takes points off and gives them back', async () => {
    const checkout = await load()
    integralChange(checkout)
    // The points in the default preview are worth 10.00, so 100.00 becomes 90.00, and the second
    // call undoes it.
    expect(formatMoney(checkout.shownTotal)).toBe('90.00')
    integralChange(checkout)
    expect(formatMoney(checkout.shownTotal)).toBe('100.00')
  })

  it('counts an instant reduction down after a preview and takes it at once after a choice', async () => {
    const checkout = await load({ reduce_price: '5.00', coupon_after_sum_price: '8.00' })
    const shown = () => formatMoney(checkout.shownTotal)
    expect(shown()).toBe('8.00')
    // The display starts at 8.00 and ends at 8.00 - 5.00 = 3.00. The check at 1.1 seconds catches
    // it on the way, at 7.00.
    await vi.advanceTimersByTimeAsync(1100)
    expect(shown()).toBe('7.00')
    await vi.advanceTimersByTimeAsync(2000)
    expect(shown()).toBe('3.00')

    await getconData(checkout)
    choosePayType(checkout, 0)
    expect(shown()).toBe('3.00')
    // A payment choice cuts the new countdown short. Waiting on proves that no leftover timer
    // takes the reduction off a second time.
    await vi.advanceTimersByTimeAsync(5000)
    expect(shown()).toBe('3.00')
  })

  // Columns are the title, the page query, the total shown and whether the payment methods are
  // hidden. The shop's 8.00 postage is charged alone in the first row, waived in the second, and
  // not added to the 100.00 in the third.
  it.each([
    ['the postage of an exchanged card', { is_have_postage: '1', card_secret: 'S' }, '8.00', false],
    ['nothing for an exchange without postage', { card_secret: 'S' }, '0.00', true],
    ['the whole order otherwise', {}, '100.00', false],
  ])('charges %s', async (_, query, total, hidden) => {
    const checkout = await load({ mch_list: [shopPart(0, { express_price: '8.00' }), shopPart(7)] }, query)
    expect([formatMoney(checkout.shownTotal), hiddenPayWay(checkout)]).toEqual([total, hidden])
  })

  it('is nothing when the farm pays', async () => {
    const plant_activity = { plant_activity: '种树立减', plant_activity_price: 100 }
    const checkout = await load({ mch_list: [shopPart(0, { plant_activity })] })
    expect(checkout.price.order_total_price).toBe(0)
  })
})
