/*
 * Gives buyers a red packet to share with friends once an order is large enough. Each route for an
 * order first checks that the orders are the user's and that at least one earns a packet; creating
 * one then yields the id that sharing asks for. Packets live in one list per world, and each
 * remembers its owner and orders.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import type { Fields } from '../fields'
import { ownOrder } from '../orders/book'
import { isPaid, isRevoked, type Order } from '../orders/order'
import { redPacket } from '../pictures/redPacket'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { slice } from '../world'

const ACTIVITY = 1

/** In fen: a paid order of this size brings a packet for friends. */
const FROM = 50_00

interface Packet {
  id: number
  userId: number
  orders: Order[]
}

const packets = slice(() => [] as Packet[])

/**
 * All three ways of paying count together: 3000 due, 1500 from the balance and 500 from a gift
 * card just reach the limit. A revoked order earns nothing, even if it was paid.
 */
const earnsPacket = (order: Order) =>
  isPaid(order) && !isRevoked(order) && order.due + order.balance + order.giftCard >= FROM

/** Several orders that were paid together come as their ids joined by commas. */
function sharedOrders({ world, user }: UserCall, form: Fields) {
  const orders = form.text('order_id').split(',').map((id) => ownOrder(world, user.id, Number(id)))
  const earning = orders.filter(earnsPacket)
  return earning.length ? earning : refuse('该订单暂无红包可分享')
}

function packetFor(call: UserCall): Packet {
  const { world, user, body } = call
  const orders = sharedOrders(call, body)
  // One shared order is enough to get the old packet back, so asking twice makes no second one.
  // The orders are compared as objects, not by id, and the known packet keeps its orders as they
  // were.
  const known = packets(world).find((packet) => packet.orders.some((order) => orders.includes(order)))
  if (known) return known
  const packet = { id: world.nextId(), userId: user.id, orders }
  packets(world).push(packet)
  return packet
}

export const redPackets: Domain = {
  routes: [
    serve(api.packet.underlying, () => ({
      custom_img: { pop_img: redPacket('送好友健康红包', '分享给好友，一起拆一起省') },
    })),
    guarded(api.packet.remind, (call) => void sharedOrders(call, call.body)),
    guarded(api.packet.packetshow, (call) => void sharedOrders(call, call.body)),
    guarded(api.packet.createactive, (call) => ({ lp_id: ACTIVITY, lpl_id: packetFor(call).id })),
    guarded(api.packet.shareactive, ({ world, user, body }) => {
      // The owner is checked along with the id, so somebody else's packet counts as not existing.
      const packet = packets(world).find(({ id, userId }) => id === body.number('lpl_id') && userId === user.id)
      if (!packet) refuse('红包不存在')
      return {
        title: `${user.nickname}送你一个健康红包，快来拆`,
        share_img: redPacket('健康红包', '点开领取'),
        lp_id: ACTIVITY,
        lpl_id: packet.id,
      }
    }),
  ],
}
