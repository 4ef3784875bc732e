import { refuse } from '../serve'
import { userSlice, type World } from '../world'
import { openBill } from './bills'

/** An order for something that is there the moment it is paid, such as money on an account. */
interface DirectOrder {
  id: number
  /** What it is for: as long as nobody has paid it, the same wish leads to the same order. */
  wish: string
  isPaid: boolean
}

interface Offer {
  wish: string
  subject: string
  /** In fen. */
  amount: number
  /** Whether the buyer can still use it. */
  isOpen?: () => boolean
  deliver: () => void
}

const orders = userSlice((): DirectOrder[] => [])

function orderFor(world: World, userId: number, wish: string) {
  const own = orders(world, userId)
  const known = own.find((order) => order.wish === wish && !order.isPaid)
  if (known) return known
  const order: DirectOrder = { id: world.nextId(), wish, isPaid: false }
  own.push(order)
  return order
}

/** Whoever asks gets a bill of his own: of two phones in the payment app, only one can pay. */
export function openDirectOrder(world: World, userId: number, { wish, subject, amount, isOpen, deliver }: Offer) {
  const order = orderFor(world, userId, wish)
  const tradeNo = openBill(world, {
    subject: `霁禾健康-${subject}`,
    amount,
    due: () => (!order.isPaid && (isOpen?.() ?? true) ? amount : undefined),
    collect() {
      order.isPaid = true
      deliver()
    },
  })
  return { id: order.id, tradeNo }
}

export const isDirectOrderPaid = (world: World, userId: number, id: number) =>
  (orders(world, userId).find((order) => order.id === id) ?? refuse('订单不存在')).isPaid
