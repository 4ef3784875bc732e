/*
 * Builds ready-made top-up orders for one user, so that lists and details have something to show.
 * Each sample names a state and an age; `topUpOrder` makes the plain order, and `history` and
 * `answers` add the fields from which `topUpState` reads that state back. All times are counted
 * back from the world's clock.
 */
import type { Order } from '../orders/order'
import type { World } from '../world'
import { phoneAmounts } from './data'
import { phoneTopUp } from './phones'
import { rightsTopUp } from './rights'
import { topUpPrice } from '../../contract/wire/topUpPrice'
import { topUpOrder, type TopUp } from './topUp'

const HOUR = 3_600_000
const MINUTE = 60_000
const ANSWER_TIME = 12 * MINUTE

type SampleState = 'running' | 'done' | 'failed' | 'closed'

interface SampleTopUp {
  id: number
  hoursAgo: number
  state: SampleState
  topUp: TopUp
  due: number
}

/**
 * `rechargeId` must be an id in `phoneAmounts`, as the lookup is not checked.
 */
const phone = (id: number, hoursAgo: number, state: SampleState, rechargeId: number, number: string): SampleTopUp => {
  const amount = phoneAmounts.find((one) => one.id === rechargeId)!
  return { id, hoursAgo, state, topUp: phoneTopUp(amount, number), due: topUpPrice(amount).total }
}

const LIN = 1001
const [OWN, MOTHER] = ['13800001001', '15900002046']

/** Of 1001, in every state but the one that lasts half an hour. */
const samples = (): SampleTopUp[] => {
  const membership = rightsTopUp(11, 101, OWN)
  return [
    phone(4951, 24 * 9, 'done', 12, OWN),
    phone(4952, 24 * 21, 'failed', 2, MOTHER),
    phone(4953, 24 * 40, 'done', 12, OWN),
    { id: 4954, hoursAgo: 24 * 25, state: 'done', topUp: membership, due: membership.face },
    phone(4955, 7, 'running', 11, MOTHER),
    phone(4956, 24 * 33, 'closed', 13, OWN),
  ]
}

/**
 * Failed and closed are both revoked; only `paidAt` tells them apart, which is why closed has
 * none.
 */
function history(state: SampleState, placedAt: number): Partial<Order> {
  const paidAt = placedAt + MINUTE
  const answeredAt = placedAt + ANSWER_TIME
  const histories: Record<SampleState, Partial<Order>> = {
    running: { paidAt },
    done: { paidAt, shippedAt: answeredAt, confirmedAt: answeredAt, reviewedAt: answeredAt },
    failed: { paidAt, revocation: 'granted' },
    closed: { revocation: 'granted' },
  }
  return histories[state]
}

const answers: Partial<Record<SampleState, string>> = { done: '', failed: '充值账号不存在或已停用，请核对后重新下单' }

export const topUpSamples = (world: World): Order[] =>
  samples().map(({ id, hoursAgo, state, topUp, due }) => {
    // For the sample that is 7 hours old this is now minus 25,200,000 ms; its payment follows one
    // minute later.
    const placedAt = world.now() - hoursAgo * HOUR
    const reason = answers[state]
    // Compared with undefined because the reason for `done` is an empty string: a plain truth test
    // would leave finished orders without `answeredAt`. Running and closed ones have no answer.
    const answer = reason === undefined ? {} : { answeredAt: placedAt + ANSWER_TIME, reason }
    // Giving id and time here keeps the default from being evaluated, so samples draw no id from
    // `world.nextId()`.
    const order = topUpOrder(world, { userId: LIN, due, topUp: { ...topUp, ...answer } }, { id, placedAt })
    return { ...order, ...history(state, placedAt) }
  })
