/*
 * Checks a sheet that asks for the price of the chosen combination and turns the choice into a
 * purchase. offer() gives it an ask function that parks each request in asked, so a test decides
 * when and in which order the prices arrive. A limit of 0 means that none applies.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createOfferSheet } from '@/domain/goods/page/offerSheet'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { sampleSheet } from './sampleSheet'

const { attr, attr_group } = sampleSheet({ '红 S': 3, '红 M': 9, '蓝 S': 1, '蓝 M': 0 })
/**
 * Each call builds fresh groups, so marks set on the values of one sheet cannot reach another. The
 * combinations travel as text, the groups as objects.
 */
const goods = () => ({ attr: JSON.stringify(attr), attr_group_list: JSON.parse(JSON.stringify(attr_group)) })
const [red, blue, small, medium] = attr_group.flatMap(({ attr_list }) => attr_list.map(({ attr_id }) => attr_id))

const asked: { attr_list: string; answer: (price: string) => void }[] = []

function offer({ limit = 0, preselects = true } = {}) {
  return createOfferSheet({
    ask: (attr_list) =>
      new Promise<{ code: number; msg: string; data: { price: string } }>((resolve) =>
        asked.push({ attr_list, answer: (price) => resolve({ code: 0, msg: '', data: { price } }) }),
      ),
    read: ({ data }) => data,
    limit: () => limit,
    preselects,
  })
}

beforeEach(() => {
  asked.length = modals.length = 0
  notice.value = undefined
})

test('a late price of another choice is not shown under the present one', async () => {
  const choice = offer()
  choice.fill(goods())
  choice.attrClick(1, blue!)
  choice.attrClick(1, red!)
  // Filling the sheet asks nothing by itself; both requests come from the taps, with S
  // preselected.
  expect(asked.map(({ attr_list }) => JSON.parse(attr_list))).toEqual([[blue, small], [red, small]])
  asked[1]!.answer('5.00')
  await vi.waitFor(() => expect(choice.piece).toEqual({ price: '5.00' }))
  asked[0]!.answer('9.00')
  await Promise.resolve()
  expect(choice.piece).toEqual({ price: '5.00' })
  choice.attrClick(2, medium!)
  // The old price disappears with the tap, before the new request is answered.
  expect(choice.piece).toBeUndefined()
})

test('goods that come anew keep what has been chosen of them', () => {
  const choice = offer()
  choice.fill(goods())
  choice.attrClick(2, medium!)
  choice.fill(goods())
  expect([choice.sheet.goods_attr_name, choice.sheet.check_attr_length]).toEqual(['红;M', 2])
})

test('goods without kinds can be bought at once, and ask for their price with an empty list', () => {
  const choice = offer()
  choice.fill({ attr: '[]', attr_group_list: [] })
  choice.toggle()
  expect(asked[0]!.attr_list).toBe('[]')
  // A stock of 0 refuses the purchase, while an undefined stock does not limit it.
  expect(choice.purchase(0)).toBeUndefined()
  expect(choice.purchase(undefined)).toEqual({ attr: [], num: 1 })
})

test('an incomplete choice and one beyond the stock are not bought', () => {
  const choice = offer({ preselects: false })
  choice.fill(goods())
  choice.attrClick(2, small!)
  // Only the size is chosen, so even a stock of 9 does not help.
  expect([choice.purchase(9), notice.value?.title]).toEqual([undefined, '请选择属性'])
  choice.attrClick(1, red!)
  choice.modifyNum('1')
  // The quantity is now 2: a stock of 1 is too small, one of exactly 2 is enough.
  expect([choice.purchase(1), notice.value?.title]).toEqual([undefined, '商品库存不足联系客服补货'])
  expect(choice.purchase(2)).toEqual({
    attr: [
      { attr_group_id: 1, attr_group_name: '颜色', attr_id: red, attr_name: '红' },
      { attr_group_id: 2, attr_group_name: '尺寸', attr_id: small, attr_name: 'S' },
    ],
    num: 2,
  })
})

// A typed 5 falls to the limit of 2 and is told of, whereas 5000 without a limit becomes 999
// silently. Both '0' and 'a-3b' end at 1. An undefined text stands for one step up from 1.
test.each([
  ['typed within the limit', 2, '2', 2, false],
  ['typed beyond the limit', 2, '5', 2, true],
  ['typed as nothing', 2, '0', 1, false],
  ['typed with other signs', 0, 'a-3b', 1, false],
  ['typed without a limit', 0, '5000', 999, false],
  ['a step beyond the limit', 1, undefined, 1, true],
  ['a step without a limit', 0, undefined, 2, false],
])('a quantity %s', (_, limit, text, quantity, isTold) => {
  const choice = offer({ limit })
  if (text === undefined) choice.modifyNum('1')
  else choice.goodsBuyNum(text)
  expect(choice.sheet.goods_buy_num).toBe(quantity)
  expect(modals.map(({ content }) => content)).toEqual(isTold ? ['数量超过最大限购数'] : [])
})
