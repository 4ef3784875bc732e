import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { unlessLost } from '@/domain/server/unlessLost'
import { storedUser } from '@/domain/session/user'
import { showToast } from '@/platform/toast'
import { keepSubmits, readSubmits, type OpenSubmit } from '@/store/openSubmits'
import { serverNow } from '@/store/serverClock'
import { shopTime } from '@/utils/dates'

/** How far the server's clocks may lie apart, in ms. */
const CLOCK_DIFFERENCE = 10 * 60_000
/** More orders than anybody places within that time. */
const KNOWN = 50

/** An order as its list tells it; `text` says what it holds. */
interface ListedOrder {
  id: Id
  addtime: string
  text: string
}

interface SubmitKind<Data> {
  /** Keeps orders apart that other requests place. The shop's own have none. */
  name: string
  /** The newest orders of this kind. */
  ask: () => Promise<Reply<Data>>
  ordersIn: (data: Data) => ListedOrder[]
}

const isFrom = ({ addtime, text }: ListedOrder, { sentAt, parts }: OpenSubmit) =>
  shopTime(addtime) > sentAt - CLOCK_DIFFERENCE && parts.includes(text)

const isSame = (parts: string[], others: string[]) => parts.toSorted().join('\n') === others.toSorted().join('\n')

/** Knows which orders went out without an answer, so that none is placed twice. `parts` are the texts of its orders. */
export function createSubmitMemory<Data>({ name, ask, ordersIn }: SubmitKind<Data>) {
  const user = () => name + String(storedUser()?.id ?? '')
  const sign = (id: Id) => name + String(id)

  /** Orders that are accounted for cannot be a lost one any more. */
  function close(user: string, orders: Id[]) {
    const { open, known } = readSubmits()
    keepSubmits({ open: { ...open, [user]: undefined }, known: [...known, ...orders.map(sign)].slice(-KNOWN) })
  }

  return {
    /**
     * Written down before an order leaves, since nobody knows whether page and app will see its answer. Answers what has
     * to be called with the orders that it brings.
     */
    remember(parts: string[]) {
      const { open, known } = readSubmits()
      const id = user()
      keepSubmits({ open: { ...open, [id]: { sentAt: serverNow(), parts } }, known })
      return (orders: Id[]) => close(id, orders)
    },

    /**
     * Whether the server has taken an order of this user whose answer got lost, and whether that held the same.
     * Undefined when the server does not tell.
     */
    async find(parts: string[]): Promise<'none' | 'same' | 'other' | undefined> {
      const id = user()
      const lost = readSubmits().open[id]
      if (!lost) return 'none'
      const reply = await unlessLost(ask())
      // Whoever has to log in first orders nothing until then.
      if (reply?.code === LOGIN_ENDED) return 'none'
      if (reply?.code) void showToast({ title: reply.msg ?? '' })
      if (reply?.code !== 0) return undefined
      const { known } = readSubmits()
      const found = ordersIn(reply.data).filter((order) => !known.includes(sign(order.id)) && isFrom(order, lost))
      close(
        id,
        found.map((order) => order.id),
      )
      if (!found.length) return 'none'
      return isSame(lost.parts, parts) ? 'same' : 'other'
    },
  }
}
