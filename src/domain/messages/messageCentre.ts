/*
 * Loads the latest messages of each kind and opens the pages behind them. Opening system messages,
 * a chat or interactions tells the server that they are read, without keeping the user waiting for
 * the page. Once the server agrees, the centre is loaded again, which brings the new unread count.
 */
import type { ChatGroup } from '@contract/records/messages'
import { openCustomerService } from '@/domain/customerService/chat'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clearUnreadCount } from '@/platform/customerServicePlugin'
import { buildLink, navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'

const message = apiTable.message

/** What `user_messages_read` marks. */
const CHAT = 1
const SYSTEM = 2
/** What `user_message_read` marks. */
const EVERYTHING = 0
/**
 * Equals SYSTEM in number alone, since the two go to different endpoints.
 */
const INTERACTIONS = 2

/** The latest of every kind of messages. Opening one marks it as read, and the centre loads anew. */
export function useMessageCentre() {
  const centre = createLoader({
    ask: () => getData(message.group_history_chat, 'GET'),
    // The centre stands beside `data`, which stays empty.
    read: ({ qiyu, chat, records, mutual, no_read_count }) =>
      records && { qiyu, chat, records, mutual, no_read_count: Number(no_read_count) },
  })

  async function messages_read(conversation: object) {
    const reply = await unlessLost(getData(message.user_messages_read, 'POST', conversation))
    if (reply?.code === 0) await centre.load()
  }

  // Hands the reply on, because readEverything shows its message.
  async function interactRead(type: number) {
    const reply = await unlessLost(getData(message.user_message_read, 'GET', { type }))
    if (reply?.code === 0) await centre.load()
    return reply
  }

  return {
    centre,
    goSystemDetail() {
      // Needs a loaded centre, for the record is read without a check.
      const { id, group_id = 0 } = centre.record!.records
      void messages_read({ type: SYSTEM, id, group_id })
      void navigateTo('/pages/message/systemMessage/systemMessage')
    },
    goAskDoctorDetail({ pharmacist_id, group_id }: ChatGroup) {
      void messages_read({ type: CHAT, pharmacist_id, group_id })
      void navigateTo(buildLink('/pages/askDoctor/askDoctor', { group_id }))
    },
    goQiyu: () => openCustomerService({ staffId: Number(centre.record!.qiyu.qiyu_id) }),
    goInteractDetail() {
      // Without a type there has been no interaction, so nothing is marked or opened.
      if (!centre.record!.mutual.message_type) return
      void interactRead(INTERACTIONS)
      void navigateTo('/pages/message/interactMessage/interactMessage')
    },
    async readEverything() {
      // A centre that has not loaded has no count at all, which is not 0, so the request still
      // goes out.
      if (centre.record?.no_read_count === 0) return void showToast({ title: '暂无未读消息' })
      // The plugin keeps a count of its own, cleared here whatever the server then answers.
      clearUnreadCount()
      const reply = await answerToTap(interactRead(EVERYTHING))
      if (reply?.code === 0) void showToast({ title: reply.message ?? '' })
    },
  }
}
