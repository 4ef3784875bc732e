/*
 * Routes the calls of a chat with a pharmacist, and hands over its socket, acts and desk. Chat
 * routes find the conversation by user and group_id, then work on that one shared record. A client
 * is bound to the conversation before the greeting; a message is kept, broadcast, and then passed
 * to the pharmacist. Two routes stand apart from the conversation: one lists the orders a user can
 * ask about, the other fills the cart.
 */
import { ChatKind } from '../../contract/records/pharmacistChat'
import { api } from '../api'
import { addGoods } from '../cart/adding'
import type { Domain } from '../domain'
import { ordersOf } from '../orders/book'
import { isRevoked } from '../orders/order'
import { pageOf } from '../paging'
import { guarded, refuse, Refusal, serve, whole, type UserCall } from '../serve'
import { attend, greet } from './attending'
import { bindClient, broadcast, isListening, takeClient } from './clients'
import { consultedOrder, contentIn } from './contents'
import { conversation, keep, toldRecord } from './conversations'
import { end } from './speaking'
import { chatActs, chatDesk } from './staff'

const ORDERS = 10

const talkOf = ({ world, user, body }: UserCall) => conversation(world, user.id, body.number('group_id', 2))

/** Puts what it can into the cart, and tells of the first thing that stayed out. */
function addAll({ world, user, body }: UserCall) {
  const wanted = body.json<{ goods_id?: number; attr?: { attr_id?: number }[] }[]>('goods_info', [])
  // A success leaves nothing and a refusal leaves its message, so `problems` holds one text for
  // each entry that failed. Entries are tried one by one: a refused one does not stop those after
  // it.
  const problems = wanted.flatMap(({ goods_id, attr }) => {
    try {
      addGoods(world, user, Number(goods_id), (attr ?? []).map(({ attr_id }) => Number(attr_id)), 1)
      return []
    } catch (error) {
      // A refusal is an expected answer about one entry. Any other error ends the whole call,
      // though earlier entries have been added by then.
      if (error instanceof Refusal) return error.message
      throw error
    }
  })
  // Of three wanted with one refused, 3 - 1 = 2 were added, and the message counts 2 and gives the
  // reason of the third.
  const added = wanted.length - problems.length
  // An empty list ends here too: it has no problem to quote, so the general text is used.
  if (!added) refuse(problems[0] ?? '请选择需要购买的商品')
  return whole({ code: 0, data: null, msg: problems.length ? `已加入${added}件，其余${problems[0]}` : '已加入需求清单' })
}

export const pharmacistChat: Domain = {
  routes: [
    serve(api.default.consult_report, () => ({ flag: true })),
    guarded(api.ask_doctor.user_chat_list, (call) => {
      // `said` runs from oldest to newest, and its last entry is read as the latest elsewhere.
      // toReversed makes a copy, so that order stays.
      const { list } = pageOf(talkOf(call).said.toReversed(), call.body, call.body.number('limit', 20))
      return { list: list.map(toldRecord) }
    }),
    guarded(api.ask_doctor.ask_bind_user, (call) => {
      const { world, body, token } = call
      const talk = talkOf(call)
      if (!bindClient(world, body.text('client_id'), talk, token)) refuse('连接已断开')
      greet(world, talk)
      return whole({ code: 0, data: null, group_name: `${talk.pharmacist.name}药师` })
    }),
    guarded(api.ask_doctor.check_client, (call) =>
      isListening(call.world, talkOf(call), call.body.text('client_id')) ? null : refuse('连接已断开'),
    ),
    guarded(api.ask_doctor.send_to_pharmacist, (call) => {
      const { world, user, body } = call
      const talk = talkOf(call)
      const kind = body.number('chat_type')
      const user_content = contentIn(world, user.id, kind, body)
      // Kept before it is broadcast, because the record's id goes to the other clients and back to
      // the sender.
      const record = keep(world, talk, kind, { user_content })
      broadcast(
        world,
        talk,
        'chat-user-other-client',
        {
          message_type: kind,
          message_data: kind === ChatKind.Goods ? (user_content[0] as never) : (user_content as never),
          chat_id: record.id,
        },
        body.text('client_id'),
      )
      attend(world, talk, record)
      return { id: record.id }
    }),
    guarded(api.ask_doctor.user_close_client, (call) => {
      const talk = talkOf(call)
      // Whoever ends it again has not heard that it is over.
      if (talk.said.at(-1)?.chat_type === ChatKind.Ended) return null
      end(call.world, talk, '您已结束本次咨询', call.body.text('client_id'))
      return null
    }),
    guarded(api.ask_doctor.order_list, ({ world, user, body }) => {
      // Filtered before paging, so that row_count counts the same orders that the pages are cut
      // from.
      const orders = ordersOf(world, user.id, 'any').filter((order) => !isRevoked(order) && !order.topUp)
      const { list } = pageOf(orders, body, ORDERS)
      return { list: list.map((order) => consultedOrder(world, order)), row_count: orders.length }
    }),
    guarded(api.ask_doctor.batch_add_cart, addAll),
  ],
  sockets: [{ path: '/wss', join: takeClient }],
  acts: chatActs,
  desk: chatDesk,
}
