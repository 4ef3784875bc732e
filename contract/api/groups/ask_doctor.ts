import type { Bases } from '../endpoint'

export const ask_doctor = ({ api }: Bases) => ({
  user_chat_list: api('chat/pharmacist-ask/user-chat-list'),
  send_to_pharmacist: api('chat/pharmacist-ask/send-to-pharmacist'),
  user_close_client: api('chat/pharmacist-ask/user-close-client'),
  batch_add_cart: api('chat/pharmacist-ask/batch-add-cart'),
  ask_bind_user: api('chat/pharmacist-ask/bind-user'),
  order_list: api('chat/pharmacist-ask/consulting-order-list'),
  check_client: api('chat/pharmacist-ask/check-client-id-is-online'),
})
