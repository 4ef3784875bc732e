import { LOGIN_ENDED } from '@contract/api/endpoint'
import { ChatKind, type ChatRecord, type ConsultedOrder } from '@contract/records/pharmacistChat'
import { shallowReactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { loginStore } from '@/store/login'
import { serverNow } from '@/store/serverClock'
import { inTurn } from '@/utils/inTurn'
import { oneAtATime, oneAtATimeEach } from '@/utils/oneAtATime'
import { withoutSent } from '@/utils/typedText'
import type { Conversation } from './conversation'
import { isFromUser, readMessage, type ChatMessage } from './message'
import { timeLabel } from './messageTime'

const { check_client, send_to_pharmacist } = apiTable.ask_doctor
/** In ms: so much after the last message, the next one tells its time. */
const PAUSE = 120_000

interface Message {
  chat_type: number
  /** As the server takes it. */
  sent: string
  /** As it is shown. */
  user_content: ChatRecord['user_content']
  label?: string
  /** Runs once the server has it, which may turn out only later. */
  arrived: () => void
}

type OrderLine = ConsultedOrder['goods_list'][number]

/** Sends whatever the user has to say. What the server did not take stays where it was, to be sent again. */
export function createSending(conversation: Conversation) {
  const { group_id, state, append, isReady, catchUp, onReturn, reconnect } = conversation
  const draft = shallowReactive({ chatTxt: '' })

  /** Its answer got lost: it may have arrived, and then comes back with the history. */
  let unsure: Message | undefined
  /** The user's other phone may have sent something, too. */
  function isSame({ chat_type, sent }: Message, other: ChatMessage) {
    if (chat_type === ChatKind.Text) return sent.trim() === other.user_content
    return chat_type === other.chat_type && (chat_type !== ChatKind.Pictures || sent === JSON.stringify(other.user_content))
  }
  onReturn.add((message) => {
    if (!unsure || !isFromUser(message) || !isSame(unsure, message)) return
    const { arrived } = unsure
    unsure = undefined
    arrived()
  })

  const hand = inTurn(async (message: Message, userId: typeof loginStore.userId) => {
    if (userId !== loginStore.userId || !clickLogin() || !(await isReady())) return
    const { chat_type, sent, user_content, label = '', arrived } = message
    if (unsure) {
      const isRepeated = unsure.chat_type === chat_type && unsure.sent === sent
      if (!(await catchUp()) || (isRepeated && !unsure)) return
      unsure = undefined
    }
    const fields = { user_content: sent, chat_type, client_id: state.client_id, group_id }
    const isText = chat_type === ChatKind.Text
    const reply = await answerToTap(
      getData(send_to_pharmacist, 'POST', isText ? { ...fields, add_time: label } : fields),
    )
    if (!reply) {
      unsure = message
      await catchUp()
    } else if (reply.code === 0) {
      append(readMessage({ id: reply.data?.id, chat_type, user_content, add_time: label }))
      arrived()
    } else void showToast({ title: reply.msg ?? '' })
  })
  /** Pictures may arrive while a text is on its way. A second tap on the same thing changes nothing. */
  const handOnce = oneAtATimeEach((_what: string, message: Message) => hand(message, loginStore.userId))
  const deliver = (message: Message) => handOnce(`${message.chat_type} ${message.sent}`, message)

  return {
    draft,
    /** Anything but text. */
    send: (chat_type: number, sent: unknown, user_content: ChatRecord['user_content'], arrived = () => {}) =>
      deliver({ chat_type, sent: JSON.stringify(sent), user_content, arrived }),
    sendMsg: oneAtATime(async () => {
      if (!draft.chatTxt.trim()) return void (draft.chatTxt = '')
      if (!clickLogin()) return
      // Words that have arrived after all leave the field first.
      if (unsure && !(await waitVisibly(catchUp()))) return
      const text = draft.chatTxt
      if (!text.trim()) return
      const now = serverNow()
      const label = now - state.latestMinute > PAUSE ? timeLabel(now) : ''
      const check = await answerToTap(getData(check_client, 'POST', { group_id, client_id: state.client_id }))
      if (check && check.code !== 0 && check.code !== LOGIN_ENDED) reconnect()
      if (check?.code !== 0) return
      const arrived = () => {
        state.isEnd = false
        if (label) state.latestMinute = now
        draft.chatTxt = withoutSent(draft.chatTxt, text)
      }
      await deliver({ chat_type: ChatKind.Text, sent: text, user_content: text, label, arrived })
    }),
  }
}

export type Sending = ReturnType<typeof createSending>

export const orderMessage = ({ id, order_no, status, addtime, from_table, type }: ConsultedOrder, line: OrderLine) => {
  const { goods_id, goods_name, total_price, num, pic } = line
  const goods = { goods_id, goods_name, one_total_price: total_price, num, pic }
  return {
    sent: { order_id: id, goods_id, from_table: from_table ?? '' },
    card: { id, order_num: order_no, status, add_time: addtime, from_table, type, goods },
  }
}
