import type { ChatFrames } from '@contract/wire/chatSocket'
import { api } from '@sandbox/api'
import type { Peer } from '@sandbox/sockets'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shopper } from './shopper'

const { ask_bind_user, check_client, send_to_pharmacist, user_chat_list, user_close_client } = api.ask_doctor
const THINKING = 1000

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }))
afterEach(() => void vi.useRealTimers())

type Heard = { [Type in keyof ChatFrames]: { type: Type; data: ChatFrames[Type] } }[keyof ChatFrames]

/** A phone with the chat open. */
async function phoneOf(me: ReturnType<typeof shopper>, group_id: number) {
  const heard: Heard[] = []
  let hangUp = () => {}
  const peer: Peer = {
    send: (text) => heard.push(JSON.parse(text).data),
    close: () => hangUp(),
    onMessage() {},
    onClose: (act) => (hangUp = act),
  }
  ;(await me.sandbox.connect('/wss'))!(peer)
  const [init] = heard.splice(0)
  const { client_id } = init!.data as ChatFrames['init']
  await me.post(ask_bind_user, { client_id, group_id, mch_id: 0, pharmacist_id: '' })
  vi.advanceTimersByTime(THINKING)
  heard.length = 0
  return {
    heard,
    hangUp: () => hangUp(),
    send: (user_content: unknown, chat_type = 1) => me.post(send_to_pharmacist, { user_content, chat_type, client_id, group_id }),
    end: () => me.post(user_close_client, { group_id, client_id }),
    /** What the pharmacist says to a text. */
    async ask(text: string) {
      heard.length = 0
      await me.post(send_to_pharmacist, { user_content: text, chat_type: 1, client_id, group_id })
      vi.advanceTimersByTime(THINKING)
      return heard.flatMap((frame) => (frame.type === 'chat' ? [frame.data] : []))
    },
  }
}

test('the pharmacist asks before he recommends, and only what helps, suits and is on sale', async () => {
  const me = shopper(1001)
  const phone = await phoneOf(me, 1)
  const asked = await phone.ask('我头痛两天了')
  expect(asked).toMatchObject([{ message_type: 1, message_data: expect.stringContaining('年龄') }])

  const [, advice] = await phone.ask('30岁，对布洛芬过敏')
  const names = (advice!.message_data as { name: string }[]).map(({ name }) => name)
  expect(names.length).toBeGreaterThan(0)
  expect(names.join()).not.toMatch(/布洛芬|儿童|小儿/)

  expect(await phone.ask('孩子5岁，发烧，没有过敏')).toMatchObject([{}, { message_type: 5 }])
  const [cough] = await phone.ask('孩子5岁，咳嗽两天，没有发热')
  expect(cough!.message_data).toMatch(/“咳嗽”/)
  const [bloodPressure] = await phone.ask('我爸高血压，65岁，没有过敏')
  expect(bloodPressure!.message_data).toContain('问医生')
  const [together] = await phone.ask('氨氯地平能和布洛芬一起吃吗？')
  expect(together!.message_data).toMatch(/氨氯地平：.+\n布洛芬：.+同服/)
  const [headache] = await phone.ask('我怀孕了，有点头疼')
  expect(headache!.message_data).toContain('先问过医生')
})

const HELP = /^(?!.*(布洛芬|对乙酰|枇杷膏|氨溴索)).*120/s

/** Each is a conversation, with what its last answer must be like. */
test.each<[told: string[], answer: RegExp]>([
  // Danger signs, in whatever words, denied or told before.
  [['胸口痛，还有点咳嗽，出冷汗', '30岁，没有过敏，咳嗽吃什么'], HELP],
  [['咳嗽', '胸口很疼', '30岁，没有过敏'], HELP],
  [['胸部疼痛', '谢谢'], HELP],
  [['喘不过气', '我的快递到哪了'], HELP],
  [['大便带血'], HELP],
  [['没有胸闷，左半边身子无力'], HELP],
  [['孩子烧到三十九度八'], HELP],
  [['宝宝两个月大，发烧'], HELP],
  [['胸口', '很疼', '30，没有过敏'], HELP],
  [['吃了头孢，又喝了酒，心慌'], HELP],
  [['大便发黑', '胃痛，30岁，没有过敏'], HELP],
  [['宝宝发烧', '刚满月'], HELP],
  [['我有心脏病，感冒了，这药吃多久', '60岁，没有过敏'], /^(?!.*感冒灵).*板蓝根/s],
  [['没有胸痛，无呼吸困难，咳嗽有痰，三十岁，没有过敏'], /氨溴索/],
  [['便秘，想吐，不放屁，肚子胀'], HELP],
  // What speaks against a medicine, whenever it is told.
  [['头痛', '35岁，没有过敏，有胃溃疡'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['头痛', '35岁，没有过敏，肾也不好'], /肾病.*没有适合/],
  [['头痛', '35岁，没有过敏，没有胃病、肾病'], /布洛芬缓释胶囊/],
  [['头痛', '30岁，没有过敏', '其实我怀孕了'], /先问过医生/],
  [['头痛', '有药物过敏'], /对哪种药过敏/],
  [['头痛', '有药物过敏', '阿司匹林', '30'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['头痛，对青霉素过敏，对阿司匹林也过敏', '30岁，没有其他过敏'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['吃了布洛芬还是头痛，30岁，没有过敏'], /没有适合/],
  [['喝了酒能吃头孢吗'], /头孢：.*不要喝酒/],
  [['感冒，对感冒灵过敏', '30'], /^(?!.*(感冒灵颗粒|氨酚)).*板蓝根/s],
  [['肚子里有宝宝，头疼', '30没有'], /先问过医生/],
  [['我感冒了，孩子还在吃奶', '30岁，没有过敏'], /先问过医生/],
  [['我有胃溃疡，头痛，40岁，没有过敏', '我妈也头痛，65岁，没有过敏', '我自己头痛怎么办'], /胃溃疡.*对乙酰氨基酚/],
  [['我怀孕了，孩子发烧，5岁，没有过敏', '我也头痛，30岁，没有过敏'], /先问过医生/],
  [['发烧，刚吃过布洛芬', '30没有'], /没有适合/],
  // All that is shown gets bought by one tap.
  [['头疼，30岁，没有过敏'], /^(?!.*(对乙酰|感冒灵)).*布洛芬缓释胶囊/s],
  [['头疼，30岁，没有过敏', '不要布洛芬'], /^(?!.*布洛芬).*对乙酰氨基酚片/s],
  [['发烧咳嗽流鼻涕，30岁，没有过敏'], /“咳嗽”先观察两天/],
  // Whom it is for.
  [['宝宝发烧', '39', '没有过敏'], /多大年龄/],
  [['宝宝发烧', '我35岁，没有过敏'], /多大年龄/],
  [['感冒，30岁，没有过敏', '孩子能吃吗'], /多大年龄/],
  [['我35岁，孩子3岁发烧，没有过敏'], /布洛芬混悬液/],
  [['头痛，30岁，没有过敏', '孩子也头痛'], /多大年龄/],
  [['孩子五岁，感冒，没有过敏'], /问医生/],
  // What helps, and nothing that only sounds like it.
  [['切菜切到手了', '35没有'], /聚维酮碘/],
  [['膝盖磕破皮了', '孩子，6岁没有'], /聚维酮碘/],
  [['花粉过敏好几年了', '三十五', '没有'], /氯雷他定/],
  [['三天没有大便了', '35周岁，无过敏史'], /乳果糖/],
  [['便密好几天了', '35没有'], /“便秘”.*乳果糖/],
  [['喉咙痒', '30没有'], /^(?!.*氢化可的松).*枇杷膏/s],
  [['肚子疼，30岁，没有过敏'], /“肚子痛”没有适合/],
  [['头很疼，还拉肚子，30岁，没有过敏'], /布洛芬缓释胶囊.*蒙脱石散/],
  [['发烧五天了，30岁，没有过敏'], /^(?!.*布洛芬).*问医生/s],
  // Follow-ups.
  [['今早血压 131/85'], /控制得不错/],
  [['今早血压 152/95', '头疼', '60，没有'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['降压药能停吗'], /不要自己停/],
  [['喝了酒能吃感冒药吗'], /^喝了酒不要吃药/],
  [['头疼', '男', '不知道'], /先问医生/],
  [['头痛，30岁，没有过敏', '早上吃还是晚上吃？'], /用法用量/],
  [['头痛，30岁，没有过敏', '知道了'], /还有什么想问的吗/],
  [['头痛，30岁，没有过敏', '会不会上瘾'], /“会不会上瘾”我没有听明白.*问医生.*转人工/],
])('to %j the pharmacist says %s', async (told, answer) => {
  const phone = await phoneOf(shopper(1001), 1)
  let said = ''
  for (const text of told) {
    const frames = await phone.ask(text)
    said = frames.flatMap(({ message_data }) => message_data as (string | { name: string })[]).map((part) => (typeof part === 'string' ? part : part.name)).join('')
  }
  expect(said).toMatch(answer)
})

test.each(['其实我有胃溃疡', '我怀孕了', '我在给宝宝喂奶', '胸口很痛'])('after "%s" nobody buys what was recommended before', async (text) => {
  const me = shopper(1001)
  const phone = await phoneOf(me, 1)
  const [, offer] = await phone.ask('头痛，30岁，没有过敏')
  await phone.ask(text)
  expect(phone.heard).toContainEqual({ type: 'chat-withdraw', data: offer!.chat_id })
  const { list } = (await me.post(user_chat_list, { group_id: 1, page: 1, limit: 20 })).data
  expect(list.map(({ id }) => id)).not.toContain(offer!.chat_id)
})

test('who ends a conversation on one phone reads so on the other', async () => {
  const me = shopper(1001)
  const [here, there] = [await phoneOf(me, 1), await phoneOf(me, 1)]
  await here.end()
  expect([here.heard, there.heard]).toMatchObject([[], [{ type: 'chat-end', data: { message_data: '您已结束本次咨询' } }]])
})

test('messages are kept with their ids, reach other phones, and count as unread when nobody looks', async () => {
  const me = shopper(1001)
  const [here, there] = [await phoneOf(me, 1), await phoneOf(me, 1)]
  const unread = async () => (await me.get(api.message.user_messages_num)).total_num
  const before = await unread()
  const { data } = await here.send('你好')
  expect(there.heard).toEqual([{ type: 'chat-user-other-client', data: { message_type: 1, message_data: '你好', chat_id: data.id } }])
  expect(here.heard).toEqual([])

  here.hangUp()
  const isOnline = async () => (await me.post(check_client, { group_id: 1 })).code === 0
  expect(await isOnline()).toBe(true)
  // A line that has been silent for two minutes reaches nobody.
  me.world.moveClock(120_000)
  expect(await isOnline()).toBe(false)
  vi.advanceTimersByTime(THINKING)
  expect(await unread()).toBe(before + 1)
  await me.post(user_close_client, { group_id: 1 })
  const { list } = (await me.post(user_chat_list, { group_id: 1, page: 1, limit: 20 })).data
  expect(list[0]).toMatchObject({ chat_type: 3, message_data: expect.stringContaining('结束') })
  expect(list.filter(({ addtime }) => addtime === undefined)).toEqual(list.filter(({ message_data }) => message_data))
  expect(list.find(({ id }) => id === data.id)).toMatchObject({ user_content: '你好' })
  // Another user's client is not his to bind, and his own conversation knows nothing of this one.
  expect((await me.as(1002).post(user_chat_list, { group_id: 1 })).data.list).toEqual([])
})
