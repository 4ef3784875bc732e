/*
 * Talks to the sandbox pharmacist as a phone would and checks his answers, his withdrawals and
 * what other phones hear. A fake socket peer collects the frames, while texts go out by ordinary
 * API posts. Answers wait on a timer, so the fake timeouts must be advanced before anything is
 * read. Most conversations run in a table, where only the answer to the last text is matched. The
 * remaining tests follow one user on several phones, through hang-ups, an ended login and the
 * stored chat list.
 */
import type { ChatFrames } from '@contract/wire/chatSocket'
import { api } from '@sandbox/api'
import type { Peer } from '@sandbox/sockets'
import { endLogin } from '@sandbox/users/sessions'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shopper } from './shopper'

const { ask_bind_user, check_client, send_to_pharmacist, user_chat_list, user_close_client } = api.ask_doctor
/**
 * Milliseconds to advance so that a pending answer is delivered; it must be no shorter than the
 * pharmacist's delay.
 */
const THINKING = 1000

// Just setTimeout is faked, so other time functions stay real. The sandbox world has a clock of
// its own, moved separately with moveClock.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }))
afterEach(() => void vi.useRealTimers())

/**
 * Builds one union member per frame type, so that checking type also narrows data to the matching
 * shape.
 */
type Heard = { [Type in keyof ChatFrames]: { type: Type; data: ChatFrames[Type] } }[keyof ChatFrames]

/** A phone with the chat open. */
async function phoneOf(me: ReturnType<typeof shopper>, group_id: number) {
  // One array serves for the whole call and is emptied in place, never replaced, so the reference
  // returned below stays valid.
  const heard: Heard[] = []
  // Does nothing until the server side registers its close handler through onClose. Wrapping it in
  // arrow functions, here and in the returned object, makes callers use the handler set later.
  let hangUp = () => {}
  const peer: Peer = {
    send: (text) => heard.push(JSON.parse(text).data),
    close: () => hangUp(),
    onMessage() {},
    onClose: (act) => (hangUp = act),
  }
  ;(await me.sandbox.connect('/wss'))!(peer)
  // The first frame must be init, already sent when the connection is made: its client_id is
  // needed to bind this phone to the user and group.
  const [init] = heard.splice(0)
  const { client_id } = init!.data as ChatFrames['init']
  await me.post(ask_bind_user, { client_id, group_id, mch_id: 0, pharmacist_id: '' })
  // Lets anything set off by binding arrive, then drops it, so that a test starts with an empty
  // list.
  vi.advanceTimersByTime(THINKING)
  heard.length = 0
  return {
    heard,
    isOnline: async () => (await me.post(check_client, { group_id, client_id })).code === 0,
    hangUp: () => hangUp(),
    send: (user_content: unknown, chat_type = 1) => me.post(send_to_pharmacist, { user_content, chat_type, client_id, group_id }),
    end: () => me.post(user_close_client, { group_id, client_id }),
    /** What the pharmacist says to a text. */
    async ask(text: string) {
      // Emptied before each text, so afterwards heard holds only what this text caused, including
      // frames that are not chat.
      heard.length = 0
      await me.post(send_to_pharmacist, { user_content: text, chat_type: 1, client_id, group_id })
      vi.advanceTimersByTime(THINKING)
      // Keeps the chat frames alone and unwraps them; an array of none or one per frame lets
      // flatMap filter and map in one pass.
      return heard.flatMap((frame) => (frame.type === 'chat' ? [frame.data] : []))
    },
  }
}

test('the pharmacist asks before he recommends, and only what helps, suits and is on sale', async () => {
  const phone = await phoneOf(shopper(1001), 1)
  const asked = await phone.ask('我头痛两天了')
  expect(asked).toMatchObject([{ message_type: 1, message_data: expect.stringMatching(/年龄.*过敏、怀孕.*“没有”/) }])
  // Age, allergy and pregnancy are answered here, so the next question may name neither age nor
  // pregnancy again and must still ask about breastfeeding.
  const [rest] = await phone.ask('30岁，对布洛芬过敏，没有怀孕')
  expect(rest!.message_data).toMatch(/^(?!.*(年龄|怀孕)).*哺乳/)
  // The answer comes in two frames: a text first, then the goods as an array of objects with
  // names.
  const [, advice] = await phone.ask('没有')
  const names = (advice!.message_data as { name: string }[]).map(({ name }) => name)
  expect(names.length).toBeGreaterThan(0)
  // He named ibuprofen as an allergy and gave his age as 30, so neither that drug nor children's
  // medicine may be offered.
  expect(names.join()).not.toMatch(/布洛芬|儿童|小儿/)
})

/** What the pharmacist says to the last of some texts. */
async function lastAnswer(told: string[]) {
  // A new shopper for each conversation, so nothing told in one row of the table can influence
  // another.
  const phone = await phoneOf(shopper(1001), 1)
  let said = ''
  // Texts go one after the other, each waiting for its answer, because the meaning of a later text
  // depends on the earlier ones.
  for (const text of told) {
    const frames = await phone.ask(text)
    // Message data is either a text or an array of goods. flatMap keeps a text whole and spreads
    // an array, so goods are matched by name in the same string as the words.
    said = frames.flatMap(({ message_data }) => message_data as (string | { name: string })[]).map((part) => (typeof part === 'string' ? part : part.name)).join('')
  }
  return said
}

test.each([
  ...['咳嗽，痰是粉红色的', '头痛，看东西重影', '没有过敏咳嗽带血', '吃了半瓶布洛芬', '牙疼，昨晚没睡好、心慌', '感冒，肚子里有宝宝', '头疼，有高血压'],
  ...['发烧五天了', '宝宝三个月，发烧', '对海鲜过敏，起疹子', '腰疼，从楼梯上滚下来', '我头痛，孩子也发烧'],
])('whoever complains "%s" and goes on to say 没有 is sold nothing', async (complaint) => {
  // The final dot demands at least one character, so silence does not pass as a refusal to sell.
  expect(await lastAnswer([complaint, '30岁，没有过敏', '没有', '没有'])).toMatch(/^(?!.*看看下面的药)./)
})

/**
 * Matches an answer that contains 120 and offers no medicine. The s flag lets the dot cross line
 * breaks, so both conditions cover the whole answer. Among the cases below, "39度6" must lead here,
 * while in "39度5岁" the 5 belongs to the age and the usual questions go on.
 */
const HELP = /^(?!.*看看下面的药).*120/s

/** Each is a conversation, with what its last answer must be like. */
test.each<[told: string[], answer: RegExp]>([
  // Danger signs, told before or in two messages, and denied.
  [['胸口痛，还有点咳嗽', '没有了，咳嗽吃什么'], HELP],
  [['喘不过气', '我的快递到哪了'], HELP],
  [['胸口', '很疼'], HELP],
  [['昨晚没睡好、胸痛'], HELP],
  [['发烧，没量体温', '45岁'], /有没有过敏/],
  [['咳嗽，有点喘，不严重', '30岁'], /有没有过敏/],
  [['血压 185/110'], HELP],
  [['宝宝2个月，发烧'], HELP],
  [['孩子烧到39度6'], HELP],
  [['孩子发烧39度5岁'], /有没有过敏/],
  [['头痛好些年了', '30岁', '没有', '不要紧'], HELP],
  [['没有发烧头痛、胸痛，咳嗽，三十岁', '没有受伤、怀孕，其他没有，谢谢'], /^(?!.*(布洛芬|氨溴索)).*枇杷膏/s],
  [['头痛，30岁', '除了高血压都没有', '没有'], /“高血压”.*问医生/],
  // Words that nobody understood are asked about, and a yes leads to a doctor.
  [['咳嗽，晚上咳得多，30岁', '没有'], /“晚上咳得多”.*“不要紧”/],
  [['咳嗽，晚上咳得多，30岁', '没有', '不要紧，谢谢'], /枇杷膏/],
  [['晕车，感冒，30岁', '没有', '没事'], /感冒灵/],
  [['头痛', '有'], /“有”.*问医生/],
  [['孩子发烧，不吃，5岁', '没有'], /“不吃”/],
  [['头痛，30岁', '没有，就是在吃感康'], /“就是在吃感康”.*问医生/],
  // How people tell an age, and that there is nothing else.
  [['感冒', '年龄三十多😊', '没病😊'], /感冒灵/],
  [['头痛', '85年的，没有'], /布洛芬/],
  [['头痛', '大人吃，没有'], /布洛芬/],
  [['头痛', '我妈65了，没有'], /看看下面的药/],
  [['宝宝发烧', '2岁3个月，没有'], /布洛芬混悬液/],
  [['头痛', '女孩，25岁，没有👌'], /布洛芬/],
  // Whom it is for.
  [['宝宝发烧', '妈妈35岁，没有'], /多大年龄/],
  [['头疼，撞墙上了', '我妈65岁，没有'], /“撞墙上了”.*问医生/],
  [['头疼，摔了一跤', '我妈65岁，也发烧', '没有'], /“摔了一跤”.*问医生/],
  [['我妈头痛，对布洛芬过敏', '老人60岁', '没有'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['头痛，30岁', '没有', '孩子能吃吗', '我自己吃，30岁', '没有'], /布洛芬/],
  [['头痛，30岁', '没有', '孩子能吃吗', '谢谢', '怎么吃'], /哪里不舒服/],
  [['头痛，30岁', '没有', '谢谢', '3岁能吃吗', '怎么吃'], /哪里不舒服/],
  [['孩子发烧，5岁', '没有', '谢谢', '孩子一次喝多少'], /用法用量/],
  [['孩子发烧，5岁', '没有', '头痛，30岁', '没有'], /布洛芬缓释胶囊/],
  [['大宝发烧，5岁', '没有', '二宝也发烧了', '没有'], /多大年龄/],
  [['孩子发烧，8岁', '没有', '二宝也发烧了'], /多大年龄/],
  [['女儿发烧，8岁', '没有', '儿子能喝吗'], /多大年龄/],
  [['发烧，对布洛芬过敏', '孩子发烧，5岁', '没有'], HELP],
  [['孩子发烧，5岁', '没有', '30岁能吃吗'], /先不要用药/],
  [['孩子发烧，5岁', '没有', '谢谢', '我能喝吗'], /哪里不舒服/],
  [['孩子发烧，5岁', '没有', '我能用吗'], /多大年龄/],
  [['孩子发烧，5岁', '没有', '大人一次吃多少'], /多大年龄/],
  [['孩子发烧，5岁', '没有', '妈妈一次几粒'], /多大年龄/],
  [['孩子发烧，5岁', '没有', '能吃吗？我30岁'], /先不要用药/],
  [['头痛，30岁', '没有', '她能吃吗'], /多大年龄/],
  [['老公头痛，30岁', '没有', '他能吃吗'], /用法用量/],
  [['头痛，30岁', '没有', '65岁能吃吗'], /有没有过敏/],
  [['外甥发烧，6岁', '没有'], /布洛芬混悬液/],
  [['宝宝发烧', '我35岁，没有'], /多大年龄/],
  [['我35岁，孩子3岁发烧', '没有'], /布洛芬混悬液/],
  [['头痛，30岁', '没有', '孩子能吃吗'], /多大年龄.*过敏/],
  [['头痛，30岁', '没有', '孩子能吃吗', '怎么吃'], /多大年龄/],
  [['我有胃溃疡，头痛，40岁', '我妈也头痛，60岁', '没有'], /布洛芬缓释胶囊/],
  // What helps, goes together, and nothing that only sounds like it.
  [['头很疼，还拉肚子，30岁', '没有'], /布洛芬缓释胶囊.*蒙脱石散/],
  [['头疼，胃不舒服，30岁', '没有'], /^(?!.*布洛芬).*对乙酰氨基酚/s],
  [['喉咙痒，30岁', '没有'], /^(?!.*氢化可的松).*枇杷膏/s],
  [['红烧肉好吃吗'], /没有听懂/],
  [['我想买布洛芬', '30岁，没有'], /布洛芬缓释胶囊/],
  [['布洛芬怎么吃', '30岁，没有'], /布洛芬缓释胶囊/],
  [['头痛，30岁', '没有', '对乙酰氨基酚怎么吃'], /对乙酰氨基酚片/],
  [['孩子5岁，发烧', '布洛芬'], /^布洛芬(?!.*一次1粒).*有没有过敏/],
  // Follow-ups.
  [['头疼，30岁', '没有', '不要布洛芬'], /^(?!.*布洛芬).*对乙酰氨基酚片/s],
  [['头疼，30岁', '没有', '还有别的药吗'], /^(?!.*布洛芬).*对乙酰氨基酚片/s],
  [['头痛，30岁', '没有', '早上吃还是晚上吃？'], /用法用量/],
  [['头痛，30岁', '没有', '一次吃几片？谢谢'], /用法用量/],
  [['头痛，30岁', '没有', '吃了药能开车吗'], /不良反应/],
  [['头痛，30岁', '没有', '周末能送到吗'], /二至四日送到/],
  [['等了好久还没发货'], /您的订单/],
  [['头痛，30岁', '没有', 'OK，麻烦你了'], /还有什么想问的吗/],
  [['头痛，30岁', '没有', '好多了，谢谢'], /不客气/],
  [['头痛，30岁', '没有', '了解了，感谢医生'], /^(?!.*用药).*不客气/],
  [['头痛，30岁', '没有', '谢谢', '对了，怎么吃'], /用法用量/],
  // What is told too late.
  [['头痛，30岁', '没有', '我胃出过血，怎么吃'], /撤回.*“我胃出过血”.*问医生/],
  [['头痛，30岁', '没有', '刚做完人工流产'], /撤回.*问医生/],
  [['头痛，30岁', '没有', '我现在吃着华法林'], /撤回.*问医生/],
  [['头痛，30岁', '没有', '我吃波立维', '是别的药'], /撤回.*问医生/],
  [['头痛，30岁', '没有', '我在喝中药'], /先不要用药/],
  [['头痛，30岁', '没有', '我吐了好几次'], /先不要用药/],
  [['头痛，30岁', '没有', '我长了个疙瘩，怎么吃'], /^“我长了个疙瘩”我没有听懂.*先不要用药.*问医生/],
  [['头痛，30岁', '没有', '我长了个疙瘩', '怎么吃'], /用法用量/],
  [['头痛，30岁', '没有', '肌酐高怎么吃'], /先不要用药/],
  [['头痛，30岁', '没有', '我做过搭桥，谢谢'], /不客气.*先不要用药/],
  [['头痛，30岁', '没有', '我做过搭桥，什么时候发货'], /订单.*先不要用药/],
])('to %j the pharmacist says %s', async (told, answer) => expect(await lastAnswer(told)).toMatch(answer))

test.each(['其实我有胃溃疡', '我怀孕了', '胸口很痛'])('after "%s" nobody buys what was recommended before', async (text) => {
  const me = shopper(1001)
  const phone = await phoneOf(me, 1)
  await phone.ask('头痛，30岁')
  const [, offer] = await phone.ask('没有')
  await phone.ask(text)
  // The list was emptied when the last text was sent, so the withdrawal must have been caused by
  // that text. It has to carry the id of the offer, which must also vanish from the stored chat.
  expect(phone.heard).toContainEqual({ type: 'chat-withdraw', data: offer!.chat_id })
  const { list } = (await me.post(user_chat_list, { group_id: 1, page: 1, limit: 20 })).data
  expect(list.map(({ id }) => id)).not.toContain(offer!.chat_id)
})

test('who ends a conversation on one phone reads so on the other', async () => {
  const me = shopper(1001)
  const [here, there] = [await phoneOf(me, 1), await phoneOf(me, 1)]
  await here.end()
  // The phone that ends the chat gets no frame about it; the other one is told.
  expect([here.heard, there.heard]).toMatchObject([[], [{ type: 'chat-end', data: { message_data: '您已结束本次咨询' } }]])
})

test('messages are kept with their ids, reach other phones, and count as unread when nobody looks', async () => {
  const me = shopper(1001)
  // A second login of the same user with its own token, so ending it leaves the first login
  // working.
  const former = me.as(1001)
  const [here, there, loggedOut] = [await phoneOf(me, 1), await phoneOf(me, 1), await phoneOf(former, 1)]
  // Its socket is still open and bound at this point, yet it must hear nothing from here on.
  endLogin(me.world, former.token)
  const unread = async () => (await me.get(api.message.user_messages_num)).total_num
  const before = await unread()
  const { data } = await here.send('你好')
  // The frame carries the id that the sender got back, so both phones can refer to the same stored
  // message.
  expect(there.heard).toEqual([{ type: 'chat-user-other-client', data: { message_type: 1, message_data: '你好', chat_id: data.id } }])
  expect([here.heard, loggedOut.heard]).toEqual([[], []])

  here.hangUp()
  expect([await here.isOnline(), await there.isOnline()]).toEqual([false, true])
  // A line that has been silent for two minutes reaches nobody.
  me.world.moveClock(120_000)
  expect(await there.isOnline()).toBe(false)
  // The pharmacist's answer to the greeting was still pending. It is released only now, when
  // neither phone is online, and so counts as one unread message.
  vi.advanceTimersByTime(THINKING)
  expect(await unread()).toBe(before + 1)
  await me.post(user_close_client, { group_id: 1 })
  const { list } = (await me.post(user_chat_list, { group_id: 1, page: 1, limit: 20 })).data
  expect(list[0]).toMatchObject({ chat_type: 3, message_data: expect.stringContaining('结束') })
  // In these rows a missing addtime and a filled message_data must go together: each filter has to
  // select the same rows in the same order.
  expect(list.filter(({ addtime }) => addtime === undefined)).toEqual(list.filter(({ message_data }) => message_data))
  expect(list.find(({ id }) => id === data.id)).toMatchObject({ user_content: '你好' })
  // Another user's client is not his to bind, and his own conversation knows nothing of this one.
  expect((await me.as(1002).post(user_chat_list, { group_id: 1 })).data.list).toEqual([])
})
