/*
 * Covers the rules for combining ways to pay and the arithmetic behind them. A sheet is made from
 * an order preview, each tap changes the chosen set, and the price is worked out again from that
 * set. checkPayType, choiceProblem and computePrice are also tried on their own with plain values.
 * Amounts come in as text or numbers and are calculated in ten-thousandths of a yuan.
 */
import { describe, expect, it } from 'vitest'
import type { PayAgainPreview } from '@contract/records/payment'
import { formatMoney } from '@/domain/money'
import { checkPayType } from '@/domain/payment/checkPayType'
import { choiceProblem } from '@/domain/payment/choiceProblem'
import { computePrice } from '@/domain/payment/computePrice'
import { createPaySheet, tapPayType } from '@/domain/payment/paySheet'

const [alipay, weChat, balance, giftCard] = [0, 1, 3, 6]

/**
 * By default the order costs 100, the balance holds 80 and the gift card 30. Neither covers it
 * alone, but together they do, as the balance may pay 70 beside the gift card.
 */
const order = (fields: Partial<PayAgainPreview> = {}): PayAgainPreview => ({
  pay_type_list: [alipay, weChat, balance, giftCard].map((payment) => ({ payment, name: '', icon: '' })),
  pay_price: '100.00',
  user_info: { money: '80.00', gift_card_amount: '30.00' },
  balance_pay_price: '80.00',
  gift_card_pay_price: '50.00',
  gift_card_after_balance_pay_price: '70.00',
  is_can_balance_pay: 1,
  is_can_gift_card_pay: 1,
  alipay_is_zl: 1,
  wetchat_is_zl: 1,
  ...fields,
})

const coveredByBalance = { user_info: { money: 120, gift_card_amount: 30 }, balance_pay_price: 100 }
/**
 * Either fund can pay the whole 100, so nothing is left for the balance to pay beside the gift
 * card.
 */
const coveredByEither = {
  user_info: { money: 120, gift_card_amount: 120 },
  balance_pay_price: 100,
  gift_card_pay_price: 100,
  gift_card_after_balance_pay_price: 0,
}

describe('choice of payment methods', () => {
  // The columns are the title, changed order fields, taps in order, the codes chosen at the end
  // and the amount still due. With the default order, the balance leaves 100 - 80 = 20, and gift
  // card plus balance leave 100 - 30 - 70 = 0, which drops the online method. Tapping an online
  // method on a covered order drops the funds instead.
  it.each<[string, Partial<PayAgainPreview>, number[], number[], string]>([
    ['starts with WeChat Pay', {}, [], [weChat], '100.00'],
    ['swaps the online methods', {}, [alipay], [alipay], '100.00'],
    ['cannot drop the only online method', {}, [weChat], [weChat], '100.00'],
    ['adds the balance to an online method', {}, [balance], [balance, weChat], '20.00'],
    ['takes the balance off again', {}, [balance, balance], [weChat], '100.00'],
    ['drops the online method once both funds cover all', {}, [giftCard, balance], [balance, giftCard], '0.00'],
    ['goes back to an online method alone from a covered order', {}, [giftCard, balance, alipay], [alipay], '100.00'],
    ['lets a covering balance stand alone', coveredByBalance, [giftCard, balance], [balance], '0.00'],
    ['lets one covering fund replace the other', coveredByEither, [giftCard, balance], [balance], '0.00'],
    ['ignores an empty balance', { user_info: { money: '0.00', gift_card_amount: 0 } }, [balance], [weChat], '100.00'],
    ['ignores a gift card that the order does not allow', { is_can_gift_card_pay: 0 }, [giftCard], [weChat], '100.00'],
  ])('%s', (_, fields, taps, chosen, total) => {
    const sheet = createPaySheet(order(fields))
    for (const code of taps) tapPayType(sheet, code)
    // Both sides are sorted because the order of choosing does not matter here.
    expect([...sheet.chosen].sort()).toEqual(chosen.sort())
    expect(formatMoney(sheet.price.order_total_price)).toBe(total)
  })

  it('drops only online methods when points change on a covered order', () => {
    const price = { order_total_price: 0, checkedAllTotalPrice: 0, checkedBalanceTotalPrice: 0, checkedGiftCardTotalPrice: 0 }
    // With nothing left to pay, the online method goes and the balance stays. As soon as 1 is
    // left, both remain.
    expect([...checkPayType(new Set([weChat, balance]), 'integral', price)]).toEqual([balance])
    expect([...checkPayType(new Set([weChat, balance]), 'integral', { ...price, order_total_price: 1 })]).toHaveLength(2)
  })

  // Funds without another method pass only when nothing is left to pay; a remainder of 1 is
  // already too much. An online method or code 2 passes with the full 100 open.
  it.each([
    ['nothing chosen', [], 100, '请选择支付方式'],
    ['money left that funds do not cover', [balance], 1, '仅部分商品可使用账户余额支付或礼品卡支付，请再选择一种支付方式搭配支付'],
    ['funds that cover all', [balance, giftCard], 0, undefined],
    ['funds beside an online method', [alipay, giftCard], 100, undefined],
    ['cash on delivery', [2], 100, undefined],
  ])('judges %s', (_, codes, order_total_price, text) => {
    expect(choiceProblem(codes, { order_total_price })?.text).toBe(text)
  })
})

describe('price', () => {
  const question = {
    total: '100.00',
    funds: { money: 80, gift_card_amount: '30.00' },
    caps: { giftCard: 50, balance: 80, balanceBesideGiftCard: 70 },
  }

  it('tells what each combination would leave, whatever is chosen', () => {
    const price = computePrice({ ...question, reduction: '5.00', chosen: new Set([balance]) })
    // A value of 10,000 is one yuan. The chosen balance leaves 100 - 80 - 5 = 15, or 20 without
    // the reduction. The checked prices tell what other choices would leave: 95 - 30 = 65 with the
    // gift card alone, and 95 - 30 - 70 = -5 with both, so they may go below zero.
    // giftCardPayPrice is 0 because the card is not chosen.
    expect(price).toMatchObject({
      order_total_price: 150_000,
      unreduced: 200_000,
      checkedAllTotalPrice: -50_000,
      checkedGiftCardTotalPrice: 650_000,
      checkedBalanceTotalPrice: 150_000,
      balancePayPrice: 800_000,
      giftCardPayPrice: 0,
    })
  })

  // Reductions beyond the total end at 0.00 rather than below. A beside-cap of 0 means the balance
  // adds nothing to the gift card, not that it is unlimited: 100 - 30 = 70 stays due.
  it.each([
    ['points beyond the total', { points: 120 }, [], '0.00'],
    ['a reduction beyond the total', { total: 3, reduction: 5 }, [weChat], '0.00'],
    ['amounts that floating numbers blur', { total: 4.2, points: 0.1, reduction: 0.2 }, [], '3.90'],
    ['no beside-cap', { caps: { ...question.caps, balanceBesideGiftCard: 0 } }, [balance, giftCard], '70.00'],
  ])('takes %s', (_, fields, chosen, total) => {
    const price = computePrice({ ...question, ...fields, chosen: new Set(chosen) })
    expect(formatMoney(price.order_total_price)).toBe(total)
  })
})
