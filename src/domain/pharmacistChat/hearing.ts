/*
 * Takes the server's frames one at a time and turns them into changes to the conversation that the
 * listener passes in. Talk and notices become messages through `readMessage` and go to `append`;
 * withdrawals and finished transfers change the list that is already there. The label of the first
 * pharmacist message is held between frames, because a later transfer frame may need it.
 */
import { ChatKind, type ChatRecord } from '@contract/records/pharmacistChat'
import { transferTexts, type ChatFrame, type ChatFrames } from '@contract/wire/chatSocket'
import type { ShallowRef } from 'vue'
import { readMessage, type ChatMessage } from './message'
import { timeLabel, timeOf } from './messageTime'

interface Listener {
  messages: ShallowRef<ChatMessage[]>
  state: { isEnd: boolean; latestMinute: number }
  append: (message: ChatMessage) => void
  onNews: () => void
  /** The line stands; the server knows it by this name. */
  onInit: (client_id: string) => void
}

const pharmacistOf = ({ pharmacist_id: id, pharmacist_name: name, avatar_url }: ChatFrames['chat']['pharmacist_info']) => ({ id, name, avatar_url })

/** What the server's frames change in a conversation. */
export function createHearing({ messages, state, append, onNews, onInit }: Listener) {
  let firstentry = true
  /** The label of the first live message, which one who takes over keeps. */
  let heldLabel = ''

  function hearPharmacist({ message_type, message_data, pharmacist_info, chat_id, message_time }: ChatFrames['chat']) {
    const time = timeOf(message_time)
    heldLabel = firstentry && time ? timeLabel(time) : ''
    firstentry = false
    state.isEnd = false
    // A frame that comes late must not turn the time back, and an unreadable time counts as 0, so
    // it changes nothing here.
    state.latestMinute = Math.max(state.latestMinute, time)
    append(
      readMessage({
        id: chat_id,
        chat_type: message_type,
        pharmacist_content: message_data,
        pharmacist: pharmacistOf(pharmacist_info),
        add_time: heldLabel,
        cart_buy_btn_show: 1,
      }),
    )
  }

  // Without an id the notice cannot be recognised as known, so the same error told twice stands
  // there twice, at the end of the list.
  const notice = (message_data: string, id?: number) => append(readMessage({ id, chat_type: 0, message_data: String(message_data) }))

  function hearTransfer({ message_data, pharmacist_info }: ChatFrames['chat-transfer']) {
    const pharmacist = pharmacistOf(pharmacist_info)
    if (message_data === transferTexts.waiting) {
      return append(readMessage({ chat_type: ChatKind.Text, pharmacist_content: message_data, pharmacist, add_time: heldLabel }))
    }
    if (message_data === transferTexts.done) {
      for (const message of messages.value) {
        // `readMessage` makes messages reactive, so the waiting line is redrawn in place although
        // the shallow list itself stays the same.
        if (message.pharmacist_content === transferTexts.waiting) Object.assign(message, { pharmacist_content: message_data, pharmacist })
      }
    }
    onNews()
  }

  return {
    hear({ type, data }: ChatFrame) {
      if (type === 'init') onInit(data.client_id)
      else if (type === 'chat') hearPharmacist(data)
      else if (type === 'error-chat') notice(data.message_data)
      else if (type === 'chat-end') {
        notice(data.message_data, data.chat_id)
        state.isEnd = false
      } else if (type === 'chat-withdraw') messages.value = messages.value.filter(({ id }) => id === undefined || String(id) !== String(data))
      else if (type === 'chat-transfer') hearTransfer(data)
      else if (type === 'chat-user-other-client') {
        // Filling `user_content` puts it on the user's own side, and the id keeps `append` from
        // adding it twice.
        append(readMessage({ id: data.chat_id, chat_type: data.message_type, user_content: data.message_data as ChatRecord['user_content'] }))
      }
    },
  }
}
