import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { ChatRecord } from '@contract/records/pharmacistChat'
import { shallowReactive, shallowRef } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData, lookUp } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { onShow, onUnload } from '@/platform/pages'
import { inTurn } from '@/utils/inTurn'
import { oneAtATimeEach } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { createHearing } from './hearing'
import { firstView, labelTimes, PAGE } from './history'
import { createChatLink } from './link'
import { readMessage, type ChatMessage } from './message'

const { ask_bind_user, check_client, user_chat_list, user_close_client } = apiTable.ask_doctor
const CHAT = 1

interface ChatGoal {
  group_id: number | string
  mch_id: number | string
  pharmacist_id: number | string
}

/** One conversation with the pharmacists: what was said, and the line over which more arrives. */
export function useConversation({ group_id, mch_id, pharmacist_id }: ChatGoal, onNews: () => void) {
  const messages = shallowRef<ChatMessage[]>([])
  const state = shallowReactive({
    client_id: '',
    group_name: '',
    isEnd: false,
    /** When the newest message was said, in ms. */
    latestMinute: 0,
  })

  let page = 1
  let isFirst = true
  let hasOlder = true
  /** The newest message of the server's that this page has caught up with. */
  let seenUntil = 0
  /** Hears of own messages that came back although their answer had got lost. */
  const onReturn = new Set<(message: ChatMessage) => void>()

  const ask = (number: number) => getData(user_chat_list, 'POST', { page: number, limit: PAGE, group_id })
  const oldestFirst = (records: Partial<ChatRecord>[]) =>
    records.filter((record) => record && record.id !== undefined).map(readMessage).reverse()

  const newest = createLoader({
    ask: () => ask(1),
    onRecord({ list }) {
      const told = oldestFirst(list)
      catchUpWith(told)
      show(isFirst ? firstView(told) : told, list)
      if (!state.client_id) dial()
    },
  })
  /** Nothing is said before the page knows what was said so far, or it could not tell what is new. */
  const isReady = async () => !!newest.record || (await newest.load()) === 'loaded'

  function catchUpWith(told: ChatMessage[]) {
    seenUntil = Math.max(seenUntil, ...told.map(({ id }) => Number(id)))
    state.latestMinute = Math.max(state.latestMinute, ...told.map(({ addtime = 0 }) => addtime * 1000))
  }

  function show(list: ChatMessage[], answered: unknown[]) {
    hasOlder = answered.length >= PAGE
    labelTimes(list)
    messages.value = list
  }

  const isKnown = ({ id }: ChatMessage) => id !== undefined && messages.value.some((one) => sameId(one.id, id))

  /** An answer may come later than what was said after it. Notices of the moment keep their place. */
  function putIn(message: ChatMessage) {
    const next = messages.value.findIndex(({ id }) => Number(id) > Number(message.id))
    messages.value = messages.value.toSpliced(next < 0 ? messages.value.length : next, 0, message)
  }

  function append(message: ChatMessage) {
    if (!isKnown(message)) putIn(message)
    onNews()
  }

  /** The first pull shows the whole newest page, each later one the next older; after the oldest it begins anew. */
  async function nextPage() {
    if (!newest.record) return void (await newest.load())
    const next = hasOlder && !isFirst ? page + 1 : 1
    const reply = await forAsker(unlessLost(ask(next)))
    if (reply?.code !== 0) return
    const told = oldestFirst(reply.data.list)
    const shown = messages.value
    page = next
    isFirst = false
    if (next === 1) {
      catchUpWith(told)
      // What has arrived since the answer was written.
      show([...told, ...shown.filter(({ id }) => Number(id) > seenUntil)], reply.data.list)
    } else show([...told.filter((message) => !isKnown(message)), ...shown], reply.data.list)
  }

  /** A pharmacist may have taken back what was `shown` here before the server told what there is. */
  function dropWithdrawn(shown: ChatMessage[], told: ChatMessage[]) {
    const kept = new Set(told.map(({ id }) => String(id)))
    const oldest = Number(told[0]?.id)
    const withdrawn = new Set(shown.filter(({ id }) => Number(id) >= oldest && !kept.has(String(id))))
    if (withdrawn.size) messages.value = messages.value.filter((message) => !withdrawn.has(message))
  }

  /** Puts in what was said while the line was down; answers whether nothing is missing. */
  const catchUp = inTurn(async () => {
    if (!(await isReady())) return false
    const shown = messages.value
    const latest = state.latestMinute / 1000
    const told: ChatMessage[] = []
    for (let number = 1, isComplete = false; !isComplete; number++) {
      const reply = await forAsker(unlessLost(ask(number)))
      if (reply?.code !== 0) return false
      told.unshift(...oldestFirst(reply.data.list))
      isComplete = reply.data.list.length < PAGE || Number(told[0]?.id) <= seenUntil
    }
    dropWithdrawn(shown, told)
    const unknown = told.filter((message) => Number(message.id) > seenUntil && !isKnown(message))
    catchUpWith(told)
    labelTimes(unknown, latest)
    for (const message of unknown) {
      putIn(message)
      for (const hear of onReturn) hear(message)
    }
    if (unknown.length) onNews()
    return true
  })

  /** Nobody is heard on a line that belongs to no conversation, so what got lost here is tried again. */
  let isBound = false
  const bind = oneAtATimeEach(async (client_id: string) => {
    isBound = false
    const reply = await unlessLost(getData(ask_bind_user, 'POST', { mch_id, client_id, group_id, pharmacist_id }))
    if (client_id !== state.client_id) return
    if (reply?.code === 0) Object.assign(state, { isEnd: false, group_name: reply.group_name })
    isBound = !!reply && (reply.code === 0 ? await catchUp() : isLoggedIn())
  })

  const hearing = createHearing({
    messages,
    state,
    append,
    onNews,
    onInit(client_id) {
      state.client_id = client_id
      void bind(client_id)
    },
  })
  /** The server may have given up a line that looks sound from here. */
  async function checkLine() {
    if (!isLoggedIn()) return
    const { client_id } = state
    if (!isBound) return void bind(client_id)
    const reply = await unlessLost(lookUp(check_client, 'POST', { group_id, client_id }))
    const isRefused = !!reply && reply.code !== 0 && reply.code !== LOGIN_ENDED
    if (isRefused && client_id === state.client_id) dial()
  }
  const link = createChatLink(hearing.hear, () => void checkLine())
  // A line does not outlive the login that it was bound with.
  onShow(() => void (state.client_id && checkLine()))
  let hasLeft = false
  /** An answer may come when the page has gone. */
  const dial = () => hasLeft || link.open()

  async function end() {
    const reply = await answerToTap(getData(user_close_client, 'POST', { group_id, client_id: state.client_id }))
    if (reply?.code !== 0) return
    state.isEnd = true
    onNews()
  }

  onUnload(() => {
    hasLeft = true
    void unlessLost(getData(apiTable.message.user_messages_read, 'POST', { type: CHAT, group_id }))
    link.close()
  })

  return { group_id, messages, state, newest, nextPage, append, isReady, catchUp, onReturn, reconnect: dial, end }
}

export type Conversation = ReturnType<typeof useConversation>
