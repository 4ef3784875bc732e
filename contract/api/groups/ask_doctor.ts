/*
 * Names the addresses of the chat with a pharmacist, all under chat/pharmacist-ask.
 */
import type { ChatRecord, ConsultedOrder } from '../../records/pharmacistChat'
import type { Bases } from '../endpoint'

/**
 * Where the data is null, success shows in `code` alone. ask_bind_user is such a case, yet its
 * reply carries group_name beside `data`, so read reply.group_name, not reply.data.group_name.
 */
export const ask_doctor = ({ api }: Bases) => ({
  user_chat_list: api<{ list: ChatRecord[] }>('chat/pharmacist-ask/user-chat-list'),
  send_to_pharmacist: api<{ id: number }>('chat/pharmacist-ask/send-to-pharmacist'),
  user_close_client: api<null>('chat/pharmacist-ask/user-close-client'),
  batch_add_cart: api<null>('chat/pharmacist-ask/batch-add-cart'),
  ask_bind_user: api<null, { group_name: string }>('chat/pharmacist-ask/bind-user'),
  /** `row_count` is the number of orders. */
  order_list: api<{ list: ConsultedOrder[]; row_count: number }>('chat/pharmacist-ask/consulting-order-list'),
  check_client: api<null>('chat/pharmacist-ask/check-client-id-is-online'),
})
