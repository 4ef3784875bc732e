/*
 * Runs a conversation against a fake server and a fake WebSocket to check that loaded history,
 * pushed frames and sent messages end up in one list without gaps or doubles. openChat loads the
 * newest page, connects the line and lets it be bound. From there a test steers the history in
 * kept, the answers of server and the last FakeSocket. The clock is fake and moves by settle or by
 * turns of KEEP_ALIVE, so nothing that waits for a timer happens before a test lets it. The last
 * tests call the history helpers directly.
 */
import type { ChatRecord } from '@contract/records/pharmacistChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { useConversation } from '@/domain/pharmacistChat/conversation'
import { firstView, labelTimes } from '@/domain/pharmacistChat/history'
import { readMessage } from '@/domain/pharmacistChat/message'
import { createSending } from '@/domain/pharmacistChat/sending'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

/**
 * Holds the handler that was last given to the mocked onShow, so that a test can play the return
 * to the page by calling it.
 */
let showPage = () => {}
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  onShow: (act: () => void) => (showPage = act),
  onUnload: () => {},
}))

/**
 * Takes the place of the browser's WebSocket. Each instance enters itself in all, and a test plays
 * the server through connect, tell and close. The handlers start as empty functions, so a call
 * before the conversation has set its own does nothing.
 */
class FakeSocket {
  /**
   * The stub replaces the whole global class, so a comparison with WebSocket.OPEN needs the
   * constant here.
   */
  static OPEN = 1
  static all: FakeSocket[] = []
  readyState = 0
  onopen = () => {}
  onclose = () => {}
  onmessage = (_: { data: string }) => {}
  send = vi.fn()

  constructor() {
    FakeSocket.all.push(this)
  }

  connect() {
    this.readyState = 1
    this.onopen()
    // The id is taken from the number of lines dialled so far: client1 for the first, client2 once
    // a second exists.
    this.tell('init', { client_id: `client${FakeSocket.all.length}` })
  }

  tell(type: string, data: unknown) {
    // Type and data sit inside an outer data field, and the whole frame travels as JSON text.
    this.onmessage({ data: JSON.stringify({ data: { type, data } }) })
  }

  close() {
    // State 3 is closed. A second close must not call onclose again, or one lost line would count
    // as two.
    if (this.readyState === 3) return
    this.readyState = 3
    this.onclose()
  }
}

const lastSocket = () => FakeSocket.all.at(-1)!
/**
 * The async form also lets pending promises run, so answers of the fake server are worked in by
 * the time it resolves.
 */
const settle = () => vi.advanceTimersByTimeAsync(1)
const KEEP_ALIVE = 20_000

const { user_chat_list, ask_bind_user, check_client, send_to_pharmacist } = apiTable.ask_doctor
/**
 * Message n is said at n * 60 seconds, a minute after its neighbour, with tn as its time text:
 * message 5 has addtime 300 and 't5'. The labels expected below rest on this.
 */
const at = (id: number, fields: Partial<ChatRecord>): Partial<ChatRecord> => ({ id, chat_type: 1, addtime: id * 60, add_time: `t${id}`, ...fields })
const fromPharmacist = (id: number, text: string) => at(id, { pharmacist_content: text })
const fromUser = (id: number, text: string) => at(id, { user_content: text })

/** The oldest first. */
let kept: Partial<ChatRecord>[]
let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  // The clock has to be faked before a conversation starts, or its timers would run in real time,
  // out of reach of the tests.
  vi.useFakeTimers({ now: 1e12 })
  vi.stubGlobal('WebSocket', FakeSocket)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Both lists belong to their modules and outlive a test, while the tests count their entries
  // from zero.
  FakeSocket.all.length = modals.length = 0
  notice.value = undefined
  setStorage('ACCESS_TOKEN', 'token')
  kept = [fromUser(1, '您好'), fromPharmacist(2, '请说')]
  server = fakeServer()
  server.answer(user_chat_list, ({ page }) => {
    // Turned round to give the newest first, in pages of 20. Of 28 messages page 1 holds the
    // newest 20 and page 2 the other 8.
    const list = kept.toReversed().slice((Number(page) - 1) * 20, Number(page) * 20)
    return { code: 0, data: { list } }
  })
  server.answer(ask_bind_user, { code: 0, group_name: '许知秋药师' })
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers()
})

async function openChat() {
  const conversation = useConversation({ group_id: 1, mch_id: 0, pharmacist_id: '' }, () => {})
  const sending = createSending(conversation)
  await conversation.newest.load()
  // A line has been dialled by the end of the load. Connecting it and settling lets the binding be
  // answered before the test goes on.
  lastSocket().connect()
  await settle()
  // Shows each message by the first content field that is filled, whether it came from the
  // history, from sending or as a pushed frame.
  const said = () => conversation.messages.value.map((one) => one.user_content || one.pharmacist_content || one.message_data)
  return { ...conversation, ...sending, said }
}

test('a lost line is dialled at once and then every 20 s, and what was said meanwhile comes once', async () => {
  const { said, state, messages } = await openChat()
  expect([state.group_name, said()]).toEqual(['许知秋药师', ['您好', '请说']])

  // The first loss brings a second line at once. When that one closes before it ever stood, the
  // count stays at 2 until the next turn, so a dead server is not dialled in a tight loop.
  lastSocket().close()
  expect(FakeSocket.all).toHaveLength(2)
  lastSocket().close()
  expect(FakeSocket.all).toHaveLength(2)
  // More than a page has been said before the line stands again, and what stood before it taken back.
  kept.pop()
  // Ids 3 to 29 make 27 messages, with message 1 that is 28. One page of 20 would leave a gap
  // after message 1, so the catching up has to read a second page.
  for (let id = 3; id < 30; id++) kept.push(fromPharmacist(id, `第${id}句`))
  await vi.advanceTimersByTimeAsync(KEEP_ALIVE)
  expect(FakeSocket.all).toHaveLength(3)
  lastSocket().connect()
  await settle()
  // Message 29 has already come with the history, so the push with the same chat_id must not show
  // it again.
  lastSocket().tell('chat', { message_type: 1, message_data: '第29句', chat_id: 29, pharmacist_info: {} })
  expect(said()).toEqual(['您好', ...kept.slice(1).map((one) => one.pharmacist_content)])

  // The first of them was said a minute after the last one that had come.
  expect(messages.value.slice(1, 5).map(({ label }) => label)).toEqual(['', '', 't5', ''])

  // A replaced line says nothing any more, and nobody dials twice.
  FakeSocket.all[0]!.tell('chat-end', { message_data: '结束' })
  expect(said()).not.toContain('结束')
  // The third line stands by now, so this turn sends one pong over it and dials nothing.
  await vi.advanceTimersByTimeAsync(KEEP_ALIVE)
  expect([FakeSocket.all.length, lastSocket().send.mock.calls]).toEqual([3, [['{"type":"pong"}']]])
})

test('a line that could not be bound, or missed what was said, is set right at the next turn', async () => {
  // The first binding gets lost, which leaves group_name empty although the line itself stands.
  server.lose(ask_bind_user)
  const { said, state } = await openChat()
  expect(state.group_name).toBe('')
  // He has taken back his first words meanwhile.
  kept = [kept[0]!, fromPharmacist(3, '您还在吗？')]
  server.answer(ask_bind_user, { code: 0, group_name: '许知秋药师' })
  // One turn repeats the binding and reads the history again over the same socket: message 2
  // leaves the list, message 3 joins it.
  await vi.advanceTimersByTimeAsync(KEEP_ALIVE)
  expect([state.group_name, said(), FakeSocket.all.length]).toEqual(['许知秋药师', ['您好', '您还在吗？'], 1])

  // A line that is bound is not bound again. The two requests are the lost one and its repeat.
  await vi.advanceTimersByTimeAsync(KEEP_ALIVE)
  expect(server.sent(ask_bind_user)).toHaveLength(2)
})

test('a line that the server has given up is dialled anew, but not for a lost answer or an ended login', async () => {
  await openChat()
  // Sets what check_client answers, or loses the answer when no reply is given, lets one turn pass
  // and counts the lines dialled so far.
  const linesAfter = async (reply?: object) => {
    if (reply) server.answer(check_client, reply)
    else server.lose(check_client)
    await vi.advanceTimersByTimeAsync(KEEP_ALIVE)
    return FakeSocket.all.length
  }
  // Code 0 and a lost answer keep the line, code 1 replaces it. The calls share one conversation,
  // so each count builds on the one before.
  expect([await linesAfter({ code: 0 }), await linesAfter(), await linesAfter({ code: 1 })]).toEqual([1, 1, 2])
  expect([notice.value, modals.length]).toEqual([undefined, 0])
  // The second line must stand before its own check can be tried. Code -1 then leaves the count at
  // 2.
  lastSocket().connect()
  await settle()
  expect(await linesAfter({ code: -1 })).toBe(2)
})

/** The server takes a text, but neither its answer nor the history gets through. */
async function sendInVain({ draft, sendMsg }: Awaited<ReturnType<typeof openChat>>) {
  // The text is stored as message 3 before the answer breaks off, so the sender sees the same
  // failure as if nothing had arrived.
  server.answer(send_to_pharmacist, ({ user_content }) => {
    kept.push(fromUser(3, user_content!))
    throw new Error('connection lost')
  })
  server.lose(user_chat_list)
  draft.chatTxt = '头痛'
  await sendMsg()
}

test('a text whose answer got lost is neither lost nor sent twice, and what was typed meanwhile stays', async () => {
  const chat = await openChat()
  const { said, draft, sendMsg } = chat
  await sendInVain(chat)
  expect([draft.chatTxt, said()]).toEqual(['头痛', ['您好', '请说']])

  draft.chatTxt = '头痛'
  // The history can be read again and holds 头痛 as message 3. The second tap finds it there,
  // empties the draft and sends nothing, so one request remains.
  server.answer(user_chat_list, { code: 0, data: { list: kept.toReversed() } })
  await sendMsg()
  expect([draft.chatTxt, said(), server.sent(send_to_pharmacist).length]).toEqual(['', ['您好', '请说', '头痛'], 1])

  // The user types on while the request is under way. Only 两天了, which was sent, may leave the
  // draft; clearing all of it would lose 还有发烧.
  server.answer(send_to_pharmacist, () => {
    draft.chatTxt += '还有发烧'
    return { code: 0, data: { id: 4 } }
  })
  draft.chatTxt = '两天了'
  await sendMsg()
  expect([draft.chatTxt, said().at(-1)]).toEqual(['还有发烧', '两天了'])

  server.answer(send_to_pharmacist, { code: 1, msg: '咨询已关闭' })
  await sendMsg()
  expect([draft.chatTxt, notice.value?.title]).toEqual(['还有发烧', '咨询已关闭'])
  // Now the check says that the line is given up. The tap dials one new line and the draft stays
  // as it was.
  server.answer(check_client, { code: 1 })
  const lines = FakeSocket.all.length
  await sendMsg()
  expect([draft.chatTxt, FakeSocket.all.length]).toEqual(['还有发烧', lines + 1])
})

test('whoever comes back from a new login finds the line dialled anew', async () => {
  await openChat()
  // Set after openChat, so that the first line comes up as usual. showPage then brings the check
  // at once, as settle passes one millisecond and not a whole turn.
  server.answer(check_client, { code: 1 })
  showPage()
  await settle()
  expect(FakeSocket.all).toHaveLength(2)
})

test('words typed behind a text that has arrived after all go without it, and stand in the order of the server', async () => {
  const chat = await openChat()
  const { said, draft, sendMsg } = chat
  await sendInVain(chat)
  server.answer(user_chat_list, { code: 0, data: { list: kept.toReversed() } })
  // The reply with id 5 comes over the socket before the sent text learns its id 4. Listed by
  // arrival the two would change places, so the order has to follow the ids 3, 4, 5.
  server.answer(send_to_pharmacist, () => {
    lastSocket().tell('chat', { message_type: 1, message_data: '多久了？', chat_id: 5, pharmacist_info: {} })
    return { code: 0, data: { id: 4 } }
  })
  // The draft reads 头痛，还发烧. Its beginning has arrived as message 3, so only the rest goes out.
  draft.chatTxt += '，还发烧'
  await sendMsg()
  expect([draft.chatTxt, said().slice(2)]).toEqual(['', ['头痛', '，还发烧', '多久了？']])
})

test('pictures that got lost are not taken for those that the other phone has sent meanwhile', async () => {
  const { send, catchUp } = await openChat()
  const arrived = vi.fn()
  server.lose(send_to_pharmacist)
  server.lose(user_chat_list)
  await send(6, ['a.jpg'], ['a.jpg'], arrived)
  const pictures = (id: number, name: string) => at(id, { chat_type: 6, user_content: [name] })
  // Message 3 is of the same kind but holds b.jpg, so it proves nothing about a.jpg. The callback
  // has to wait until a message with the same pictures shows up, here message 4.
  server.answer(user_chat_list, { code: 0, data: { list: [pictures(3, 'b.jpg')] } })
  await catchUp()
  expect(arrived).not.toHaveBeenCalled()
  server.answer(user_chat_list, { code: 0, data: { list: [pictures(4, 'a.jpg'), pictures(3, 'b.jpg')] } })
  await catchUp()
  expect(arrived).toHaveBeenCalledOnce()
})

test('what is sent while a text is on its way follows it, and a second tap adds nothing', async () => {
  const { said, draft, sendMsg, send } = await openChat()
  let id = 2
  // The ids go on from 3, behind the two messages already kept.
  server.answer(send_to_pharmacist, () => ({ code: 0, data: { id: ++id } }))
  draft.chatTxt = '头痛'
  // All three calls start without waiting for one another. The last repeats the pictures of the
  // one before it, so two requests go out instead of three.
  await Promise.all([sendMsg(), send(6, ['a.jpg'], ['a.jpg']), send(6, ['a.jpg'], ['a.jpg'])])
  expect([draft.chatTxt, said().slice(2)]).toEqual(['', expect.arrayContaining(['头痛', ['a.jpg']])])
  expect(server.sent(send_to_pharmacist)).toHaveLength(2)
})

test('frames that cannot be read cost only themselves', async () => {
  const { said, messages } = await openChat()
  const socket = lastSocket()
  // No JSON, then data of null, then a type that is unknown: none of them may throw out of the
  // handler or add a message.
  socket.onmessage({ data: 'no record' })
  socket.tell('chat', null)
  socket.tell('dance', {})
  // Here pharmacist_info is null, which costs the whole frame: once message 9 is withdrawn below,
  // nothing of message 8 is left.
  socket.tell('chat', { message_type: 5, message_data: [null, { id: 7, name: '药' }, 'text'], chat_id: 8, pharmacist_info: null })
  // In a readable frame only the entries that are no goods drop out, null and 'text'. The goods
  // that remain come ticked.
  socket.tell('chat', { message_type: 5, message_data: [null, { id: 7, name: '药' }, 'text'], chat_id: 9, pharmacist_info: {} })
  expect(messages.value.at(-1)!.pharmacist_content).toEqual([{ id: 7, name: '药', check: true }])
  // The withdrawal names the message by the text '9', which has to match the number 9 it came
  // with.
  socket.tell('chat-withdraw', '9')
  expect(said()).toEqual(['您好', '请说'])
})

// Kind 2 after kind 1 cuts off what stands up to it: [1, 2, 1] leaves the last message and [1, 2]
// nothing. After kind 3, or alone, it stays in view.
test.each<[kinds: number[], shown: number[]]>([
  [[1, 1], [1, 1]],
  [[1, 2, 1], [1]],
  [[1, 2], []],
  [[3, 2], [3, 2]],
  [[10, 1], [10, 1]],
  [[2], [2]],
])('opens a conversation of the kinds %j with %j', (kinds, shown) => {
  const messages = kinds.map((chat_type, id) => readMessage({ id, chat_type }))
  expect(firstView(messages).map(({ chat_type }) => chat_type)).toEqual(shown)
})

test('a message tells its time when more than two minutes have passed since the last that did', () => {
  // The span counts from the last labelled message, not from the neighbour. 120 - 0 is not over
  // 120 seconds, 121 - 0 is; 200 - 121 = 79 is not, 242 - 121 = 121 is.
  const messages = [0, 120, 121, 200, 242].map((addtime) => readMessage({ id: addtime, chat_type: 1, addtime, add_time: `at ${addtime}` }))
  labelTimes(messages)
  expect(messages.map(({ label }) => label)).toEqual(['at 0', '', 'at 121', '', 'at 242'])
})
