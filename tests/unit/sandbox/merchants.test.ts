/*
 * Takes a user from the application form to an open shop, and reads an existing shop's figures for
 * the day. `applicant` fetches the form and fills it in with `answered` and `choose`, so that
 * tests start from a valid application and spoil one thing at a time. Staff decisions come from
 * levers, and the deposit is settled through the payment route of the same sandbox. The order of
 * steps matters: the deposit is refused until the application has been approved.
 */
import type { CategoryItem, MerchantFormItem } from '@contract/records/merchant'
import { api } from '@sandbox/api'
import { addedGoods } from '@sandbox/catalogue/addedGoods'
import { catalogue } from '@sandbox/catalogue/goods'
import { isOnSale } from '@sandbox/catalogue/shelves'
import { expect, test } from 'vitest'
import { payOnline, previewOf, submit } from './buyer'
import { shopper } from './shopper'

const { shop } = api
const TYPE = { mch_type: 1 }
const [NONE, ACCEPTED, WAITS, REFUSED] = [1, 2, 3, 4]

const contact = {
  ...{ realname: '林小满', tel: '13800001001', name: '小满好物', service_tel: '0571-88880000', mch_common_cat_id: 1, mch_type: 1 },
  ...{ province: '浙江省', city: '杭州市', district: '西湖区', address: '听荷路9号', longitude: 120.1, latitude: 30.2 },
}

/**
 * Answers by the `type` of the item that asks. A type without an entry here yields undefined, and
 * spreading that adds nothing.
 */
const document = { uploadImg: { default: '/uploads/1.jpg' }, deadline: { default: 2, deadline_date: '2030-01-31' } }

/**
 * Fills in the papers of every category in the list, not just the chosen one, and returns a copy,
 * so `category` can be used for a second choice later.
 */
function choose(item: CategoryItem, category: number): CategoryItem {
  const default_list = item.default_list.map((one) => ({
    ...one,
    relation_qualifications_form: one.relation_qualifications_form.map((asked) => ({
      ...asked,
      ...document[asked.type as keyof typeof document],
    })),
  }))
  return { ...item, default: category, default_list }
}

const answered = (item: MerchantFormItem): MerchantFormItem => {
  // Has to come first: a select has a `default_list` as well and would otherwise be answered like
  // a plain choice, where the first option is marked.
  if (item.type === 'select') return choose(item, 4)
  if ('default_list' in item) return { ...item, default_list: item.default_list.map((one, i) => ({ ...one, is_selected: i ? 0 : 1 })) }
  return { ...item, ...document[item.type as keyof typeof document] }
}

async function applicant() {
  const me = shopper(1001)
  const { data: form } = await me.get(shop.mch_message, TYPE)
  const answers = form.map(answered)
  const category = answers.find((item) => item.type === 'select')!
  // Here `code` tells the state of the application, 1 to 4 as named above, and becomes 0 once the
  // deposit is paid.
  const stateNow = async () => (await me.get(shop.myshop, TYPE)).code
  return { me, stateNow, answers, category, apply: (modular: object[], fields = {}) => me.post(shop.submit, { ...contact, ...fields, modular }) }
}

test('a refused applicant applies again, pays his deposit once and finds a dozen goods in his storeroom', async () => {
  const { me, apply, answers, category, stateNow } = await applicant()
  const staff = (act: string) => me.sandbox.levers.act(act, { user_id: '1001', mch_type: '1' })
  // Returns the raw response, since the callers look at `ok` to tell an accepted payment from a
  // refused one.
  const settle = (orderInfo?: string) =>
    me.sandbox.fetch(new Request('http://shop/sandbox/payments/settle', { method: 'POST', body: JSON.stringify({ orderInfo, result: 'paid' }) }))
  expect(await stateNow()).toBe(NONE)
  // Sending the application again while it waits is no error.
  for (const _ of [1, 2]) expect(await apply(answers)).toMatchObject({ code: 0 })
  expect(await stateNow()).toBe(WAITS)
  expect((await me.get(shop.paymoney, TYPE)).code).toBe(1)
  staff('refuse-merchant')
  expect(await stateNow()).toBe(REFUSED)

  // The second attempt adds another category as an item with an empty id, so the shop is approved
  // for both 4 and 5.
  await apply([...answers, choose({ ...category, id: '' }, 5)])
  staff('approve-merchant')
  expect(await stateNow()).toBe(ACCEPTED)
  const { res } = await me.get(shop.paymoney, TYPE)
  // Both payments are opened before either is settled; once the first has gone through, the second
  // must fail.
  const { res: another } = await me.get(shop.paymoney, TYPE)
  expect((await settle(res)).ok).toBe(true)
  expect((await settle(another)).ok).toBe(false)
  expect(await me.get(shop.paymoney, TYPE)).toMatchObject({ code: 1, msg: '保证金已缴纳，无需重复支付' })

  expect(await me.get(shop.myshop, TYPE)).toMatchObject({ code: 0, data: { mch: { name: '小满好物' }, today_order_price: '0.00' } })
  const goods = addedGoods(me.world)
  const { certificationData } = (await me.get(shop.introduce, { mch_id: goods[0]!.shop })).data
  expect(certificationData.map(({ name }) => name)).toEqual(['营业执照', '食品经营许可证', '医疗器械经营备案凭证'])
  expect([goods.length, goods.some((one) => isOnSale(me.world, one))]).toEqual([12, false])
  // The first digit of a family's category is the category applied for, so the storeroom holds
  // goods of both.
  expect(new Set(goods.map(({ family }) => String(family.category)[0]))).toEqual(new Set(['4', '5']))
})

test('an application is held against the form that was asked, not against the one that comes back', async () => {
  const { apply, answers, category } = await applicant()
  const change = (id: number, change: object) => answers.map((item) => (item.id === id ? { ...item, ...change } : item))
  // Claims that category 4 asks for no papers; the food permit is demanded all the same.
  const naked = { ...category, default_list: [{ id: 4, mch_cat_name: '滋补养生', relation_qualifications_form: [] }] }
  // Each application has one flaw, in the order of `wanted`. Setting `required` to 0 in the
  // returned form does not lift the demand for the licence.
  const replies = [
    apply(answers, { tel: '123' }),
    apply(answers, { longitude: '' }),
    apply([]),
    apply(change(1, { required: 0, default: '' })),
    apply(change(2, { default: 2, deadline_date: '' })),
    apply(change(3, naked)),
    apply(change(3, { default: 2 })),
  ]
  const texts = (await Promise.all(replies)).map(({ msg }) => msg)
  const wanted = ['请输入正确的手机号', '请选择地址', '请上传营业执照', '请上传营业执照', '请选择营业执照有效期到期时间', '请上传食品经营许可证', '请选择经营类目']
  expect(texts).toEqual(wanted)
})

test('the owner of a partner shop reads what customers order today', async () => {
  const owner = shopper(2009)
  const today = async () => (await owner.get(shop.myshop, TYPE)).data
  const before = await today()
  const customer = owner.as(1001)
  // Goods marked as a drug are passed over, so that the order can be paid without waiting for a
  // prescription.
  const { id, variants } = catalogue.find((goods) => goods.shop === 1 && !goods.family.drug)!
  const group = { mch_id: 1, goods_list: [{ goods_id: id, attr: variants[0]!.attrs, num: 1 }] }
  const { data: order } = await submit(customer, await previewOf(customer, [group]), { payment: [1] })
  const counts = { today_order_count: before.today_order_count + 1, mch: { name: '云岫本草旗舰店' } }
  // `today_order_pay_count` counts orders still to be paid: it rises by one with the order and
  // falls back after the payment, while `today_order_count` keeps its rise.
  expect(await today()).toMatchObject({ ...counts, today_order_pay_count: before.today_order_pay_count + 1 })
  const payment = await payOnline(customer, order)
  const { amount } = await payment.bill()
  await payment.settle('paid')
  const now = await today()
  expect(now).toMatchObject({ ...counts, today_order_pay_count: before.today_order_pay_count })
  expect(Number(now.today_order_price) - Number(before.today_order_price)).toBeCloseTo(Number(amount))
})
