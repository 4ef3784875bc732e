import { slice, type World } from '../world'

/** What a payment app is asked to collect. */
interface Bill {
  subject: string
  /** In fen. */
  amount: number
  /** What is to be paid now, in fen; nothing once that has happened or the order is closed. */
  due: () => number | undefined
  collect: () => void
}

const bills = slice(() => new Map<string, Bill & { isPaid: boolean }>())

/** The text that names the bill to the payment app. */
export function openBill(world: World, bill: Bill): string {
  const orderInfo = crypto.randomUUID()
  bills(world).set(orderInfo, { ...bill, isPaid: false })
  return orderInfo
}

/** Only exactly what the bill says can be paid with it. */
export const isDue = ({ amount, due }: Bill) => due() === amount

export const findBill = (world: World, orderInfo: string) => bills(world).get(orderInfo)

/** However often the payment app reports, a bill is paid once, and never after its order was paid otherwise. */
export function payBill(world: World, orderInfo: string): boolean {
  const bill = findBill(world, orderInfo)
  if (!bill) return false
  if (bill.isPaid) return true
  if (!isDue(bill)) return false
  bill.isPaid = true
  bill.collect()
  return true
}
