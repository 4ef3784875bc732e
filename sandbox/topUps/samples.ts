import type { Order } from '../orders/order'
import type { World } from '../world'
import { phoneAmounts } from './data'
import { phoneTopUp } from './phones'
import { rightsTopUp } from './rights'
import { topUpPrice } from '../../contract/wire/topUpPrice'
import { topUpOrder, type TopUp } from './topUp'

const HOUR = 3_600_000
const MINUTE = 60_000

interface SampleTopUp {
  id: number
  hoursAgo: number
  topUp: TopUp
  due: number
  failure?: string
}

const phone = (id: number, hoursAgo: number, rechargeId: number, number: string, failure?: string): SampleTopUp => {
  const amount = phoneAmounts.find((one) => one.id === rechargeId)!
  return { id, hoursAgo, topUp: phoneTopUp(amount, number), due: topUpPrice(amount).total, failure }
}

const LIN = 1001
const [OWN, MOTHER] = ['13800001001', '15900002046']

/** Of 1001, all answered. */
const samples = (): SampleTopUp[] => {
  const membership = rightsTopUp(11, 101, OWN)
  return [
    phone(4951, 24 * 9, 12, OWN),
    phone(4952, 24 * 21, 2, MOTHER, '充值账号不存在或已停用，请核对后重新下单'),
    phone(4953, 24 * 40, 12, OWN),
    { id: 4954, hoursAgo: 24 * 25, topUp: membership, due: membership.face },
  ]
}

export const topUpSamples = (world: World): Order[] =>
  samples().map(({ id, hoursAgo, topUp, due, failure }) => {
    const placedAt = world.now() - hoursAgo * HOUR
    const answeredAt = placedAt + 12 * MINUTE
    const order = topUpOrder(world, { userId: LIN, due, topUp: { ...topUp, answeredAt, reason: failure } }, { id, placedAt })
    const answer: Partial<Order> = failure
      ? { revocation: 'granted' }
      : { shippedAt: answeredAt, confirmedAt: answeredAt, reviewedAt: answeredAt }
    return { ...order, paidAt: placedAt + MINUTE, ...answer }
  })
