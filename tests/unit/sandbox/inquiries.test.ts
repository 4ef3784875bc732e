/*
 * Plays an inquiry with the hospital's doctor, partly through the API and the hospital's page,
 * partly by calling `replyTo` directly. In the first two tests a patient starts an inquiry, speaks
 * through the link he was given, and the clock is moved so that the doctor's answers arrive. The
 * prescription then leads to an order, which can expire, be paid or become void. The later tests
 * need no inquiry: they hand a patient and his words to `replyTo` and check the reply.
 */
import type { InquiryCard } from '@contract/records/inquiry'
import type { Patient } from '@contract/records/patient'
import { api } from '@sandbox/api'
import { replyTo } from '@sandbox/consultation/doctor'
import { orderBook, ordersOf } from '@sandbox/orders/book'
import { awaitsPayment } from '@sandbox/orders/order'
import { findPatient } from '@sandbox/patients/patients'
import { expect, test } from 'vitest'
import { payOnline, type Person } from './buyer'
import { shopper } from './shopper'

const HOUR = 3_600_000

/**
 * Gathers the cards from the whole record in order; messages without any add nothing.
 */
const cardsIn = async ({ get }: Person, inquiry_id: number) =>
  (await get(api.medicine.chat_record, { inquiry_id })).data.list.flatMap(({ doctor_content }) => doctor_content?.data ?? [])

const kindsIn = (cards: InquiryCard[]) => cards.map(({ childType }) => childType)

/** Speaks on the hospital's page as the app's web container shows it. */
function speakAt({ sandbox }: Person, link: string) {
  // The page knows the inquiry by the key in its link, not by a login.
  const key = new URLSearchParams(link.split('?')[1]).get('key')
  return async (path: string, body = {}) => {
    const init = { method: 'POST', body: JSON.stringify(body) }
    return (await sandbox.fetch(new Request(`http://shop/sandbox/inquiries/${key}${path}`, init))).json()
  }
}

test('what was said and prescribed stands in the record, and an unpaid order makes room for another', async () => {
  const lin = shopper(1001)
  const { world, get, post } = lin
  const start = async (patient_id: number) =>
    post(api.medicine.quick_inquiry, { patient_id, inquiry_type: 1, department_name: '儿科', inquiry_id: '' })
  // Patient 504 has not proved his identity, so no inquiry begins.
  expect((await start(504)).msg).toContain('实名认证')
  // Two taps at the same time must lead to one inquiry, not two.
  const [one, other] = await Promise.all([start(502), start(502)])
  expect(other).toEqual(one)

  const speak = speakAt(lin, one.data.data.remoteInquiryUrl)
  await speak('/say', { text: '没有' })
  // The doctor takes time to write; ten seconds are enough for the answers to be there.
  world.moveClock(10_000)
  const unread = await get(api.medicine.chat_num)
  expect(unread.data.num).toBeGreaterThan(3)
  const { data } = await get(api.medicine.quiry_chat_list, { inquiry_type: 1, page: 1, limit: 10 })
  // Opening the list of chats, one line above, marks the messages as read.
  expect((await get(api.medicine.chat_num)).data.num).toBe(0)
  const [{ inquiry_id, status }] = data.list as [(typeof data.list)[number]]
  expect([status, data.page_count]).toEqual([1, 2])
  await speak('/end')
  expect(kindsIn(await cardsIn(lin, Number(inquiry_id)))).toEqual(expect.arrayContaining(['stampPass', 'inquirySummary', 'hint']))

  const order = async () => (await get(api.medicine.order_inquiry_id, { inquiry_id })).data
  const first = await order()
  // Asking again while the order is still open gives the same one.
  expect(await order()).toEqual(first)
  // Who has only looked at the prescription has ordered nothing.
  expect(ordersOf(world, 1001).map(({ id }) => id)).not.toContain(first.order_id)
  // After 25 hours the unpaid order has lapsed, and the same prescription gets a new one.
  world.moveClock(25 * HOUR)
  const second = await order()
  expect(second.order_id).not.toBe(first.order_id)
  const payment = await payOnline(lin, { pay_type: 'WECHAT_PAY', order_id: second.order_id })
  await payment.settle('paid')
  // Once paid, the order stays the answer and is not replaced by a further one.
  expect(await order()).toMatchObject({ order_id: second.order_id, is_pay: 1 })
  // Another user of the same sandbox cannot read the record, even with the right id.
  expect((await shopper(1002, lin.sandbox).get(api.medicine.chat_record, { inquiry_id })).code).toBe(1)
})

test('what was prescribed cannot be bought any more once it proves unfit, or somebody needs help at once', async () => {
  const lin = shopper(1001)
  const inquire = { patient_id: 501, inquiry_type: 1, department_name: '骨科', inquiry_id: '' }
  // The complaint goes into the patient's record beforehand, so the doctor has it when the inquiry
  // starts.
  await lin.post(api.user.addpharmacy, { id: 501, symptom: '头痛' })
  const speak = speakAt(lin, (await lin.post(api.medicine.quick_inquiry, inquire)).data.data.remoteInquiryUrl)
  const { list } = (await lin.get(api.medicine.quiry_chat_list, { inquiry_type: 1 })).data
  const inquiry_id = Number(list[0]!.inquiry_id)
  const say = async (text: string) => {
    await speak('/say', { text })
    lin.world.moveClock(10_000)
    // Counts the cards with a passing stamp in the whole record, not just those of the last
    // answer.
    return kindsIn(await cardsIn(lin, inquiry_id)).filter((kind) => kind === 'stampPass').length
  }
  expect(await say('没有')).toBe(1)
  const { order_id } = (await lin.get(api.medicine.order_inquiry_id, { inquiry_id })).data
  // The count stays at 1 although the medicine has changed: the first order no longer awaits
  // payment, and the inquiry now leads to another.
  expect(await say('我对布洛芬过敏')).toBe(1)
  expect(awaitsPayment(orderBook(lin.world).get(order_id)!)).toBe(false)
  expect((await lin.get(api.medicine.order_inquiry_id, { inquiry_id })).data.order_id).not.toBe(order_id)
  // Who ends the inquiry at once reads the warning all the same.
  await speak('/say', { text: '我现在吐血了' })
  // Ends without moving the clock, so the doctor's answer is not yet due at this moment.
  await speak('/end')
  const said = (await lin.get(api.medicine.chat_record, { inquiry_id })).data.list.map(({ doctor_content }) => doctor_content?.text).join()
  // The record must say that the prescription is void and, after that, name the emergency number
  // 120.
  expect(said).toMatch(/已作废.*120/)
  // With the prescription void there is nothing left to order.
  expect((await speak('/order')).code).toBe(1)
  // The user's other phone may not know yet that it is over.
  expect((await speak('/say', { text: '还在吐' })).code).toBe(1)
})

// Each row changes the record of patient 501, lists what he says and names the medicine, or
// undefined for none. Pink phlegm or chest pain rules out a medicine, and saying that it got
// better does not bring one back. An age that is mentioned counts by whose it is: "我35岁" from
// whoever writes for a child of 5 still leads to the child's suspension.
test.each<[record: Partial<Patient>, told: string[], prescribed: string | undefined]>([
  [{ symptom: '咳嗽两天' }, ['没有'], '川贝枇杷膏'],
  [{ symptom: '咳嗽，痰是粉红色的' }, ['没有', '没有'], undefined],
  [{ symptom: '胸口痛' }, ['好多了', '咳嗽', '没有'], undefined],
  [{ symptom: '头痛', is_fetation: 2 }, ['没有'], '对乙酰氨基酚片'],
  [{ symptom: '头痛', is_kidney: 1 }, ['没有'], undefined],
  [{ symptom: '扁桃体炎' }, ['没有'], '阿莫西林胶囊'],
  [{ symptom: '扁桃体炎' }, ['对阿莫西林过敏', '没有'], undefined],
  [{ symptom: '孩子发烧' }, ['没有'], undefined],
  [{ symptom: '发烧', age: 5 }, ['我35岁，没有'], '布洛芬混悬液'],
  [{ symptom: '头痛' }, ['我妈70岁，没有'], '对乙酰氨基酚片'],
  [{ symptom: '水痘' }, ['没有'], undefined],
])('for a patient with %j who says %j the doctor prescribes %s', (record, told, prescribed) => {
  const { world } = shopper()
  // A copy, so the patient in the world keeps his own record.
  const patient = { ...findPatient(world, 1001, 501), ...record }
  expect(replyTo(world, patient, told).prescribed?.goods.family.name).toBe(prescribed)
})

test('a doctor warns whoever tells too late what nobody understands, and whoever renews a medicine', () => {
  const { world } = shopper()
  const patient = { ...findPatient(world, 1001, 501), symptom: '头痛' }
  // The unknown complaint comes after the prescription. The doctor says not to take the medicine
  // yet, but does not revoke it.
  expect(replyTo(world, patient, ['没有', '我长了个疙瘩'])).toMatchObject({ says: [expect.stringContaining('先不要用药')], revokes: false })
  // A question about the dose does not make him forget the open complaint; he answers with the
  // warning about who must not take it.
  expect(replyTo(world, patient, ['没有', '我长了个疙瘩', '一天吃几片？'])).toMatchObject({ says: [expect.stringContaining('禁用')] })
  expect(replyTo(world, { ...patient, symptom: '头痛，续药' }, ['没有', '不要紧']).says[0]).toContain('先问原来的医生')
})

test('a doctor who understands no complaint does not ask for ever', () => {
  const { world } = shopper()
  const patient = { ...findPatient(world, 1001, 501), symptom: '脑壳昏' }
  // Nothing has been said yet, only the record's complaint is unknown, so he asks for other words.
  expect(replyTo(world, patient, []).says).toEqual([expect.stringContaining('换个说法')])
  // After two more attempts that he cannot understand he stops asking and sends the patient to a
  // hospital.
  expect(replyTo(world, patient, ['就是昏', '昏']).says).toEqual([expect.stringContaining('请先到医院')])
})
