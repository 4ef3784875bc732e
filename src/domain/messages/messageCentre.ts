import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { ChatGroup, MessageCentre } from '@contract/records/messages'
import { reactive } from 'vue'
import { openCustomerService } from '@/domain/customerService/chat'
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
const INTERACTIONS = 2

const nothingYet = () => ({
  qiyuData: {} as MessageCentre['qiyu'],
  chatList: [] as ChatGroup[],
  systemData: {} as MessageCentre['records'],
  interactData: {} as MessageCentre['mutual'],
  /** Undefined until the server has told. */
  noReadCount: undefined as number | undefined,
  hasFailed: false,
})

/** The latest of every kind of messages. Opening one marks it as read, and the centre loads anew. */
export function useMessageCentre() {
  const centre = reactive(nothingYet())

  async function getuserList() {
    const reply = await unlessLost(getData(message.group_history_chat, 'GET'))
    if (reply?.code === LOGIN_ENDED) Object.assign(centre, nothingYet())
    centre.hasFailed = reply?.code !== 0
    if (reply?.code !== 0) return
    centre.qiyuData = reply.qiyu
    centre.chatList = reply.chat
    centre.systemData = reply.records
    centre.interactData = reply.mutual
    centre.noReadCount = Number(reply.no_read_count)
  }

  async function messages_read(conversation: object) {
    const reply = await unlessLost(getData(message.user_messages_read, 'POST', conversation))
    if (reply?.code === 0) await getuserList()
  }

  async function interactRead(type: number) {
    const reply = await unlessLost(getData(message.user_message_read, 'GET', { type }))
    if (reply?.code === 0) await getuserList()
    return reply
  }

  return {
    centre,
    getuserList,
    goSystemDetail() {
      const { id, group_id = 0 } = centre.systemData
      void messages_read({ type: SYSTEM, id, group_id })
      void navigateTo('/pages/message/systemMessage/systemMessage')
    },
    goAskDoctorDetail({ pharmacist_id, group_id }: ChatGroup) {
      void messages_read({ type: CHAT, pharmacist_id, group_id })
      void navigateTo(buildLink('/pages/askDoctor/askDoctor', { group_id }))
    },
    goQiyu: () => openCustomerService({ staffId: Number(centre.qiyuData.qiyu_id) }),
    goInteractDetail() {
      if (!centre.interactData.message_type) return
      void interactRead(INTERACTIONS)
      void navigateTo('/pages/message/interactMessage/interactMessage')
    },
    async readEverything() {
      if (centre.noReadCount === 0) return void showToast({ title: '暂无未读消息' })
      clearUnreadCount()
      const reply = await interactRead(EVERYTHING)
      if (reply?.code === 0) void showToast({ title: reply.message ?? '' })
    },
  }
}
