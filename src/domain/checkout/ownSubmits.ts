import type { Id } from '@contract/records/id'
import { storedUser } from '@/domain/session/user'
import { keepSubmits, readSubmits, type OpenSubmit } from '@/store/openSubmits'
import { shopTime } from '@/utils/dates'

/** How far the server's clocks may lie apart, in ms. */
const CLOCK_DIFFERENCE = 10 * 60_000
/** More orders than anybody places within that time. */
const KNOWN = 50

interface PlacedOrder {
  id: Id
  addtime: string
}

export const currentUser = () => String(storedUser()?.id ?? '')

/** Orders of this user that went out without an answer. */
export const ownSubmits = () => readSubmits().open.filter(({ user }) => user === currentUser())

/** Whether a submit may have brought this order, as far as time and former answers tell. */
export const mayBeFrom = ({ kind, sentAt }: OpenSubmit, { id, addtime }: PlacedOrder) =>
  shopTime(addtime) > sentAt - CLOCK_DIFFERENCE && !readSubmits().known.includes(kind + String(id))

/** Its orders are accounted for, and cannot be lost ones any more. */
export function closeSubmit({ key, kind }: OpenSubmit, orders: Id[]) {
  const { open, known } = readSubmits()
  keepSubmits({
    open: open.filter((submit) => submit.key !== key),
    known: [...known, ...orders.map((id) => kind + String(id))].slice(-KNOWN),
  })
}

/** The buyer has paid or called off an order himself: if its answer had got lost, he knows of it now. */
export const settleOrder = (id: Id) => keepSubmits({ settled: [...readSubmits().settled, String(id)].slice(-KNOWN) })

export const isSettled = (id: Id) => readSubmits().settled.includes(String(id))
