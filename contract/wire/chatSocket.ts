import type { ChatGoods, ChatPharmacist, ChatRecord } from '../records/pharmacistChat'

interface PharmacistInfo {
  pharmacist_id: ChatPharmacist['id']
  pharmacist_name: ChatPharmacist['name']
  avatar_url: ChatPharmacist['avatar_url']
}

/** What the server tells over the pharmacist chat's socket, by `type`. */
export interface ChatFrames {
  init: { client_id: string }
  chat: {
    message_type: number
    message_data: ChatRecord['pharmacist_content']
    pharmacist_info: PharmacistInfo
    chat_id: number
    /** In ms. */
    message_time: number
  }
  'error-chat': { message_data: string }
  'chat-end': { message_data: string; chat_id: number }
  /** The message's id. */
  'chat-withdraw': number
  'chat-transfer': { message_data: string; pharmacist_info: PharmacistInfo }
  /** What the same user has sent from elsewhere. */
  'chat-user-other-client': {
    message_type: number
    message_data: Exclude<ChatRecord['user_content'], ChatGoods[]> | ChatGoods
    chat_id: number
  }
}

export type ChatFrame = { [Type in keyof ChatFrames]: { type: Type; data: ChatFrames[Type] } }[keyof ChatFrames]

export const transferTexts = { waiting: '正在为你转接，请稍候...', done: '转接成功' }

/** All that the app ever says: it is still there. */
export const keepAlive = JSON.stringify({ type: 'pong' })
